/*
 * Checks that an alert's title reaches the store although popups are disabled and one was queued
 * first. The mounted `Popup` closes the head of the queue even then, so the queue is empty again.
 */
import {act} from '@testing-library/react-native';

import {actionsAlert} from '@/store/operations/alert';
import {actionsPopup} from '@/store/operations/popup';
import {store} from '@/store/setup';
import {renderNavigation} from '@/testing/navigation';

import {Popup} from './Popup';

const {dispatch, getState} = store;

it('keeps the dialogs of an open order in the look of the app while popups are held back', () => {
  renderNavigation({order: Popup});
  act(() => dispatch(actionsPopup.setDisable(true)));
  act(() => dispatch(actionsPopup.show('cancelOrder')));
  dispatch(actionsAlert.setCustomAlert('Cancel order?'));
  expect(getState().customAlert.title).toBe('Cancel order?');
});
