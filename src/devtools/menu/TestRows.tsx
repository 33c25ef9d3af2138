/*
 * Lists the developer's test actions and, between them, the state of a few services. An action row
 * dispatches a thunk from testActions when pressed and shows no result itself. The status rows
 * differ in how they stay current: reachability and MQTT come from hooks and follow changes, while
 * remote config and root status keep a local copy that a press renews.
 */
import {useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {useNetinfoInternetReachable} from '@/config/flags';
import {remoteConfigService} from '@/device/remoteConfig';
import {signer} from '@/device/signer';
import {useMqttConnected} from '@/shared/orderChannel/useMqtt';
import {useAppDispatch} from '@/store/hooks';
import type {AppThunk} from '@/store/types';
import {AppText} from '@/ui/AppText';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Blue, Gray, Green, Red, Space} from '@/ui/tokens';

import {testActions} from './testActions';

/** Buttons that run a test, and rows that show the state of a service. */
export const TestRows = () => (
  <View>
    <ActionRow text="Add ORDER notification" action={testActions.addOrder} />
    <ActionRow text="Add CANCEL notification" action={testActions.cancelOrder} />
    <ActionRow text="Add MANUAL OPEN notification" action={testActions.manualOpen} />
    <ActionRow text="Add Update App toast" action={testActions.updateApp} />
    <ActionRow text="TEST PRINTING" action={testActions.print} />
    <ActionRow text="CRASH TEST CRASHLYTICS" action={testActions.onCrashlyticsConfirm} />
    <ActionRow text="CRASH TEST SENTRY" action={testActions.onSentryCrashConfirm} />
    <ActionRow text="FORCE REFRESH TOKEN" action={testActions.onRefreshToken} />
    <ActionRow text="FORCE REMOTE CONFIG" action={testActions.onForceRemoteConfig} />
    <RemoteConfigStatus />
    <ActionRow text="acknowledgeNotification" action={testActions.onAcknowledge} />
    <ActionRow text="TEST GQL ERROR" action={testActions.onCallGqlWithError} />
    <ActionRow text="TEST REST ERROR" action={testActions.onCallRestWithError} />
    <ActionRow text="TEST CLEAR TOKEN" action={testActions.onRemoveAccessToken} />
    <RootStatus />
    <ActionRow
      text="Clear rtp confirmation popup time"
      action={testActions.onClearReadyToPickupConfirmationPopupTime}
    />
    <ReachabilityFlag />
    <ActionRow text="List order" action={testActions.checkPrintedOrders} />
    <MqttStatus />
    <ActionRow text="Open Google Mobile Ads Inspector" action={testActions.onOpenGoogleMobileAdsInspector} />
    <ActionRow text="Get Google Mobile Ads SDK status" action={testActions.onGetGoogleMobileAdsSDKStatus} />
  </View>
);

/**
 * Takes the function that makes the thunk, not the thunk itself. The action is thus created at the
 * press and not while the list renders, and a second press makes a new one.
 */
function ActionRow({text, action}: {text: string; action: () => AppThunk<unknown>}) {
  const dispatch = useAppDispatch();
  return <PressableRow text={text} onPress={() => void dispatch(action())} />;
}

/**
 * The shared look of rows that can be pressed. It knows nothing of the store, so the status rows
 * can use it with plain callbacks.
 */
const PressableRow = ({text, onPress}: {text: string; onPress: () => void}) => (
  <TouchableOpacity onPress={onPress} style={styles.row}>
    <AppText color={Blue[700]}>{text}</AppText>
  </TouchableOpacity>
);

/** The result of the last fetch. A press updates it. */
function RemoteConfigStatus() {
  // The function is passed without being called, so React runs it once for the first value. A
  // fetch forced from the row above doesn't change this text until the row is pressed.
  const [fetchStatus, setFetchStatus] = useState(remoteConfigService.lastFetchStatus);
  return (
    <PressableRow
      text={`REMOTE CONFIG: lastFetchStatus\n${fetchStatus}`}
      onPress={() => setFetchStatus(remoteConfigService.lastFetchStatus())}
    />
  );
}

/**
 * The root check is optional on the signer. Where it is absent, an empty promise takes its place
 * and the result is undefined. Only the first item of the pair, the result, is kept, so an error
 * isn't shown.
 */
const getRootStatus = async () => (await execPromise<unknown>(signer.root?.check() ?? Promise.resolve()))[0];

/** Whether the device is rooted, as the signer's own code. A press checks it again. */
function RootStatus() {
  // Undefined until the first check ends, and the row then ends after "Root status:". Only null
  // and undefined are blanked, so a result of 0 or false is still printed.
  const [rootedStatus, setRootedStatus] = useState<unknown>();
  const check = () => void getRootStatus().then(setRootedStatus);
  // Checks once on mount. The void matters: an effect may return only a cleanup function or
  // nothing, and without it the arrow would return a promise.
  useEffect(() => void getRootStatus().then(setRootedStatus), []);
  return <PressableRow text={`Root status: ${rootedStatus ?? ''}`} onPress={check} />;
}

/**
 * Can't be pressed, as the hook supplies the value. String() is needed because React renders a
 * bare true or false as nothing.
 */
function ReachabilityFlag() {
  const isOn = useNetinfoInternetReachable();
  return (
    <View style={styles.row}>
      <AppText>isEnabledNetinfoInternetReachable {String(isOn)}</AppText>
    </View>
  );
}

/**
 * Passes the hook's value on to the dot, so the row redraws when the connection comes or goes.
 */
function MqttStatus() {
  const isConnected = useMqttConnected();
  return (
    <View style={[styles.row, styles.mqtt]}>
      <AppText>MQTT</AppText>
      <MqttConnectedDot isConnected={isConnected} />
    </View>
  );
}

/**
 * The label states in words what the colour shows, for screen readers and for people who can't
 * tell red from green.
 */
const MqttConnectedDot = ({isConnected}: {isConnected: boolean}) => (
  <View
    accessibilityLabel={isConnected ? 'connected' : 'not connected'}
    role="img"
    style={[styles.dot, {backgroundColor: isConnected ? Green[700] : Red[700]}]}
  />
);

/**
 * In a plain row the centring is vertical. The MQTT row turns the direction, so the same property
 * would centre it sideways; mqtt sets it back to the start and centres vertically with alignItems.
 * It must therefore come after row in the style array. The dot's radius of 8 is half its size of
 * 16, which makes a circle.
 */
const styles = StyleSheet.create({
  row: {justifyContent: 'center', minHeight: 40, borderBottomWidth: 1, borderBottomColor: Gray[100]},
  mqtt: {flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-start', gap: Space.S12},
  dot: {width: 16, height: 16, borderRadius: 8},
});
