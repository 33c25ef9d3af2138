/*
 * Submits the same wrong password twice: the first request gets lost, the second reaches the
 * backend. Only the second may blame the password.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';
import {store} from '@/app/store';
import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {backend, runBackend} from '@/testing/backend';
import {blank, renderNavigation} from '@/testing/navigation';
import {signInAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import DeleteUserVerify from './DeleteUserVerify';

runBackend();
beforeEach(() => signInAt(backend));

it('says that the password is wrong only if the server has refused it, not if the request failed', async () => {
  renderNavigation({home: blank, deleteUserVerify: DeleteUserVerify});
  await act(async () => navigate('deleteUserVerify', {verifyType: 'PASSWORD'} as never));
  fireEvent.changeText(screen.getByTestId('deleteUserVerify_password'), 'not this one');
  const submit = async () => {
    fireEvent.press(screen.getByTestId('deleteUserVerify_submit'));
    await act(() => settled(backend, 50));
    return screen.queryByText(t('account.deleteUser.password.errorMessage')) !== null;
  };
  // Affects one request only, so the second submit gets a real refusal.
  backend.fail({operation: 'userDeletionWithPassword', drop: true});
  // The array's elements are evaluated in order, so the popup's state is read after the first
  // submit has settled. The lost request has to show there instead of at the field.
  expect([await submit(), store.getState().errorPopup.apiError !== undefined]).toEqual([false, true]);
  expect(await submit()).toBe(true);
});
