import {ActivityIndicator, StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {Receipt, Scene, Sign, signs} from '@/ui/pictures/parts';
import {Gray, Orange, Space} from '@/ui/tokens';

/** Stands in place of the list. */
export const NoContract = ({isLoading}: {isLoading: boolean}) => (
  <View style={styles.page}>
    {isLoading ? (
      <ActivityIndicator color={Orange[600]} size="large" />
    ) : (
      <>
        <Scene width={240} height={160}>
          <Receipt x={84} y={44} />
          <Sign x={136} y={102} scale={1.3} d={signs.stop} color={Gray[300]} />
        </Scene>
        <AppText fontWeight="Bold">{t('contract.no_contract')}</AppText>
      </>
    )}
  </View>
);

const styles = StyleSheet.create({
  page: {flex: 1, alignItems: 'center', justifyContent: 'center', gap: Space.S16, minHeight: 240},
});
