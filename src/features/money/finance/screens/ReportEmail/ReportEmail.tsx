import {type ReactNode, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {navigate} from '@/base/navigate';
import {useLoad} from '@/base/useLoad';
import {useOneAtATime} from '@/base/useOneAtATime';
import {openMailApp} from '@/device/mailbox';
import {t} from '@/i18n/i18n';
import {actionsUserConnection} from '@/shared/account/operations/userConnection';
import {eventVerifyEmail} from '@/shared/account/state/verifyEmail';
import {getStore} from '@/store/current';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsUserSettings, renewUserSettings} from '@/store/operations/userSettings';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {alertIfDeviceFails} from '@/ui/alertIfDeviceFails';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Icon} from '@/ui/Icon';
import {actionsToast} from '@/ui/operations/toast';
import {ScrollView} from '@/ui/ScrollView';
import {Column, Gray, Space} from '@/ui/tokens';
import {useCountdown} from '@/ui/useCountdown';
import {useOnAppForeground} from '@/ui/useOnAppForeground';
import {WaitingPage} from '@/ui/WaitingPage';
import {EmailSentBottomSheet} from '../../reportMail/EmailSentBottomSheet';
import {openDailyReportChat} from '../../reportMail/openDailyReportChat';
import {VerifyEmailBottomSheet} from '../../reportMail/VerifyEmailBottomSheet';
import {ReportSwitch} from './ReportSwitch';

const {setVerifyReportEmail} = eventVerifyEmail;

const isEmailVerified = () => Boolean(getStore().getState().userSettings.value?.emailVerifiedTime);

/** True if the page opens with the request to verify the email address. From `reportVerifyTime` on, it doesn't. */
const shouldAskToVerify = () =>
  !isEmailVerified() && Date.now() < (getStore().getState().config.value?.dpqConfig?.reportVerifyTime ?? 0);

/** Signs the user up for free sales reports, in the messenger and by email. */
export default function ReportEmail() {
  const dispatch = useAppDispatch();
  // Until both are loaded, the page doesn't know which reports the user already gets.
  const isLoaded = useAppSelector(
    ({userConnection, userSettings}) => userConnection.value.zelConnect !== undefined && Boolean(userSettings.value),
  );
  const [load, , isLoading] = useLoad(async () => {
    await dispatch(actionsUserConnection.getUserConnection());
    const {value} = getStore().getState().userSettings;
    await dispatch(value ? renewUserSettings() : actionsUserSettings.getUserSettings());
  });
  const hasFailed = !isLoaded && !isLoading;
  return isLoaded ? <ReportChannels /> : <WaitingPage hasFailed={hasFailed} retry={load} />;
}

function ReportChannels() {
  const dispatch = useAppDispatch();
  const email = useAppSelector(state => state.userSettings.value?.email) ?? '';
  const isVerified = useAppSelector(state => Boolean(state.userSettings.value?.emailVerifiedTime));
  const isFetching = useAppSelector(state => state.userSettings.isFetching);
  const isConnected = useAppSelector(state => Boolean(state.userConnection.value.zelConnect));
  const [sheet, setSheet] = useState<'verify' | 'sent' | undefined>(() => (shouldAskToVerify() ? 'verify' : undefined));
  const {secondsLeft, restart: restartCountdown, stop: stopCountdown} = useCountdown(60, {startsLater: true});

  // The user verifies the email (`registerReport`) or joins the chat (`registerZEL`) outside the app. Check on return.
  useOnAppForeground(async () => {
    const {registerReport, registerZEL} = getStore().getState().verifyEmail;
    if (registerReport.inProgress) {
      const [settings] = await execPromise(dispatch(actionsUserSettings.getUserSettings()));
      if (settings?.emailVerifiedTime) {
        setSheet(shown => (shown === 'sent' ? undefined : shown));
        stopCountdown();
      }
    }
    if (registerZEL.inProgress) {
      const [connection] = await execPromise(dispatch(actionsUserConnection.getUserConnection()));
      if (!connection?.zelConnect) return;
      dispatch(
        actionsToast.show(t('reportEmail.reportViaCorviSuccess'), <Icon color={Gray.white} name="CheckCircle" />),
      );
    }
  });

  const closeSheet = () => {
    setSheet(undefined);
    stopCountdown();
    dispatch(setVerifyReportEmail(false));
  };
  const backToVerifySheet = () => {
    stopCountdown();
    setSheet(shown => (shown === 'sent' ? 'verify' : shown));
  };
  const openAccount = () => {
    setSheet(undefined);
    navigate('account');
  };
  const sendMail = () => dispatch(actionsUserSettings.changeEmail(email));
  const [verify] = useOneAtATime(async () => {
    if (!email) return;
    restartCountdown();
    setSheet('sent');
    dispatch(setVerifyReportEmail(true));
    try {
      await sendMail();
    } catch (failure) {
      backToVerifySheet();
      throw failure;
    }
  });
  const [resend] = useOneAtATime(async () => {
    if (!email) return;
    await sendMail();
    restartCountdown();
  });
  const openMailbox = () => {
    setSheet(undefined);
    void alertIfDeviceFails(openMailApp());
  };

  return (
    <CustomSafeAreaView style={styles.screen}>
      <ScrollView contentContainerStyle={styles.page}>
        <ReportChannel
          button={t(isConnected ? 'reportEmail.applied' : 'reportEmail.getFree')}
          isRegistered={isConnected}
          onPress={() => dispatch(openDailyReportChat())}
          testID="reportEmail_chat"
          title={t('reportEmail.viaCorvi')}
        >
          <AppText>{t('reportEmail.getDailyReportViaCorvi')}</AppText>
        </ReportChannel>
        <ReportChannel
          button={t('reportEmail.getFree')}
          isRegistered={isVerified}
          onPress={() => setSheet('verify')}
          testID="reportEmail_email"
          title={t('reportEmail.viaEmail')}
        >
          <ReportSwitch />
        </ReportChannel>
      </ScrollView>
      <VerifyEmailBottomSheet
        email={email}
        onButtonPress={() => verify()}
        onDismiss={closeSheet}
        onEditPress={openAccount}
        visible={sheet === 'verify'}
      />
      <EmailSentBottomSheet
        email={email}
        loading={isFetching}
        onBack={backToVerifySheet}
        onButtonPress={openMailbox}
        onDismiss={closeSheet}
        onResendEmail={() => resend()}
        timeout={secondsLeft}
        visible={sheet === 'sent'}
      />
    </CustomSafeAreaView>
  );
}

type ReportChannelProps = {
  title: string;
  button: string;
  isRegistered: boolean;
  onPress: () => void;
  testID: string;
  children: ReactNode;
};

const ReportChannel = ({title, button, isRegistered, onPress, testID, children}: ReportChannelProps) => (
  <View style={styles.channel}>
    <View style={styles.row}>
      <AppText fontSize="S16" fontWeight="Bold" role="heading" style={styles.title}>
        {title}
      </AppText>
      <AppButton
        disabled={isRegistered}
        onPress={onPress}
        size="small"
        testID={testID}
        text={button}
        textStyle={styles.label}
      />
    </View>
    {children}
  </View>
);

const styles = StyleSheet.create({
  screen: {backgroundColor: Gray.white},
  page: Column.Form,
  channel: {gap: Space.S12, padding: Space.S16, borderBottomWidth: 8, borderBottomColor: Gray[25]},
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S12},
  title: {flex: 1},
  label: {fontSize: 14},
});
