/*
 * Draws one row with the title of the names, the stamp of a campaign order, if there is one, and
 * the title of the prices.
 */
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {Gray, Space} from '@/ui/tokens';
import {StampGovOrder} from '../government/StampGovOrder';

/** The column titles above the dishes. */
export const HeaderList = () => (
  <View style={styles.row}>
    <AppText color={Gray[550]} style={styles.text}>
      {t('order.order_item_name')}
    </AppText>
    <StampGovOrder />
    <AppText color={Gray[550]} textAlign="right" style={styles.text}>
      {t('order.order_item_total_price')}
    </AppText>
  </View>
);

/**
 * Both titles have `flex: 1`, so they share the width that the stamp leaves.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S8,
    paddingHorizontal: Space.S16,
    paddingVertical: Space.S8,
    borderBottomWidth: 1,
    borderBottomColor: Gray[100],
  },
  text: {flex: 1, minWidth: '18%'},
});
