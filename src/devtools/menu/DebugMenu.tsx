import {useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {isSandbox} from '@/base/build';
import type {DeveloperMenu} from '@/base/developerMenu';
import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {navigate} from '@/base/navigate';
import {useNetinfoInternetReachable} from '@/config/flags';
import {clipboard} from '@/device/clipboard';
import {facts} from '@/device/facts';
import {remoteConfigService} from '@/device/remoteConfig';
import {signer} from '@/device/signer';
import {showSystemToast} from '@/device/systemAlert';
import {actionsDebug} from '@/services/api/operations/debug';
import {useMqttConnected} from '@/shared/orderChannel/useMqtt';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsStorage} from '@/store/operations/storage';
import type {AppThunk} from '@/store/types';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {FormTextField} from '@/ui/FormTextField';
import {Radio} from '@/ui/Radio';
import {SwitchRow} from '@/ui/SwitchRow';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Blue, Gray, Green, Red, Space} from '@/ui/tokens';

import {FeatureFlagList} from './FeatureFlagList';
import {CurrentServer, ServerChoice} from './Server';
import {testActions} from './testActions';

const buildKind = ['Sandbox', 'Beta'].find(kind => facts.appId.includes(`.${kind.toLowerCase()}`)) ?? 'Unknown';

export const DebugMenu: DeveloperMenu = ({disableEndpointChange = false, onLeave}) =>
  isSandbox ? (
    <View style={styles.menu}>
      <AppText color={Red[600]} fontSize="S18" fontWeight="Bold" role="heading" textAlign="center">
        Debug OMX ({buildKind})
      </AppText>
      <AppText color={Red[600]} textAlign="center">
        Version {facts.appVersion}
      </AppText>
      <PushToken />
      <LogSwitch />
      {disableEndpointChange ? <CurrentServer /> : <ServerChoice />}
      <WebPageTester onLeave={onLeave} />
      <GpPopupSwitch />
      <TestRows />
      <FeatureFlagList />
    </View>
  ) : null;

function PushToken() {
  const token = useAppSelector(({pushToken}) => pushToken);
  const copyPushToken = async () => {
    const [, failure] = await execPromise(clipboard.copy(token ?? ''));
    if (!failure) showSystemToast('fcm token copy to clipboard');
  };
  return <AppText onPress={copyPushToken}>{token}</AppText>;
}

function LogSwitch() {
  const dispatch = useAppDispatch();
  const isEnable = useAppSelector(({debug}) => debug.isEnable);
  const toggle = () => dispatch(actionsDebug.setEnableDebug(!isEnable));
  return <SwitchRow title="Log API requests & Tracker" value={isEnable} onValueChange={toggle} />;
}

function GpPopupSwitch() {
  const dispatch = useAppDispatch();
  const isEnabled = useAppSelector(({storage}) => storage.increaseGpPopupEnabled);
  const toggle = () => fireAndForget(dispatch(actionsStorage.set('increaseGpPopupEnabled', !isEnabled)));
  return <SwitchRow title="Enabled increase gp popup" value={isEnabled} onValueChange={toggle} />;
}

function WebPageTester({onLeave}: {onLeave?: () => void}) {
  const [url, setUrl] = useState('');
  const [hasBridge, setHasBridge] = useState(true);
  const openWebview = () => {
    onLeave?.();
    navigate(hasBridge ? 'omxWebview' : 'webview', {url});
  };
  return (
    <>
      <Radio active={hasBridge} onActive={() => setHasBridge(!hasBridge)} text="use OMX webview (new)" />
      <View style={styles.row}>
        <FormTextField
          $label="Webview url"
          autoCapitalize="none"
          autoCorrect={false}
          inputMode="url"
          onChangeText={setUrl}
          style={styles.grows}
          value={url}
        />
        <AppButton text="Open" onPress={openWebview} />
      </View>
    </>
  );
}

const getRootStatus = async () => (await execPromise<unknown>(signer.root?.check() ?? Promise.resolve()))[0];

