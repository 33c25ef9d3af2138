/*
 * Draws an envelope above a translated text, in the middle of a white page. It takes no props and
 * reads no state, so the caller decides when there is nothing to show.
 */
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {EmptyList} from '@/ui/EmptyList';
import {Scene} from '@/ui/pictures/parts';
import {Path, Rect} from '@/ui/svg';
import {Gray, Orange} from '@/ui/tokens';

/**
 * The flap runs from (76, 68) down to (120, 102) and up to (164, 68). Its tip lies on the middle
 * of the envelope, as 72 + 96 / 2 = 120.
 */
export const EmptyInbox = () => (
  <View style={styles.page}>
    <EmptyList
      picture={
        <Scene width={180} height={120}>
          <Rect x={72} y={62} width={96} height={66} rx={6} fill={Gray.white} stroke={Gray[250]} strokeWidth={3} />
          <Path
            d="M76 68l44 34 44-34"
            stroke={Orange[300]}
            strokeWidth={4}
            strokeLinecap="round"
            strokeLinejoin="round"
          />
        </Scene>
      }
      text={t('announcement.noAnnouncement')}
    />
  </View>
);

const styles = StyleSheet.create({page: {flex: 1, justifyContent: 'center', backgroundColor: Gray.white}});
