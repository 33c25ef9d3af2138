/*
 * Opens the notice page with two real notices from the simulated backend and presses its buttons.
 * The tests check three things together: which page is in front, what was stored or sent, and
 * whether the other popups are still held back. That hold is set in the setup and has to be gone
 * whenever the chain of notices ends, whichever way it ends.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';
import {store} from '@/app/store';
import {openRoute} from '@/base/navigate';
import {press as pressBackKey} from '@/device/backKey/index.memory';
import {storage} from '@/device/storage';
import {dateLib} from '@/i18n/dates';
import {i18n} from '@/i18n/i18n';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import {actionsPopup} from '@/store/operations/popup';
import {actionsStorage} from '@/store/operations/storage';
import {backend, runBackend} from '@/testing/backend';
import {blank, frontParams, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import {changeCommission, gpNoticesOf} from '../../../../../backend/world/gpNotices';

import IncreaseGpNotice from './IncreaseGpNotice';

const {dispatch, getState} = store;
const later = 'increaseGpLaterButton';
const acknowledge = 'increaseGpSaveButton';

runBackend();
// The expected text is English, and the language also decides which content of a notice is parsed.
beforeAll(() => void (i18n.locale = 'en'));

const isOpen = () => openScreens().includes('increaseGpNotice');
const press = async (testID: string) => {
  fireEvent.press(screen.getByTestId(testID));
  // Waits longer than the 500 ms between two notices, so that the next one has opened when the
  // test goes on.
  await act(() => settled(backend, 600));
};

/** Opens two notices, as the home does. */
async function open(change: object = {}) {
  await startOverAt(backend);
  // Two changes for the same shop give two notices, which the chain needs.
  changeCommission(backend.world, [1001]);
  changeCommission(backend.world, [1001]);
  const userId = getState().userSettings.value?.id ?? 0;
  const {my} = await getGraphqlSdk().getNoticePopup({
    userId,
    popupInput: {businessIds: [1001], messageType: 'GP_CHANGE'},
  });
  const [first, second] = my.popup?.popups ?? [];
  // Holds the other popups back before the page opens. The page itself only lifts this hold.
  dispatch(actionsPopup.setDisable(true, 'notices'));
  renderNavigation({homepage: blank, increaseGpNotice: IncreaseGpNotice, salesforceChat: blank, webview: blank});
  // `change` applies to the first notice only, so a test can spoil it and keep a valid second one.
  await act(async () => openRoute('increaseGpNotice', {popupData: [{...first, ...change}, second]}));
  return second;
}

test('the second notice opens after the first is put off, and the popups wait until both are closed', async () => {
  const second = await open();
  expect(screen.getByText('30% to 32%')).toBeTruthy();
  // The back key counts as handled, yet the notice stays: the user has to choose a button.
  expect([pressBackKey(), isOpen()]).toEqual([true, true]);
  await press(later);
  const today = dateLib().startOf('day').toDate();
  // The key joins the contract's id and the popup's id, here `gp-1` and `1`. The value is the
  // start of the day, not the moment of the press.
  expect(getState().storage.seenNoticePopupIdDate).toEqual({'gp-1_1': today});
  // The second screen gets the list without the first notice, and the hold on the popups remains.
  expect([frontParams(), getState().popup.disable]).toEqual([{popupData: [second]}, true]);
  await press(acknowledge);
  // The backend drops the acknowledged notice and keeps the one that was put off.
  expect(gpNoticesOf(backend.world).map(({id}) => id)).toEqual(['1']);
  expect([isOpen(), getState().popup.disable]).toEqual([false, false]);
});

test('a notice that was put off before is skipped', async () => {
  await open();
  // Marks the second notice as put off today, so acknowledging the first one ends the chain.
  await dispatch(actionsStorage.set('seenNoticePopupIdDate', {'gp-2_2': new Date()}));
  await press(acknowledge);
  expect([isOpen(), getState().popup.disable]).toEqual([false, false]);
});

test("if the server refuses, the remaining notices don't open", async () => {
  // With an id that the backend doesn't know, the acknowledgement fails, and the second notice is
  // dropped although it is valid.
  await open({popupId: 'gone'});
  await press(acknowledge);
  expect([isOpen(), getState().popup.disable]).toEqual([false, false]);
});

test("a notice stays open if the device can't save that it was put off", async () => {
  await open();
  // Fails one write only. The stored dates stay empty, as the last check shows.
  jest.spyOn(storage, 'setItem').mockRejectedValueOnce(new Error('Full'));
  await press(later);
  expect([isOpen(), getState().storage.seenNoticePopupIdDate]).toEqual([true, {}]);
});

// No params, an empty list, broken JSON, and params that aren't a list.
test.each([[undefined], [{popupData: []}], [{popupData: [{popupId: '1', contentEnglish: '{'}]}], [{popupData: 'x'}]])(
  'the page closes if it has no readable notice: %j',
  async params => {
    await startOverAt(backend);
    dispatch(actionsPopup.setDisable(true, 'notices'));
    renderNavigation({homepage: blank, increaseGpNotice: IncreaseGpNotice});
    await act(async () => openRoute('increaseGpNotice', params));
    expect([isOpen(), getState().popup.disable]).toEqual([false, false]);
  },
);
