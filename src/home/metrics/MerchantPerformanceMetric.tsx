import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {useRefactorShowErrorPopupLogicEnabled} from '@/config/flags';
import {t} from '@/i18n/i18n';
import {MetricsPage} from '@/shared/shop/metricRecap';
import {AppText, type AppTextProps} from '@/ui/AppText';
import {Box} from '@/ui/Box';
import {Icon} from '@/ui/Icon';
import {Bone, Skeleton} from '@/ui/Skeleton';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {TryAgainLine} from '@/ui/TryAgainLine';
import {Gray, Green, Radius, Red, Space} from '@/ui/tokens';

import {useMaxFontSizeMultiplier} from '../fontScale';
import {useRefetchOnFocus} from '../useRefetchOnFocus';
import {CardTitle, CardTitleBones} from './CardTitle';
import {type MetricSummary, useMerchantPerformance} from './merchantPerformance';
import {trackMetricPress} from './metricTracking';
import {PenaltyWarning} from './PenaltyWarning';
import {useMetricPenaltyTrackingData} from './penalties';

type Metric = {
  id: string;
  title: string;
  value?: number | null;
  unit?: string;
  isPass?: boolean | null;
  /** Name of the metric in tracking events. */
  category: string;
  /** The page of the screen "omxMetrics" that a press opens. */
  page: (typeof MetricsPage)[keyof typeof MetricsPage];
};

const metricsOf = (summary?: MetricSummary | null): Metric[] => [
  {
    id: 'canceledOrder',
    title: t('metrics.merchantPerformance.canceledOrder'),
    value: summary?.cancellation?.percentage,
    unit: '%',
    isPass: summary?.cancellation?.isPass,
    category: 'canceledOrderCard',
    page: MetricsPage.Cancellation,
  },
  {
    id: 'readyToPickUp',
    title: t('metrics.merchantPerformance.tapReadyToPickUp'),
    value: summary?.readyToPickUpRate?.percentage,
    unit: '%',
    isPass: summary?.readyToPickUpRate?.isPass,
    category: 'rtpCard',
    page: MetricsPage.ReadyToPickUp,
  },
  {
    id: 'complain',
    title: t('metrics.merchantPerformance.complain'),
    value: summary?.complainRate?.caseCount,
    isPass: summary?.complainRate?.isPass,
    category: 'complainedCard',
    page: MetricsPage.Complaint,
  },
];

const hasValue = ({value}: Metric) => value !== undefined && value !== null;

/** Shows `children` over invisible tiles, so that the card is at least as high as with real ones. */
const InPlaceOfTiles = ({children}: {children: ReactNode}) => (
  <View style={styles.place}>
    <View aria-hidden style={[styles.tiles, styles.unseen]}>
      {metricsOf().map(({id, title}) => (
        <View key={id} style={styles.tile}>
          <TileText fontSize="S12">{title}</TileText>
          <TileText fontSize="S24"> </TileText>
        </View>
      ))}
    </View>
    <View style={styles.over}>{children}</View>
  </View>
);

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
  const {currentData, isError, isFetching} = query;
  const showsBones = useRefactorShowErrorPopupLogicEnabled();
  const trackingData = useMetricPenaltyTrackingData();
  const metrics = metricsOf(currentData);

  useRefetchOnFocus(async () => query.isUninitialized || query.refetch().unwrap());

  const open = () => {
    trackMetricPress('metricDashboardSection', trackingData);
    navigate('omxMetrics');
  };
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
          <View style={styles.tiles}>
            {metrics.map(metric => (
              <Tile key={metric.id} metric={metric} onPress={() => openMetric(metric)} />
            ))}
          </View>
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

/** Limits the text size, since three tiles share a row also on narrow phones. */
const TileText = (props: AppTextProps) => (
  <AppText maxFontSizeMultiplier={useMaxFontSizeMultiplier()} textAlign="center" {...props} />
);

function Tile({metric, onPress}: {metric: Metric; onPress: () => void}) {
  const {id, title, value, unit = '', isPass} = metric;
  const isMeasured = hasValue(metric);
  const missesTarget = isMeasured && isPass === false;
  return (
    <TouchableOpacity onPress={onPress} style={[styles.tile, missesTarget && styles.missed]}>
      <TileText fontSize="S12">{title}</TileText>
      {isMeasured ? (
        <TileText
          adjustsFontSizeToFit
          numberOfLines={1}
          fontWeight="Bold"
          fontSize="S24"
          color={missesTarget ? Red[600] : Green[600]}
          testID={`manageBranch_performanceDetail_metricValue_${id}`}
        >
          {`${value}${unit}`}
        </TileText>
      ) : (
        <TileText color={Gray[300]}>{t('metrics.merchantPerformance.noData')}</TileText>
      )}
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  card: {gap: Space.S8},
  tiles: {flexDirection: 'row', gap: Space.S8},
  tile: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'space-between',
    padding: Space.S8,
    borderRadius: Radius.R8,
    backgroundColor: Gray[25],
  },
  missed: {backgroundColor: Red[10]},
  place: {flexDirection: 'row'},
  unseen: {width: '100%', opacity: 0},
  over: {flexDirection: 'row', alignItems: 'center', gap: Space.S8, width: '100%', marginLeft: '-100%'},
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
