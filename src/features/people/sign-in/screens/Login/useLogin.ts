/*
 * Holds the login logic behind the form. onLogin checks the identifier, then takes one of two
 * paths: an at sign means a password login, anything else a request for a one-time code, followed
 * by the screen to enter it. Both paths catch their own failures and stop there.
 */
import type {NavigationProp, ParamListBase} from '@react-navigation/native';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import {errorMessage} from '@/services/api/errorMessage';
import {statusOf} from '@/services/api/failure';
import {actionsApiToken} from '@/services/api/operations/apiToken';
import {displayOngoingNotification} from '@/shared/alerts/backgroundNotices';
import {useAppDispatch} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';

import {hasAtSign, isIdentifierValid} from '../../identifier';
import {loginTracker} from '../../loginTracker';
import {refusalOf} from '../../refusal';

type Form = {navigation: NavigationProp<ParamListBase>; identifier: string; password: string};

/** Signs in with a password, or requests a one-time code for a phone number. Shows failures to the user. */
export function useLogin({navigation, identifier, password}: Form) {
  const dispatch = useAppDispatch();

  const openForgetPassword = () => navigation.navigate('forgetPassword', {email: identifier});

  /** Tells the user why the login has failed. */
  const handleAlert = (failure: unknown, title: 'error.unauth' | 'login.validate') => {
    const status = statusOf(failure);
    // Only 401 and 404 suggest a wrong account or password, so only they offer the password reset.
    // Others, such as a timeout, go to the general error popup.
    if (status !== 401 && status !== 404) {
      errorMessage(failure, undefined, {customErrorMessage: t('login.errorPopup.title')});
      return;
    }
    dispatch(
      actionsAlert.setCustomAlert(t(title), '', [
        {text: t('login.forget_password'), onPress: openForgetPassword},
        {text: t('error.try_again')},
      ]),
    );
  };

  const loginWithPassword = async (captchaToken: string) => {
    try {
      await dispatch(actionsApiToken.login(identifier, password, captchaToken));
    } catch (failure) {
      handleAlert(failure, 'error.unauth');
      return;
    }
    // Starts the service that keeps the app running on Android.
    await displayOngoingNotification();
  };

  const requestCode = async () => {
    try {
      await dispatch(actionsApiToken.loginWithPhone(identifier));
    } catch (failure) {
      if (refusalOf(failure).message === 'Bad Request') {
        dispatch(actionsAlert.setCustomAlert('No Account !!!', 'Going to sign coming soon'));
      } else {
        handleAlert(failure, 'login.validate');
      }
      // Without this return, the code screen would open although no code was requested.
      return;
    }
    await displayOngoingNotification();
    navigation.navigate('loginOTP', {phoneNumber: identifier});
  };

  // The token comes from the captcha; without one it is undefined, and the password login sends an
  // empty string. The phone path doesn't use it.
  const [onLogin, isBusy] = useOneAtATime(async (captchaToken: string | void) => {
    if (!(await isIdentifierValid(identifier))) {
      dispatch(actionsAlert.setCustomAlert(t('login.validate')));
      return;
    }
    // Tracked after the check, so refused input doesn't count as a login.
    loginTracker.clickLogin();
    await (hasAtSign(identifier) ? loginWithPassword(captchaToken ?? '') : requestCode());
  });

  return {isBusy, onLogin, openForgetPassword};
}
