/*
 * Loads the messenger connection and the user settings into the store, and shows the two ways to
 * get reports once both are there. The components read the store directly, so an answer to any
 * request updates the buttons and switches. Signing up happens outside the app: flags in the
 * `verifyEmail` state remember what was started, and on return to the app only those things are
 * requested again. The hook for the email sheets keeps its own state, and this page tells it when
 * the address turns out to be verified.
 */
import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {useLoad} from '@/base/useLoad';
import {t} from '@/i18n/i18n';
import {actionsUserConnection} from '@/shared/account/operations/userConnection';
import {getStore} from '@/store/current';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsUserSettings, renewUserSettings} from '@/store/operations/userSettings';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Icon} from '@/ui/Icon';
import {actionsToast} from '@/ui/operations/toast';
import {ScrollView} from '@/ui/ScrollView';
import {Column, Gray, Space} from '@/ui/tokens';
import {useOnAppForeground} from '@/ui/useOnAppForeground';
import {WaitingPage} from '@/ui/WaitingPage';
import {openDailyReportChat} from '../../reportMail/openDailyReportChat';
import {ReportSwitch} from './ReportSwitch';
import {useEmailVerification} from './useEmailVerification';

/** Signs the user up for free sales reports, in the messenger and by email. */
export default function ReportEmail() {
  const dispatch = useAppDispatch();
  // Until both are loaded, the page doesn't know which reports the user already gets.
  const isLoaded = useAppSelector(
    ({userConnection, userSettings}) => userConnection.value.zelConnect !== undefined && Boolean(userSettings.value),
  );
  // The requests run one after the other. If the first one fails, the settings aren't requested
  // until the user retries.
  const [load, , isLoading] = useLoad(async () => {
    await dispatch(actionsUserConnection.getUserConnection());
    // Read after the first request, so settings that arrived in the meantime count.
    const {value} = getStore().getState().userSettings;
    await dispatch(value ? renewUserSettings() : actionsUserSettings.getUserSettings());
  });
  // Data already in the store keeps the page open, even if loading it again fails. Example:
  // `zelConnect` undefined and a request under way gives false, and the waiting page shows. The
  // same after the request has ended gives true, and it offers a retry.
  const hasFailed = !isLoaded && !isLoading;
  return isLoaded ? <ReportChannels /> : <WaitingPage hasFailed={hasFailed} retry={load} />;
}

/**
 * Mounted only once the settings are loaded. `useEmailVerification` relies on this, because it
 * decides on its first render whether to open a sheet.
 */
function ReportChannels() {
  const dispatch = useAppDispatch();
  const isVerified = useAppSelector(state => Boolean(state.userSettings.value?.emailVerifiedTime));
  const isConnected = useAppSelector(state => Boolean(state.userConnection.value.zelConnect));
  const {askToVerify, closeSentSheet, sheets} = useEmailVerification();

  // The user verifies the email (`registerReport`) or joins the chat (`registerZEL`) outside the app. Check on return.
  useOnAppForeground(async () => {
    // Taken from the store at the moment of return, not from the last render.
    const {registerReport, registerZEL} = getStore().getState().verifyEmail;
    if (registerReport.inProgress) {
      const [settings] = await execPromise(dispatch(actionsUserSettings.getUserSettings()));
      // If the request fails or the address is still unverified, the sheet stays and the next
      // return checks again.
      if (settings?.emailVerifiedTime) closeSentSheet();
    }
    if (registerZEL.inProgress) {
      const [connection] = await execPromise(dispatch(actionsUserConnection.getUserConnection()));
      // This ends the whole callback, so a step added below it is skipped for users who haven't
      // joined the chat.
      if (!connection?.zelConnect) return;
      dispatch(
        actionsToast.show(t('reportEmail.reportViaCorviSuccess'), <Icon color={Gray.white} name="CheckCircle" />),
      );
    }
  });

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
          onPress={askToVerify}
          testID="reportEmail_email"
          title={t('reportEmail.viaEmail')}
        >
          <ReportSwitch />
        </ReportChannel>
      </ScrollView>
      {sheets}
    </CustomSafeAreaView>
  );
}

type ReportChannelProps = {
  title: string;
  /**
   * The caller chooses the text: for the messenger it changes once connected, for email it stays
   * the same and the button is only disabled.
   */
  button: string;
  isRegistered: boolean;
  onPress: () => void;
  testID: string;
  children: ReactNode;
};

/**
 * The children show whether or not the user is registered. `ReportSwitch` itself hides its
 * switches until the address is verified.
 */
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
