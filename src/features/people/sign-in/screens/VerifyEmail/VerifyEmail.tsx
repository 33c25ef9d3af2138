import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {getCurrentRoute, navigate} from '@/base/navigate';
import type {Screen} from '@/base/screen';
import {t} from '@/i18n/i18n';
import {api} from '@/services/api/client';
import {eventVerifyEmail} from '@/shared/account/state/verifyEmail';
import {useAppDispatch} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {actionsUserSettings} from '@/store/operations/userSettings';
import type {AppThunk} from '@/store/types';
import {FocusAwareRefreshControl} from '@/ui/FocusAwareRefreshControl';
import {useLeaveUnless} from '@/ui/useLeaveUnless';
import {useOnAppForeground} from '@/ui/useOnAppForeground';
import {MailSent} from '../../components/MailSent';
import {parsePasswordResetResponse} from '../ForgetPassword/resetResponse';

type Params = {
  email?: string;
  /** True if the mail went to an employee, with a link to set a new password. */
  isForPassword?: boolean;
};

/** Says that a mail was sent: to verify the user's own new address, or to let an employee set a new password. */
const VerifyEmail: Screen<Params | undefined> = ({route}) => {
  const dispatch = useAppDispatch();
  const {email, isForPassword} = route.params ?? {};
  useLeaveUnless(Boolean(email));
  if (!email) return null;
  return isForPassword ? (
    <MailSent
      description={t('editEmployee.passwordMail.description', {value: email})}
      inboxText={t('editEmployee.passwordMail.openMailApp')}
      resend={() => dispatch(resendPasswordLink(email))}
      resendText={value => t('editEmployee.passwordMail.resend', {value})}
      sentText={t('editEmployee.passwordMail.sent')}
      title={t('editEmployee.passwordMail.title')}
    />
  ) : (
    <VerifyOwnEmail email={email} />
  );
};

export default VerifyEmail;

/**
 * Opens the account once the user has verified the new address. Until then, the server returns the old address, which
 * may be verified, too.
 */
const checkUserSetting =
  (email: string): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const settings = await dispatch(actionsUserSettings.getUserSettings());
    const isOldAddress = Boolean(settings?.email) && settings?.email?.toLowerCase() !== email.toLowerCase();
    if (!settings?.emailVerifiedTime || isOldAddress) return;
    // If the user has verified the address to get sales reports, the page of the reports now offers them again.
    if (getState().verifyEmail.registerReport.inProgress) dispatch(eventVerifyEmail.setVerifyReportEmailSuccess(true));
    // If another screen is in front, such as an order, it stays there.
    if (getCurrentRoute() === 'verifyEmail') navigate('account');
  };

function VerifyOwnEmail({email}: {email: string}) {
  const dispatch = useAppDispatch();
  const check = () => dispatch(checkUserSetting(email));
  useOnAppForeground(() => fireAndForget(check()));
  // The same request again sends another mail.
  const resend = () => dispatch(actionsUserSettings.changeEmail(email));
  return (
    <MailSent
      description={t('account.verifyEmail.description', {value: email}) + t('account.verifyEmail.description2')}
      inboxText={t('account.verifyEmail.goToEmail')}
      refreshControl={<FocusAwareRefreshControl onRefresh={check} />}
      resend={resend}
      resendText={value => t('account.verifyEmail.resend', {value})}
      sentText={t('account.verifyEmail.sendSuccess')}
      title={t('account.verifyEmail.verify')}
    />
  );
}

const resendPasswordLink =
  (email: string): AppThunk<Promise<boolean>> =>
  async dispatch => {
    const [response] = await execPromise(api.resetPassword(email));
    const {success, message} = parsePasswordResetResponse(response);
    if (!success) dispatch(actionsAlert.setCustomAlert('', message || t('error.system')));
    return success;
  };
