/*
 * Builds the developer menu, which renders only in a sandbox build. Its small components each read
 * or change one thing: the push token, two switches kept in the store, and a form that opens a web
 * page. The switches hold no state of their own: a press dispatches the opposite value, and the
 * store's answer moves the switch.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {isSandbox} from '@/base/build';
import type {DeveloperMenu} from '@/base/developerMenu';
import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {navigate} from '@/base/navigate';
import {clipboard} from '@/device/clipboard';
import {facts} from '@/device/facts';
import {showSystemToast} from '@/device/systemAlert';
import {actionsDebug} from '@/services/api/operations/debug';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsStorage} from '@/store/operations/storage';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {FormTextField} from '@/ui/FormTextField';
import {Radio} from '@/ui/Radio';
import {SwitchRow} from '@/ui/SwitchRow';
import {Gray, Red, Space} from '@/ui/tokens';

import {FeatureFlagList} from './FeatureFlagList';
import {CurrentServer, ServerChoice} from './Server';
import {TestRows} from './TestRows';

/**
 * An app id with ".sandbox" in it gives Sandbox, one with ".beta" gives Beta, and any other gives
 * Unknown. Only the kind is put in lower case, so the id must be in lower case to match.
 */
const buildKind = ['Sandbox', 'Beta'].find(kind => facts.appId.includes(`.${kind.toLowerCase()}`)) ?? 'Unknown';

/**
 * Callers can forbid a change of server, which swaps the address field for plain text. The onLeave
 * callback goes to the web page form, the one part here that navigates away.
 */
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
  // A press on the token copies it. With no token yet, an empty string is copied instead.
  const copyPushToken = async () => {
    const [, failure] = await execPromise(clipboard.copy(token ?? ''));
    // The failure arrives as the second item of the pair and not as an exception, so the toast has
    // to depend on it. A failed copy shows nothing.
    if (!failure) showSystemToast('fcm token copy to clipboard');
  };
  return <AppText onPress={copyPushToken}>{token}</AppText>;
}

function LogSwitch() {
  const dispatch = useAppDispatch();
  const isEnable = useAppSelector(({debug}) => debug.isEnable);
  // Works from the value of the last render, so the switch and the action agree on what the
  // opposite is.
  const toggle = () => dispatch(actionsDebug.setEnableDebug(!isEnable));
  return <SwitchRow title="Log API requests & Tracker" value={isEnable} onValueChange={toggle} />;
}

function GpPopupSwitch() {
  const dispatch = useAppDispatch();
  const isEnabled = useAppSelector(({storage}) => storage.increaseGpPopupEnabled);
  // This flag is saved through the storage actions, and the menu doesn't wait for the result.
  const toggle = () => fireAndForget(dispatch(actionsStorage.set('increaseGpPopupEnabled', !isEnabled)));
  return <SwitchRow title="Enabled increase gp popup" value={isEnabled} onValueChange={toggle} />;
}

function WebPageTester({onLeave}: {onLeave?: () => void}) {
  const [url, setUrl] = useState('');
  // A single radio used as an on/off choice: pressing it flips the value, so it can also be turned
  // off.
  const [hasBridge, setHasBridge] = useState(true);
  // The callback runs before the navigation, so whoever shows the menu can close it first. Both
  // routes take the same url parameter, passed as it was typed.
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

/**
 * The text field takes the width that the Open button leaves.
 */
const styles = StyleSheet.create({
  menu: {gap: Space.S12, padding: Space.S16, backgroundColor: Gray.white},
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S12},
  grows: {flexShrink: 1, flexGrow: 1},
});
