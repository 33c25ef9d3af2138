/*
 * Checks both outcomes of sending the log through the real store. `send` opens the screen with the
 * given upload, presses the button and returns the first button of the alert, if there is one.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';
import {store} from '@/app/store';
import {navigate} from '@/base/navigate';
import {registerActivityLogger} from '@/base/userLog';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';

import ActivityLog from './ActivityLog';

async function send(upload: () => Promise<{status: 'SUCCESS'}>) {
  registerActivityLogger({record: () => {}, upload});
  renderNavigation({homepage: blank, activityLog: ActivityLog});
  act(() => navigate('activityLog'));
  await act(async () => fireEvent.press(screen.getByTestId('activityLog_send')));
  return store.getState().customAlert.buttons?.[0];
}

it('an alert says that the log was sent, and the error popup that it failed', async () => {
  // The failure comes first because both cases share one store, where the alert of a success could
  // still be found.
  expect(await send(() => Promise.reject(new Error('The disk is full')))).toBeUndefined();
  expect(store.getState().errorPopup.apiError?.messageError).toBe('The disk is full');
  const close = await send(async () => ({status: 'SUCCESS'}));
  act(() => close?.onPress?.());
  expect(openScreens()).toMatch(/manageBranch$/);
});
