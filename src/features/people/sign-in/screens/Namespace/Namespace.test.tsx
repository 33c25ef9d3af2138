/*
 * Checks that the leave button, hidden while its confirmation is open, comes back when an
 * unrelated alert takes the place of the confirmation.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';
import {store} from '@/app/store';
import {t} from '@/i18n/i18n';
import {actionsAlert} from '@/store/operations/alert';
import {backend, runBackend} from '@/testing/backend';
import {renderNavigation} from '@/testing/navigation';
import {signInAt} from '@/testing/session';

import Namespace from './Namespace';

runBackend();

test('the leave button returns when another alert replaces the confirmation', async () => {
  await signInAt(backend);
  renderNavigation({namespace: Namespace});
  fireEvent.press(await screen.findByTestId('namespace_leave'));
  expect(store.getState().customAlert.title).toBe(t('namespace.titleDialogLeaveStore'));
  expect(screen.queryByTestId('namespace_leave')).toBeNull();

  // Neither button of the confirmation is pressed here, so only the change of the alert in the
  // store can bring the button back.
  act(() => void store.dispatch(actionsAlert.setCustomAlert('The order is cancelled')));
  await screen.findByTestId('namespace_leave');
});