function TestRows() {
  const dispatch = useAppDispatch();
  const [fetchStatus, setFetchStatus] = useState(remoteConfigService.lastFetchStatus);
  const [rootedStatus, setRootedStatus] = useState<unknown>();
  const isReachabilityFlagOn = useNetinfoInternetReachable();
  const isConnected = useMqttConnected();

  const checkRoot = () => void getRootStatus().then(setRootedStatus);
  useEffect(() => void getRootStatus().then(setRootedStatus), []);

  const run = (action: () => AppThunk<unknown>) => () => void dispatch(action());
  return (
    <View>
      <TestRow text="Add ORDER notification" onPress={run(testActions.addOrder)} />
      <TestRow text="Add CANCEL notification" onPress={run(testActions.cancelOrder)} />
      <TestRow text="Add MANUAL OPEN notification" onPress={run(testActions.manualOpen)} />
      <TestRow text="Add Update App toast" onPress={run(testActions.updateApp)} />
      <TestRow text="TEST PRINTING" onPress={run(testActions.print)} />
      <TestRow text="CRASH TEST CRASHLYTICS" onPress={run(testActions.onCrashlyticsConfirm)} />
      <TestRow text="CRASH TEST SENTRY" onPress={run(testActions.onSentryCrashConfirm)} />
      <TestRow text="FORCE REFRESH TOKEN" onPress={run(testActions.onRefreshToken)} />
      <TestRow text="FORCE REMOTE CONFIG" onPress={run(testActions.onForceRemoteConfig)} />
      <TestRow
        text={`REMOTE CONFIG: lastFetchStatus\n${fetchStatus}`}
        onPress={() => setFetchStatus(remoteConfigService.lastFetchStatus())}
      />
      <TestRow text="acknowledgeNotification" onPress={run(testActions.onAcknowledge)} />
      <TestRow text="TEST GQL ERROR" onPress={run(testActions.onCallGqlWithError)} />
      <TestRow text="TEST REST ERROR" onPress={run(testActions.onCallRestWithError)} />
      <TestRow text="TEST CLEAR TOKEN" onPress={run(testActions.onRemoveAccessToken)} />
      <TestRow text={`Root status: ${rootedStatus ?? ''}`} onPress={checkRoot} />
      <TestRow
        text="Clear rtp confirmation popup time"
        onPress={run(testActions.onClearReadyToPickupConfirmationPopupTime)}
      />
      <View style={styles.test}>
        <AppText>isEnabledNetinfoInternetReachable {String(isReachabilityFlagOn)}</AppText>
      </View>
      <TestRow text="List order" onPress={run(testActions.checkPrintedOrders)} />
      <View style={[styles.row, styles.test, styles.start]}>
        <AppText>MQTT</AppText>
        <MqttConnectedDot isConnected={isConnected} />
      </View>
      <TestRow text="Open Google Mobile Ads Inspector" onPress={run(testActions.onOpenGoogleMobileAdsInspector)} />
      <TestRow text="Get Google Mobile Ads SDK status" onPress={run(testActions.onGetGoogleMobileAdsSDKStatus)} />
    </View>
  );
}

const TestRow = ({text, onPress}: {text: string; onPress: () => void}) => (
  <TouchableOpacity onPress={onPress} style={styles.test}>
    <AppText color={Blue[700]}>{text}</AppText>
  </TouchableOpacity>
);

const MqttConnectedDot = ({isConnected}: {isConnected: boolean}) => (
  <View
    accessibilityLabel={isConnected ? 'connected' : 'not connected'}
    role="img"
    style={[styles.dot, {backgroundColor: isConnected ? Green[700] : Red[700]}]}
  />
);

const styles = StyleSheet.create({
  menu: {gap: Space.S12, padding: Space.S16, backgroundColor: Gray.white},
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S12},
  grows: {flexShrink: 1, flexGrow: 1},
  test: {justifyContent: 'center', minHeight: 40, borderBottomWidth: 1, borderBottomColor: Gray[100]},
  start: {justifyContent: 'flex-start'},
  dot: {width: 16, height: 16, borderRadius: 8},
});
