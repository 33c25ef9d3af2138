/*
 * Drives the loan popups through the app's store, the rendered popup host and a test backend, then
 * compares the announcements still unread at the backend with the popups queued in the store.
 * Before each test the session starts over and both the navigation and the host are rendered
 * again, so the tests share helpers but not their setup.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {Provider} from 'react-redux';
import {store} from '@/app/store';
import {moveTo} from '@/device/appState/index.memory';
import {actionsAnnouncement} from '@/features/support/announcements/operations/announcement';
import {Popup} from '@/navigation/popups/Popup';
import {actionsPopup} from '@/store/operations/popup';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {backend, runBackend} from '@/testing/backend';
import {blank, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import {announceLoan, popupsOf} from '../../../../../backend/world/announcements';

const {dispatch, getState} = store;

runBackend();
beforeEach(async () => {
  await startOverAt(backend);
  renderNavigation({homepage: blank});
  render(
    <Provider store={store}>
      <Popup />
    </Provider>,
  );
});

/**
 * Waits inside `act`, so that state updates caused by the backend's answers are rendered before
 * the next expectation.
 */
const settle = () => act(() => settled(backend, 60));
const countUnread = () => popupsOf(backend.world, 1001).length;

async function announceTwice() {
  announceLoan(backend.world, 1001, 'LOAN_START_REPAYMENT_POPUP');
  announceLoan(backend.world, 1001, 'LOAN_CANCEL_AUTO_DEDUCTION_POPUP');
  await act(() => dispatch(actionsAnnouncement.showAnnouncementPopup()));
  await settle();
}
const press = async (id: string) => {
  fireEvent.press(screen.getByTestId(id));
  await settle();
};

// Each pair holds the unread announcements and the queued popups. The failed confirmation leaves
// [2, 2], the repeated one gives [1, 1], and closing the other popup without confirming gives [1,
// 0]: gone from the queue, but still unread.
test('an announcement about a loan shows again until the user has confirmed it', async () => {
  await announceTwice();
  backend.fail({operation: 'markAnnouncementAsRead', message: '500 Busy'});
  await press('loanAnnouncement_agree');
  expect([countUnread(), getState().popup.list.length]).toEqual([2, 2]);
  await press('loanAnnouncement_agree');
  expect([countUnread(), getState().popup.list.length]).toEqual([1, 1]);
  await press('loanAnnouncement_close');
  expect([countUnread(), getState().popup.list.length]).toEqual([1, 0]);
});

// No button is pressed here: resetting the restaurant state alone has to empty the queue.
test('the announcement closes when staff open another shop', async () => {
  await announceTwice();
  act(() => dispatch(actionsRestaurant.reset()));
  expect(getState().popup.list).toEqual([]);
});

test('the popup about a missing loan offer closes when the app goes to the background', async () => {
  act(() => dispatch(actionsPopup.show('cannotApplyLoanPopup')));
  await settle();
  expect(screen.getByTestId('cannotApplyLoan_agree')).toBeTruthy();
  act(() => moveTo('background'));
  expect(getState().popup.list).toEqual([]);
});
