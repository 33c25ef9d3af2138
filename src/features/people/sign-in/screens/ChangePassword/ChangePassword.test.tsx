/*
 * Makes five attempts on one mounted screen, since the outcome of each depends on what the earlier
 * ones left behind. The password starts as `merchant1`, and a lost response turns it into
 * `merchant2` without the screen knowing.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';

import {store} from '@/app/store';
import {openRoute} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {actionsErrorPopup} from '@/services/api/operations/errorPopup';
import {actionsAlert} from '@/store/operations/alert';
import {backend, runBackend} from '@/testing/backend';
import {blank, renderNavigation} from '@/testing/navigation';
import {signInAt} from '@/testing/session';

import ChangePassword from './ChangePassword';

const {dispatch, getState} = store;

runBackend();
beforeAll(() => signInAt(backend));

it('after a lost response and a refused old password, says that the new one may be set already', async () => {
  renderNavigation({home: blank, changePassword: ChangePassword});
  act(() => openRoute('changePassword'));
  // Returns the text of the error popup, or undefined if an alert came instead. Both are cleared
  // first, or the wait would end at once with the result of the attempt before.
  const change = async (old: string, next = 'merchant2') => {
    act(() => {
      dispatch(actionsErrorPopup.resetApiError());
      dispatch(actionsAlert.resetCustomAlert());
    });
    fireEvent.changeText(await screen.findByTestId('changePassword_old'), old);
    for (const field of ['new', 'repeat']) {
      fireEvent.changeText(screen.getByTestId(`changePassword_${field}`), next);
    }
    fireEvent.press(screen.getByTestId('changePassword_save'));
    await waitFor(() => expect(getState().errorPopup.apiError ?? getState().customAlert.title).toBeTruthy());
    return getState().errorPopup.apiError?.explanation;
  };
  expect(await change('wrong')).toBe('The password is incorrect');
  // The backend sets the new password but its response is lost, so `merchant1` is out of date from
  // here on.
  backend.fail({operation: 'userChangePassword', lose: true});
  expect(await change('merchant1')).toBe(t('error.timeout'));
  // Another new password isn't a retry of the lost request, so the refusal counts as an error and
  // the doubt about `merchant2` remains.
  expect(await change('merchant1', 'merchant3')).toBe('The password is incorrect');
  expect(await change('merchant1')).toBeUndefined();
  expect(getState().customAlert.title).toBe(t('change_password.maybeTitle'));
  // The next refusal is shown as an error.
  expect(await change('merchant1')).toBe('The password is incorrect');
});
