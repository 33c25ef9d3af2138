import {useSyncExternalStore} from 'react';
import {StyleSheet, View} from 'react-native';

import {soundBlock} from '@/device/sound';
import {t} from '@/i18n/i18n';
import {selectAccessToken} from '@/services/api/state/apiToken';
import {useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {Gray, Red, Space} from '@/ui/tokens';

/**
 * Warns that the browser plays no sounds until the user touches the page. Shown after a reload, until the first touch.
 */
export function BlockedSoundBar() {
  // Nothing rings until the user is signed in, and the texts aren't loaded until the app is ready.
  const isReady = useAppSelector(state => Boolean(selectAccessToken(state)) && state.appReady.isAppReady);
  return isReady && <Bar />;
}

function Bar() {
  const isBlocked = useSyncExternalStore(soundBlock.subscribe, soundBlock.current);
  if (!isBlocked) return null;
  return (
    <View role="alert" style={styles.bar} testID="sound_keptBack">
      <Icon name="Sound" color={Gray.white} />
      <AppText color={Gray.white} fontWeight="Medium" style={styles.text}>
        {t('notification.sound.keptBack')}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: Space.S8,
    minHeight: 44,
    paddingHorizontal: Space.S16,
    paddingVertical: Space.S4,
    backgroundColor: Red[600],
  },
  text: {flexShrink: 1},
});
