import {execPromise} from '@/base/execPromise';
import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import type {Screen} from '@/navigation/screen';
import {useAppDispatch} from '@/store/hooks';
import {actionsUserSettings} from '@/store/operations/userSettings';
import type {AppThunk} from '@/store/types';
import {FocusAwareRefreshControl} from '@/ui/FocusAwareRefreshControl';
import {MailSent} from '../../components/MailSent';
import {eventVerifyEmail} from '../../state/verifyEmail';
import {useOnReturn} from '../../useOnReturn';

/** Until the link is opened, the server goes on telling the old address, which may be a verified one. */
const checkUserSetting =
  (email: string): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (getState().userSettings.isFetching) return;
    const [settings] = await execPromise(dispatch(actionsUserSettings.getUserSettings()));
    const isOther = Boolean(settings?.email) && settings?.email?.toLowerCase() !== email.toLowerCase();
    if (!settings?.emailVerifiedTime || isOther) return;
    if (getState().verifyEmail.registerReport.inProgress) dispatch(eventVerifyEmail.setVerifyReportEmailSuccess(true));
    navigate('account');
  };

const VerifyEmail: Screen<{email?: string} | undefined> = ({route}) => {
  const {email = ''} = route.params ?? {};
  const dispatch = useAppDispatch();
  const check = () => void dispatch(checkUserSetting(email));
  useOnReturn(check);

  return (
    <MailSent
      description={t('account.verifyEmail.description', {value: email}) + t('account.verifyEmail.description2')}
      inboxText={t('account.verifyEmail.goToEmail')}
      refreshControl={<FocusAwareRefreshControl refreshing={false} onRefresh={check} />}
      resend={async () => {
        const [isSent] = await execPromise(dispatch(actionsUserSettings.changeEmail(email)));
        return isSent === true;
      }}
      resendText={value => t('account.verifyEmail.resend', {value})}
      sentText={t('account.verifyEmail.sendSuccess')}
      title={t('account.verifyEmail.verify')}
    />
  );
};

export default VerifyEmail;
