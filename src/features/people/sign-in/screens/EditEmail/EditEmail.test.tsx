/*
 * Follows a change of email from typing to verification, with another screen opening while the
 * request is under way. The bare getByText calls are checks too, as they throw if the text is
 * missing.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';

import {store} from '@/app/store';
import {goBack, openRoute} from '@/base/navigate';
import {moveTo} from '@/device/appState/index.memory';
import {t} from '@/i18n/i18n';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {signInAt} from '@/testing/session';

import EditEmail from './EditEmail';

runBackend();
beforeAll(() => signInAt(backend));

it('tells about the verification mail in a toast if another screen is in front by then', async () => {
  renderNavigation({home: blank, editEmail: EditEmail, verifyEmail: blank, orderDetail: blank});
  act(() => openRoute('editEmail'));
  screen.getByText(t('account.editEmail.verified'));
  fireEvent.changeText(screen.getByTestId('editEmail_email'), 'new@example.com');
  screen.getByText(t('account.editEmail.notVerified'));
  fireEvent.press(screen.getByTestId('editEmail_save'));
  // Held before the confirmation, so that the request is still open when the other screen comes to
  // the front.
  const answer = backend.hold({operation: 'userChangeEmail'});
  // Button 0 cancels and button 1 confirms. The test calls the handler from the store, as it
  // renders no alert.
  act(() => void store.getState().customAlert.buttons?.[1]?.onPress?.());
  expect(screen.getByTestId('savingCover')).toBeTruthy();
  act(() => openRoute('orderDetail'));
  answer();
  await waitFor(() => expect(store.getState().toast.text).toBe(t('account.verifyEmail.sendSuccess')));
  expect(openScreens()).toBe('main home editEmail orderDetail');

  // The user opens the link in the mail app, and returns.
  act(() => goBack());
  // Once the page has reloaded the settings, the stored address equals the text in the field, and
  // the status can change.
  Object.assign(backend.world.users[0] ?? {}, {email: 'new@example.com'});
  act(() => moveTo('active'));
  expect(await screen.findByText(t('account.editEmail.verified'))).toBeTruthy();
});
