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

jest.mock('@/features/popups/queued/NewDesignSheet', () => {
  throw new Error('The network is down');
});

jest.mock('@/features/popups/queued/NewVersionUpdate', () => ({
  __esModule: true,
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
/** As a new session does. */
const emptyQueue: AppThunk = dispatch => void dispatch(eventPopup.resetPopup());

const buttons = ['expansionPopup_later', 'cancelOrder_view', 'posManager_later'];
const shown = () => buttons.filter(id => screen.queryByTestId(id));

beforeEach(() => {
  dispatch({type: 'RESET'});
  flagsOn.clear();
});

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

it('shows one popup after the other, and passes by those that it can not show', async () => {
  open();
  jest.spyOn(console, 'error').mockImplementation(() => {});
  queue('insightPopup', 'newDesign', 'newVersionUpdate', 'expansionPopup', 'cancelOrder');
  await waitFor(() => expect(shown()).toEqual(['expansionPopup_later']));
  fireEvent.press(screen.getByTestId('expansionPopup_later'));
  await waitFor(() => expect(shown()).toEqual(['cancelOrder_view']));
  fireEvent.press(screen.getByTestId('cancelOrder_close'));
  await waitFor(() => expect(shown()).toEqual([]));
  expect(getState().popup.list).toEqual([]);
});

it('holds queued popups back, but not what the user has asked for', async () => {
  open();
  queue('expansionPopup');
  await waitFor(() => expect(shown()).toEqual(['expansionPopup_later']));
  run(actionsPopup.setDisable(true, 'order'));
  await waitFor(() => expect(shown()).toEqual([]));
  run(actionsPopup.showPopupFromAction('manageMenuOnPosManagerModal'));
  await waitFor(() => expect(shown()).toEqual(['posManager_later']));
  run(actionsPopup.closePopupFromAction(), actionsPopup.setDisable(false, 'order'));
  await waitFor(() => expect(shown()).toEqual(['expansionPopup_later']));
});

it('keeps what the user has asked for on its page, and shows it where it is asked for again', async () => {
  open();
  const ask = () => run(actionsPopup.showPopupFromAction('manageMenuOnPosManagerModal'));
  ask();
  await waitFor(() => expect(shown()).toEqual(['posManager_later']));
  await act(async () => navigate('order'));
  expect(shown()).toEqual([]);
  await act(async () => goBack());
  expect(shown()).toEqual(['posManager_later']);
  await act(async () => navigate('order'));
  ask();
  expect(shown()).toEqual(['posManager_later']);
});

it('lets no popup onto a form that keeps them away, also after an order was opened over it', async () => {
  open();
  run(actionsPopup.setDisable(true, 'holiday'));
  queue('expansionPopup');
  await act(async () => navigate('orderDetail', {orderId: 1, businessId: 1}));
  await act(async () => goBack());
  expect([getState().popup.disable, shown()]).toEqual([true, []]);
  run(actionsPopup.setDisable(false, 'holiday'));
  await waitFor(() => expect(shown()).toEqual(['expansionPopup_later']));
});

it('keeps the dialogs of an open order in the look of the app while popups are held back', () => {
  open();
  run(actionsPopup.setDisable(true, 'order'));
  queue('cancelOrder');
  run(actionsAlert.setCustomAlert('Cancel order?'));
  expect(getState().customAlert.title).toBe('Cancel order?');
});

describe('with popups that belong to their screen', () => {
  beforeEach(async () => {
    flagsOn.add('campaign-penetration');
    open();
    queue('expansionPopup');
    await screen.findByTestId('expansionPopup_later');
    await act(async () => navigate('order'));
  });

  it('shows a popup again where it appeared', async () => {
    expect(shown()).toEqual([]);
    await act(async () => goBack());
    await waitFor(() => expect(shown()).toEqual(['expansionPopup_later']));
  });

  it('shows it over the next screen when its own has closed', async () => {
    run(emptyQueue);
    queue('expansionPopup');
    await act(async () => goBack());
    await waitFor(() => expect(shown()).toEqual(['expansionPopup_later']));
  });

  it('lets the next popups come when the held one was dropped meanwhile', () => {
    expect(getState().popup.disable).toBe(true);
    run(emptyQueue);
    expect(getState().popup.disable).toBe(false);
  });

  it('leaves the hold of a screen alone', () => {
    run(actionsPopup.setDisable(true, 'order'), emptyQueue);
    expect(getState().popup.disable).toBe(true);
  });
});
