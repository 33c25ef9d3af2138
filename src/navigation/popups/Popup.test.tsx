/*
 * Draws Popup with the real store and a small navigator, and checks which popup is visible.
 * Actions change the queue, the blocks or the popup that the user has opened, and the tests then
 * look for one known button of each popup. The last group turns on the flag that makes Popup call
 * pinPopups, so there the screen in front also decides what shows.
 */
import {act, fireEvent, render, screen, waitFor} from '@testing-library/react-native';
import {Provider} from 'react-redux';
import {store} from '@/app/store';
import {goBack, navigate} from '@/base/navigate';
import {actionsAlert} from '@/store/operations/alert';
import {actionsPopup} from '@/store/operations/popup';
import {eventPopup, type PopupName} from '@/store/state/popup';
import type {AppThunk} from '@/store/types';
import {useNoPopups} from '@/store/useNoPopups';
import {blank, renderNavigation} from '@/testing/navigation';
import {flagsOn} from '@/testing/session';

import {Popup} from './Popup';

// The import itself fails here, so the popup's placeholder has to close it.
jest.mock('@/features/popups/queued/NewDesignSheet', () => {
  throw new Error('The network is down');
});

jest.mock('@/features/popups/queued/NewVersionUpdate', () => ({
  __esModule: true,
  // This one loads but throws when drawn, which leads to the fallback of the ErrorBoundary
  // instead.
  default: () => {
    throw new Error('It can not be drawn');
  },
}));

const {dispatch, getState} = store;

const run = (...actions: AppThunk[]) =>
  act(() => {
    for (const action of actions) dispatch(action);
  });
const queue = (...names: PopupName[]) => run(...names.map(actionsPopup.show));
/** A new session does the same. */
const emptyQueue: AppThunk = dispatch => void dispatch(eventPopup.resetPopup());

const buttons = ['expansionPopup_later', 'cancelOrder_view', 'posManager_later'];
/**
 * The ids come in the order of `buttons`, not of the queue. Two ids at once would mean that two
 * popups show together.
 */
const shown = () => buttons.filter(id => screen.queryByTestId(id));

beforeEach(() => {
  dispatch({type: 'RESET'});
  flagsOn.clear();
});

/**
 * Stands for the real order page: it blocks popups by the hook while it is mounted.
 */
function OrderDetail() {
  useNoPopups();
  return null;
}

function open() {
  renderNavigation({chainRestaurant: blank, order: blank, orderDetail: OrderDetail});
  render(
    <Provider store={store}>
      <Popup />
    </Provider>,
  );
}

it('popups show one after the other. Those that fail to load or render are skipped', async () => {
  open();
  // React logs errors that a boundary catches, which would clutter the output of the test.
  jest.spyOn(console, 'error').mockImplementation(() => {});
  queue('insightPopup', 'newDesign', 'newVersionUpdate', 'expansionPopup', 'cancelOrder');
  await waitFor(() => expect(shown()).toEqual(['expansionPopup_later']));
  fireEvent.press(screen.getByTestId('expansionPopup_later'));
  await waitFor(() => expect(shown()).toEqual(['cancelOrder_view']));
  fireEvent.press(screen.getByTestId('cancelOrder_close'));
  await waitFor(() => expect(shown()).toEqual([]));
  // Popups that failed must have left the queue, too, not just be invisible.
  expect(getState().popup.list).toEqual([]);
});

it('a block holds back queued popups, but not a popup that the user has opened', async () => {
  open();
  queue('expansionPopup');
  await waitFor(() => expect(shown()).toEqual(['expansionPopup_later']));
  // The block hides a popup that already shows but keeps it in the queue, so it returns at the end
  // of this test.
  run(actionsPopup.setDisable(true, 'order'));
  await waitFor(() => expect(shown()).toEqual([]));
  run(actionsPopup.showPopupFromAction('manageMenuOnPosManagerModal'));
  await waitFor(() => expect(shown()).toEqual(['posManager_later']));
  run(actionsPopup.closePopupFromAction(), actionsPopup.setDisable(false, 'order'));
  await waitFor(() => expect(shown()).toEqual(['expansionPopup_later']));
});

it('a popup that the user has opened shows only on that page, until the user opens it on another', async () => {
  open();
  const ask = () => run(actionsPopup.showPopupFromAction('manageMenuOnPosManagerModal'));
  ask();
  await waitFor(() => expect(shown()).toEqual(['posManager_later']));
  await act(async () => navigate('order'));
  expect(shown()).toEqual([]);
  // The popup was only hidden, not closed: it belongs to the route that was in front when it was
  // opened.
  await act(async () => goBack());
  expect(shown()).toEqual(['posManager_later']);
  await act(async () => navigate('order'));
  ask();
  expect(shown()).toEqual(['posManager_later']);
});

it('a form that blocks popups still does so after an order was open on top of it', async () => {
  open();
  run(actionsPopup.setDisable(true, 'holiday'));
  queue('expansionPopup');
  await act(async () => navigate('orderDetail', {orderId: 1, businessId: 1}));
  await act(async () => goBack());
  // Blocks are kept by holder. Leaving the order ends only the order's block, so "holiday" still
  // holds the queue until it is released below.
  expect([getState().popup.disable, shown()]).toEqual([true, []]);
  run(actionsPopup.setDisable(false, 'holiday'));
  await waitFor(() => expect(shown()).toEqual(['expansionPopup_later']));
});

it("alerts have the app's own design while popups are blocked", () => {
  open();
  run(actionsPopup.setDisable(true, 'order'));
  queue('cancelOrder');
  // The alert is stored in customAlert, apart from the queue, so neither the block nor the waiting
  // popup keeps it back.
  run(actionsAlert.setCustomAlert('Cancel order?'));
  expect(getState().customAlert.title).toBe('Cancel order?');
});

describe('with the feature flag that keeps popups on their screen', () => {
  beforeEach(async () => {
    flagsOn.add('campaign-penetration');
    open();
    queue('expansionPopup');
    // The popup must have appeared before the app navigates. Otherwise it would be pinned to
    // "order" and not to the first screen.
    await screen.findByTestId('expansionPopup_later');
    await act(async () => navigate('order'));
  });

  it('a popup shows again when its screen is back in front', async () => {
    expect(shown()).toEqual([]);
    await act(async () => goBack());
    await waitFor(() => expect(shown()).toEqual(['expansionPopup_later']));
  });

  it('a popup shows over the next screen if its own screen has closed', async () => {
    run(emptyQueue);
    // The queue was emptied, which cleared the pin, so this popup is pinned to "order". Going back
    // closes that screen, and the pin moves to the screen now in front.
    queue('expansionPopup');
    await act(async () => goBack());
    await waitFor(() => expect(shown()).toEqual(['expansionPopup_later']));
  });

  it('if the hidden popup is removed, popups are no longer blocked', () => {
    // The pause comes from the holder "pin", as the popup's screen is behind "order".
    expect(getState().popup.disable).toBe(true);
    run(emptyQueue);
    expect(getState().popup.disable).toBe(false);
  });

  it("removing a popup does not end a screen's own block", () => {
    // Now "pin" and "order" both block. Emptying the queue releases only "pin".
    run(actionsPopup.setDisable(true, 'order'), emptyQueue);
    expect(getState().popup.disable).toBe(true);
  });
});
