/*
 * Tells users that their version is no longer supported and sends them to the app store. The
 * versions come from the remote settings in the store and are chosen by platform. When the page
 * appears, it reports this once and then asks for a reload. `RootNavigator` renders it either in
 * place of the navigation container or as a screen inside it, so it must work without navigation
 * hooks.
 */
import {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';

import {colors} from '@/base/constants/styles';
import {fireAndForget} from '@/base/fireAndForget';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {facts} from '@/device/facts';
import {t} from '@/i18n/i18n';
import {reloadOncePerRelease} from '@/shared/appStore/newRelease';
import {openAppStoreListing} from '@/shared/appStore/openAppStoreListing';
import {useAppSelector} from '@/store/hooks';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';

/** The only page of a version that the platform doesn't allow any more. */
export function ForceUpdate() {
  // Without loaded settings the selector gives undefined, and the empty object lets all four
  // versions be undefined instead of throwing.
  const {versionCurrentIos, versionCurrentAndroid, versionAllowedIos, versionAllowedAndroid} =
    useAppSelector(({config}) => config.value?.omxConfig) ?? {};
  const isIos = facts.os === 'ios';
  // Every platform other than `ios` takes the Android versions.
  const newestVersion = isIos ? versionCurrentIos : versionCurrentAndroid;
  const allowedVersion = isIos ? versionAllowedIos : versionAllowedAndroid;

  useEffect(() => {
    // `currentVersion` is the newest version from the settings. The installed one is
    // `facts.appVersion`, which the page displays.
    const details = {
      currentVersion: newestVersion,
      allowedVersion,
      versionAllowedIos,
      versionAllowedAndroid,
      platform: facts.os,
    };
    // Stays ahead of the reload, which would end this page in a browser.
    customTrackEvent({ec: 'forceUpdate', ea: EVENT_ACTION.impress, c: details});
    // Browsers update by a reload.
    reloadOncePerRelease();
    // oxlint-disable-next-line react-hooks/exhaustive-deps -- one event for each time that the page appears
  }, []);

  // With 5.1 installed and 5.3 as the newest, the English text reads "5.1 This version is no
  // longer supported, please upgrade to the latest version (5.3)".
  return (
    <View style={styles.page}>
      <AppText fontWeight="Bold" color={colors.white}>
        {facts.model}
      </AppText>
      <AppText color={colors.white} textAlign="center">
        {`${facts.appVersion} ${t('upgrade_required', {current: newestVersion})}`}
      </AppText>
      <AppButton
        onPress={() => fireAndForget(openAppStoreListing())}
        style={styles.button}
        testID="forceUpdate_update"
        text={t('settings.updateVersion.updateNow')}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: {flex: 1, alignItems: 'center', justifyContent: 'center', padding: 24, backgroundColor: colors.blue800},
  button: {marginTop: 24},
});
