/*
 * Decides which of the two figures the home shows and arranges them in one bordered card. On wide
 * screens they stand side by side with an upright line between them, otherwise one above the other
 * with a level line. Each figure loads its own data, so nothing is fetched here for them.
 */
import {StyleSheet, View} from 'react-native';

import {useTodaySalesEnabled} from '@/config/flags';
import {useAppSelector} from '@/store/hooks';
import {hasPermissionInNamespace} from '@/store/permissionSelectors';
import {useRestaurant} from '@/store/useRestaurant';
import {Gray, Radius, Space} from '@/ui/tokens';
import {useIsWide} from '@/ui/useIsWide';

import {MerchantPerformanceMetric} from './MerchantPerformanceMetric';
import {TodaySales} from './TodaySales';

/** Shows today's sales if the user may see them, and this week's performance unless the shop is a mart. */
export function MetricsOverview() {
  const business = useRestaurant();
  const isTodaySalesOn = useTodaySalesEnabled();
  const isWide = useIsWide();
  // The display setting and both permissions are required; one missing is enough to hide the
  // sales.
  const mayShowSales = useAppSelector(
    state =>
      state.storage.salesDisplay &&
      hasPermissionInNamespace(state, 'ONLINEORDER_HISTORY') &&
      hasPermissionInNamespace(state, 'REPORT_SALES'),
  );
  // Must stay below the hooks, which React needs to run in the same order on each render.
  if (!business) return null;
  const {uiMode, grossProfitInformation} = business.businessInformation;
  const showsSales = isTodaySalesOn && mayShowSales && business.menuApproved && grossProfitInformation?.enabled;
  const showsPerformance = uiMode !== 'MART';
  // Without this, a mart whose sales are hidden would get an empty bordered card.
  if (!showsSales && !showsPerformance) return null;

  return (
    <View style={[styles.card, isWide && styles.wide]}>
      {showsSales && (
        <View style={isWide && styles.sales}>
          <TodaySales />
        </View>
      )}
      {showsSales && showsPerformance && <View style={isWide ? styles.upright : styles.line} />}
      {showsPerformance && (
        <View style={isWide && styles.performance}>
          <MerchantPerformanceMetric />
        </View>
      )}
    </View>
  );
}

/**
 * On wide screens, the sales take one third and the performance two thirds of the width left after
 * the line and gaps.
 */
const styles = StyleSheet.create({
  card: {
    gap: Space.S12,
    padding: Space.S16,
    borderWidth: 1,
    borderColor: Gray[100],
    borderRadius: Radius.R12,
    backgroundColor: Gray.white,
    boxShadow: '0 1px 4px #0000000F',
  },
  line: {height: 1, backgroundColor: Gray[100]},
  wide: {flexDirection: 'row', gap: Space.S24},
  upright: {width: 1, backgroundColor: Gray[100]},
  sales: {flex: 1},
  performance: {flex: 2},
});
