/*
 * Fills the empty contract list with a centred picture of a receipt and a stop sign above a short
 * text; `Contract` passes it to `NoRows`, which it renders only without rows.
 */
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {EmptyList} from '@/ui/EmptyList';
import {Receipt, Scene, Sign, signs} from '@/ui/pictures/parts';
import {Gray} from '@/ui/tokens';

export const NoContract = () => (
  <View style={styles.page}>
    <EmptyList
      picture={
        <Scene width={240} height={160}>
          <Receipt x={84} y={44} />
          <Sign x={136} y={102} scale={1.3} d={signs.stop} color={Gray[300]} />
        </Scene>
      }
      text={t('contract.no_contract')}
    />
  </View>
);

const styles = StyleSheet.create({
  page: {flex: 1, alignItems: 'center', justifyContent: 'center', minHeight: 240},
});
