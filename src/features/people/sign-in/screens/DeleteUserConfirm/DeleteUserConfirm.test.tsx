/*
 * Holds the policy request open to look at the page while it loads, then lets the request fail and
 * walks on to the next step.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';
import {navigate} from '@/base/navigate';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {signInAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import DeleteUserConfirm from './DeleteUserConfirm';

runBackend();
beforeEach(() => signInAt(backend));

it('hides "next" while the deletion policy loads, but not if it failed to load', async () => {
  renderNavigation({home: blank, deleteUserConfirm: DeleteUserConfirm, deleteUserReason: blank});
  const answer = backend.hold({operation: 'getUserDeletionPolicy'});
  // Both the hold and the failure are set before the screen opens, because opening it sends the
  // request.
  backend.fail({operation: 'getUserDeletionPolicy', status: 500});
  await act(async () => navigate('deleteUserConfirm'));
  expect(screen.queryByTestId('deleteUserConfirm_next')).toBeNull();
  answer();
  await act(() => settled(backend, 50));
  fireEvent.press(screen.getByTestId('deleteUserConfirm_understood'));
  fireEvent.press(screen.getByTestId('deleteUserConfirm_next'));
  // The front screen comes last in this string.
  expect(openScreens()).toBe('main home deleteUserConfirm deleteUserReason');
});
