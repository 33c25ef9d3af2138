/*
 * Lists the phone number and the email address an employee signs in with, and starts a password
 * change by mail. The button only opens an alert, and the confirm button there runs
 * `onChangePassword`. After the request, the user gets an error alert, the `verifyEmail` screen or
 * a toast. The logins come from `userPhone` and `userEmail`, which are separate from the contact
 * details `phone` and `email`.
 */
import {useNavigation} from '@react-navigation/native';
import {StyleSheet, View} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {navigate} from '@/base/navigate';
import {formatPhoneNumberDisplay} from '@/base/phone';
import {formatPhoneCountryCode} from '@/base/phoneNumber';
import {useOneAtATime} from '@/base/useOneAtATime';
import {ChangePasswordIcon} from '@/features/people/sign-in/screens/Account/icons';
import {parsePasswordResetResponse} from '@/features/people/sign-in/screens/ForgetPassword/resetResponse';
import {t} from '@/i18n/i18n';
import {api} from '@/services/api/client';
import {useAppDispatch} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import type {Employee} from '@/store/state/namespace';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {EmailIcon} from '@/ui/EmailIcon';
import {Icon} from '@/ui/Icon';
import {actionsToast} from '@/ui/operations/toast';
import {Saving} from '@/ui/Saving';
import {Gray, Space} from '@/ui/tokens';
import {useMayInCurrentNamespace} from '../../permission';
import {Section} from './Section';

/** "081-234-5678" for "+66812345678". */
const formatLoginPhone = (phone: string) => formatPhoneNumberDisplay(formatPhoneCountryCode(phone));

/** The employee's logins, and a button to change the password. */
export function LoginMethods({employee: {userPhone, userEmail}}: {employee: Employee}) {
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  // Read here and not passed in by the parent. It is the same permission that guards the contact
  // details and the removal.
  const mayChange = useMayInCurrentNamespace('EMPLOYEE_EMPLOYEE');

  /** Sends the employee a mail with a link to set a new password. */
  const [onChangePassword, isSendingMail] = useOneAtATime(async () => {
    const email = userEmail ?? '';
    const [response] = await execPromise(api.resetPassword(email));
    // Nothing else from `execPromise` is looked at, so the parser alone decides whether the
    // request succeeded.
    const {success, message} = parsePasswordResetResponse(response);
    // A message from the response goes before the general error text. The focus is read after the
    // wait, because users can move to another screen while the request runs.
    if (!success) dispatch(actionsAlert.setCustomAlert('', message || t('error.system')));
    // If another screen is in front by now, such as a new order, it stays there.
    else if (navigation.isFocused()) navigate('verifyEmail', {email, isForPassword: true});
    else dispatch(actionsToast.show(t('editEmployee.passwordMail.sent')));
  });
  // The cancel button has no handler, so it sends nothing.
  const askToChange = () =>
    dispatch(
      actionsAlert.setCustomAlert(t('editEmployee.passwordPopup'), '', [
        {text: t('common.cancel')},
        {text: t('editEmployee.changePassword'), onPress: () => onChangePassword()},
      ]),
    );

  // Each login appears only if it is set. The password button belongs to the email part, because
  // the mail needs an address: an employee with just a phone number gets no button. A missing
  // permission disables the button but leaves it visible.
  return (
    <Section testID="editEmployee_login" title={t('editEmployee.loginMethod')}>
      {userPhone ? (
        <View style={styles.method}>
          <Icon name="Call" width={20} height={20} color={Gray[550]} />
          <AppText>{formatLoginPhone(userPhone)}</AppText>
        </View>
      ) : null}
      {userEmail ? (
        <>
          <View style={styles.method}>
            <EmailIcon color={Gray[550]} />
            <AppText style={styles.address}>{userEmail}</AppText>
          </View>
          <AppButton
            alignLeft
            disabled={!mayChange}
            mode="flat"
            onPress={askToChange}
            size="medium"
            startIcon={<ChangePasswordIcon />}
            style={styles.button}
            testID="editEmployee_changePassword"
            text={t('editEmployee.changePassword')}
          />
        </>
      ) : null}
      <Saving isSending visible={isSendingMail} />
    </Section>
  );
}

const styles = StyleSheet.create({
  method: {flexDirection: 'row', alignItems: 'center', gap: Space.S8},
  address: {flexShrink: 1},
  button: {marginTop: Space.S8},
});
