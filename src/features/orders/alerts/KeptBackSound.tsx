import {useSyncExternalStore} from 'react';
import {StyleSheet, View} from 'react-native';

import {keptBack} from '@/device/sound';
import {t} from '@/i18n/i18n';
import {selectAccessToken} from '@/services/api/state/apiToken';
import {useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {Gray, Red, Space} from '@/ui/tokens';

/** After a reload a browser would let orders come in silence. A touch anywhere ends that, and takes the bar away. */
export function KeptBackSound() {
  // Before that there are no orders, and no words yet.
  const isReady = useAppSelector(state => Boolean(selectAccessToken(state)) && state.appReady.isAppReady);
  return isReady && <Bar />;
}

function Bar() {
  const isKeptBack = useSyncExternalStore(keptBack.subscribe, keptBack.current);
  if (!isKeptBack) return null;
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
