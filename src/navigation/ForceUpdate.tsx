import {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';

import {colors} from '@/base/constants/styles';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {facts} from '@/device/facts';
import {t} from '@/i18n/i18n';
import {useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';

/** All that a version shows that may not be used any more. The way to the new one is a popup over it. */
export function ForceUpdate() {
  const {versionCurrentIos, versionCurrentAndroid, versionAllowedIos, versionAllowedAndroid} =
    useAppSelector(({config}) => config.value?.omxConfig) ?? {};
  const isIos = facts.os === 'ios';
  const currentVersion = isIos ? versionCurrentIos : versionCurrentAndroid;
  const allowedVersion = isIos ? versionAllowedIos : versionAllowedAndroid;

  useEffect(() => {
    const c = {currentVersion, allowedVersion, versionAllowedIos, versionAllowedAndroid, platform: facts.os};
    customTrackEvent({ec: 'forceUpdate', ea: EVENT_ACTION.impress, c});
    // oxlint-disable-next-line react-hooks/exhaustive-deps -- one event for each time that the page appears
  }, []);

  return (
    <View style={styles.page}>
      <AppText fontWeight="Bold" color={colors.white}>
        {facts.model}
      </AppText>
      <AppText color={colors.white} textAlign="center">
        {`${facts.appVersion} ${t('upgrade_required', {current: currentVersion})}`}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  page: {flex: 1, alignItems: 'center', justifyContent: 'center', padding: 24, backgroundColor: colors.blue800},
});
