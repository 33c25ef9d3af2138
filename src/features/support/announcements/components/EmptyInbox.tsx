import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {Scene} from '@/ui/pictures/parts';
import {Path, Rect} from '@/ui/svg';
import {Gray, Orange, Space} from '@/ui/tokens';

/** An envelope that nobody has sent. */
export const EmptyInbox = () => (
  <View style={styles.message}>
    <Scene width={180} height={120}>
      <Rect x={72} y={62} width={96} height={66} rx={6} fill={Gray.white} stroke={Gray[250]} strokeWidth={3} />
      <Path d="M76 68l44 34 44-34" stroke={Orange[300]} strokeWidth={4} strokeLinecap="round" strokeLinejoin="round" />
    </Scene>
    <AppText fontSize="S16" color={Gray[550]} textAlign="center">
      {t('announcement.noAnnouncement')}
    </AppText>
  </View>
);

const styles = StyleSheet.create({
  message: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: Space.S16,
    padding: Space.S32,
    backgroundColor: Gray.white,
  },
});
