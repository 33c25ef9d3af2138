/*
 * Tells the user that a mail with a confirmation link was sent, and offers to send it again. The
 * link is opened outside the app, so coming back to the app reloads the settings and returns to
 * the page of the phone number.
 */
import {fireAndForget} from '@/base/fireAndForget';
import {navigate} from '@/base/navigate';
import type {Screen} from '@/base/screen';
import {t} from '@/i18n/i18n';
import {useAppDispatch} from '@/store/hooks';
import {actionsUserSettings} from '@/store/operations/userSettings';
import {accepted} from '@/store/serverAnswer';
import {useLeaveUnless} from '@/ui/useLeaveUnless';
import {useOnAppForeground} from '@/ui/useOnAppForeground';

import {MailSent} from '../../components/MailSent';

/** Asks the user to confirm a new phone number by a link in a mail. */
const VerifyPhoneNumber: Screen<{phoneNumber?: string; email?: string} | undefined> = ({navigation, route}) => {
  const {phoneNumber, email = ''} = route.params ?? {};
  const dispatch = useAppDispatch();
  useLeaveUnless(Boolean(phoneNumber));

  // The settings are reloaded even if another screen is in front. The navigation doesn't wait for
  // them.
  useOnAppForeground(() => {
    fireAndForget(dispatch(actionsUserSettings.getUserSettings()));
    // If another screen is in front, such as an order, it stays there.
    if (navigation.isFocused()) navigate('selfChangeMobilePhone');
  });

  // Stays below the hooks, which have to run in the same order on every render.
  if (!phoneNumber) return null;
  return (
    <MailSent
      description={t('account.verifyPhoneNumber.description', {value: email})}
      inboxText={t('account.verifyPhoneNumber.goToEmail')}
      resend={async () => {
        // Repeats the change with the same number. Anything but an explicit `true` counts as not
        // sent.
        const response = accepted(await dispatch(actionsUserSettings.changePhoneNumber({phoneNumber})));
        return response.success === true;
      }}
      resendText={value => t('account.verifyPhoneNumber.resend', {value})}
      sentText={t('account.verifyPhoneNumber.sendEmail')}
      title={t('account.verifyPhoneNumber.verify')}
    />
  );
};

export default VerifyPhoneNumber;
