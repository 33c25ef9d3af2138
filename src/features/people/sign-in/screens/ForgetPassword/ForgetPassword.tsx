/*
 * Takes an email address, has the server send a reset link and reports the result in an alert. An
 * empty field and a malformed address stop before the request, the first with an alert and the
 * second with an error at the field. After a success, the alert's button leaves the page through
 * the guard, which otherwise protects a typed address from being lost by going back.
 */
import {useRef, useState} from 'react';

import {execPromise} from '@/base/execPromise';
import type {Screen} from '@/base/screen';
import {useOneAtATime} from '@/base/useOneAtATime';
import {isEmailValid} from '@/base/validators';
import {t} from '@/i18n/i18n';
import {api} from '@/services/api/client';
import {statusOf} from '@/services/api/failure';
import {useAppDispatch} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {BackConfirmGuard, type BackGuardHandle} from '@/ui/BackConfirmGuard';
import {FormTextField} from '@/ui/FormTextField';
import {Saving} from '@/ui/Saving';
import {Gray, Space} from '@/ui/tokens';

import {FormPage} from '../../components/FormPage';
import {parsePasswordResetResponse} from './resetResponse';

/** Requests a mail with a link to set a new password. */
const ForgetPassword: Screen<{email?: string} | undefined> = ({route}) => {
  const dispatch = useAppDispatch();
  // The caller can pass an address, for example one already typed elsewhere; it is only the
  // starting value.
  const [email, setEmail] = useState(route.params?.email ?? '');
  const [isInvalid, setIsInvalid] = useState(false);
  // Turns off the guard, as there is nothing left to lose once the mail is requested.
  const [isSent, setIsSent] = useState(false);
  const guard = useRef<BackGuardHandle>(null);

  // Without a handler, the button carries no action of its own, and the user stays on the page.
  const showMessage = (message: string, onPress?: () => void) =>
    dispatch(actionsAlert.setCustomAlert('', message, [{text: t('common.ok'), onPress}]));

  const [requestLink, isSending] = useOneAtATime(async () => {
    const [response, failure] = await execPromise(api.resetPassword(email));
    // Also runs after a failed request, so the parser has to accept a missing response.
    const {success, message} = parsePasswordResetResponse(response);
    // An unknown address (404) looks like a success: strangers mustn't find out who has an account.
    if (success || statusOf(failure) === 404) {
      // Set before the alert appears, so that the guard is already off when its button goes back.
      setIsSent(true);
      showMessage(t('forget_password.success'), () => guard.current?.back());
    } else {
      // The server's own message wins; a missing or empty one gives way to the general text.
      showMessage(message || t('error.system'));
    }
  });

  const submit = () => {
    // Checked apart from the format, so an empty field gets the request to fill it in, not the
    // error about a malformed address.
    if (!email) {
      showMessage(t('error.fill_all'));
      return;
    }
    if (isEmailValid(email)) requestLink();
    else setIsInvalid(true);
  };

  return (
    <FormPage footer={<AppButton testID="forgetPassword_submit" text={t('forget_password.submit')} onPress={submit} />}>
      <AppText color={Gray[650]} fontSize="S16" style={{marginBottom: Space.S24}}>
        {t('forget_password.hint')}
      </AppText>
      <FormTextField
        $label={t('forget_password.email')}
        $errorMessage={isInvalid ? t('editEmployee.validation.email') : undefined}
        accessibilityLabel="forgetPassword_email"
        autoCapitalize="none"
        autoComplete="email"
        autoCorrect={false}
        autoFocus
        enterKeyHint="send"
        inputMode="email"
        onChangeText={text => {
          // Typing can only remove the error, once the address is valid. A half-typed address
          // brings up no new one; that waits for the next submit.
          setEmail(text);
          if (isEmailValid(text)) setIsInvalid(false);
        }}
        onSubmitEditing={submit}
        submitBehavior="submit"
        testID="forgetPassword_email"
        value={email}
      />
      <BackConfirmGuard ref={guard} enabled={email !== '' && !isSent} />
      <Saving isSending visible={isSending} />
    </FormPage>
  );
};

export default ForgetPassword;
