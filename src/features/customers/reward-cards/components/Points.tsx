/*
 * Shows a number of points in bold orange type beside the reward icon, with its thousands
 * separated, so that 1000 reads 1,000.
 */
import {StyleSheet, View} from 'react-native';

import {formatNumber} from '@/i18n/numbers';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {Orange, Space} from '@/ui/tokens';

export const Points = ({point}: {point: number}) => (
  <View style={styles.row}>
    <Icon name="Reward" color={Orange[600]} width={24} height={24} />
    <AppText color={Orange[600]} fontSize="S24" fontWeight="Bold">
      {formatNumber(point, '0,0')}
    </AppText>
  </View>
);

const styles = StyleSheet.create({row: {flexDirection: 'row', alignItems: 'center', gap: Space.S4}});
