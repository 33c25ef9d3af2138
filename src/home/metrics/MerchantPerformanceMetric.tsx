/*
 * Renders the card with the week's figures and opens the metrics screen when pressed. The query's
 * result passes through `metricsOf` into tiles, and if no metric has a value, a retry line or a
 * note about missing orders takes their place. The card and its title open the screen without a
 * page, while a tile opens it at the page of its own metric. Every press is tracked together with
 * the penalty data.
 */
import {StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {useRefactorShowErrorPopupLogicEnabled} from '@/config/flags';
import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {Box} from '@/ui/Box';
import {Icon} from '@/ui/Icon';
import {Bone, Skeleton} from '@/ui/Skeleton';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {TryAgainLine} from '@/ui/TryAgainLine';
import {Gray, Radius, Space} from '@/ui/tokens';

import {useRefetchOnFocus} from '../useRefetchOnFocus';
import {CardTitle, CardTitleBones} from './CardTitle';
import {hasValue, InPlaceOfTiles, type Metric, metricsOf, Tiles} from './MetricTiles';
import {useMerchantPerformance} from './merchantPerformance';
import {trackMetricPress} from './metricTracking';
import {PenaltyWarning} from './PenaltyWarning';
import {useMetricPenaltyTrackingData} from './penalties';

/**
 * Three blocks for the three tiles. `InPlaceOfTiles` keeps the height of real tiles, so the card
 * doesn't grow much when the figures arrive.
 */
const bones = (
  <Box gap="S8">
    <CardTitleBones />
    <InPlaceOfTiles>
      {[0, 1, 2].map(tile => (
        <Bone key={tile} style={{flex: 1, height: 64}} />
      ))}
    </InPlaceOfTiles>
  </Box>
);

/**
 * Shown when no metric has a value and the load hasn't failed. That includes the first load if
 * placeholders are off.
 */
const WaitForOrders = () => (
  <View style={styles.waiting}>
    <Icon name="Paper" width={16} height={16} color={Gray[300]} />
    <AppText color={Gray[300]} style={styles.waitingText}>
      {t('metrics.merchantPerformance.waitForOrderData')}
    </AppText>
  </View>
);

/** Shows this week's performance of the shop: its cancellations, complaints, and orders that staff marked as ready. */
export function MerchantPerformanceMetric() {
  const query = useMerchantPerformance();
  // In RTK Query, `currentData` is undefined after the query's argument changes, until the new
  // result arrives. Figures for an earlier argument therefore don't linger.
  const {currentData, isError, isFetching} = query;
  // In spite of its name, the flag decides here whether placeholders show during the first load.
  const showsBones = useRefactorShowErrorPopupLogicEnabled();
  const trackingData = useMetricPenaltyTrackingData();
  const metrics = metricsOf(currentData);

  // RTK Query throws if `refetch` is called before the query has started, hence the first check.
  // `unwrap` turns a failed load into a rejection, which `useRefetchOnFocus` needs to notice it.
  useRefetchOnFocus(async () => query.isUninitialized || query.refetch().unwrap());

  const open = () => {
    trackMetricPress('metricDashboardSection', trackingData);
    navigate('omxMetrics');
  };
  // The pressed tile handles the press itself, so the card's `open` doesn't run as well and just
  // one event is tracked.
  const openMetric = ({category, page}: Metric) => {
    trackMetricPress(category, trackingData);
    navigate('omxMetrics', {page});
  };
  return (
    // Screen readers only find the buttons inside if the card itself isn't one.
    <TouchableOpacity accessible={false} onPress={open} style={styles.card} testID="manageBranch_performanceDetail">
      <Skeleton isLoading={showsBones && isFetching && currentData === undefined} bones={bones}>
        <TouchableOpacity onPress={open} testID="manageBranch_performanceDetail_title">
          <CardTitle text={t('metrics.merchantPerformance.currentWeekQuality')} />
        </TouchableOpacity>
        {metrics.some(hasValue) ? (
          <Tiles metrics={metrics} onPress={openMetric} />
        ) : (
          <InPlaceOfTiles>
            {isError && !currentData ? <TryAgainLine onPress={query.refetch} /> : <WaitForOrders />}
          </InPlaceOfTiles>
        )}
      </Skeleton>
      <PenaltyWarning isInCard />
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  card: {gap: Space.S8},
  waiting: {
    flex: 1,
    alignSelf: 'stretch',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: Space.S8,
    padding: Space.S16,
    borderRadius: Radius.R8,
    backgroundColor: Gray[25],
  },
  waitingText: {flexShrink: 1},
});
