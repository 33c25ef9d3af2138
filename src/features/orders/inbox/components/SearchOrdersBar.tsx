import {StyleSheet} from 'react-native';

import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Radius, Space} from '@/ui/tokens';

/** Looks like the field that it leads to. */
export const SearchOrdersBar = () => (
  <TouchableOpacity onPress={() => navigate('searchOrders')} style={styles.bar} testID="orderList_searchOrdersButton">
    <Icon name="Search" width={20} height={20} color={Gray[400]} />
    <AppText fontSize="S16" color={Gray[400]} numberOfLines={1}>
      {t('order.searchOrder')}
    </AppText>
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S8,
    minHeight: 44,
    marginHorizontal: Space.S16,
    marginVertical: Space.S8,
    paddingHorizontal: Space.S12,
    borderRadius: Radius.R8,
    backgroundColor: Gray[25],
  },
});
