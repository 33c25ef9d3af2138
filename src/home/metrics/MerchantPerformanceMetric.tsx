import {useFocusEffect} from '@react-navigation/native';
import {useCallback} from 'react';
import {StyleSheet, View} from 'react-native';

import {useRefactorShowErrorPopupLogicEnabled} from '@/config/flags';
import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {Gray, Green, Radius, Red, Space} from '@/ui/tokens';

import {ErrorState} from './ErrorState';
import {type MetricSummary, useMerchantPerformance} from './merchantPerformance';

type Metric = {id: string; title: string; value?: number | null; unit?: string; isPass?: boolean | null};

const metricsOf = (summary?: MetricSummary | null): Metric[] => [
  {
    id: 'canceledOrder',
    title: t('metrics.merchantPerformance.canceledOrder'),
    value: summary?.cancellation?.percentage,
    unit: '%',
    isPass: summary?.cancellation?.isPass,
  },
  {
    id: 'readyToPickUp',
    title: t('metrics.merchantPerformance.tapReadyToPickUp'),
    value: summary?.readyToPickUpRate?.percentage,
    unit: '%',
    isPass: summary?.readyToPickUpRate?.isPass,
  },
  {
    id: 'complain',
    title: t('metrics.merchantPerformance.complain'),
    value: summary?.complainRate?.caseCount,
    isPass: summary?.complainRate?.isPass,
  },
];

const isKnown = ({value}: Metric) => value !== undefined && value !== null;

/** How the shop has done this week, by the platform's own measure. */
export function MerchantPerformanceMetric() {
  const {currentData, isError, isUninitialized, refetch} = useMerchantPerformance();
  const showsFailure = useRefactorShowErrorPopupLogicEnabled();
  const metrics = metricsOf(currentData);

  useFocusEffect(
    useCallback(() => {
      if (!isUninitialized) refetch();
    }, [isUninitialized, refetch]),
  );

  return (
    <View style={styles.card} testID="manageBranch_performanceDetail">
      <AppText color={Gray[550]} numberOfLines={1} testID="manageBranch_performanceDetail_title">
        {t('metrics.merchantPerformance.currentWeekQuality')}
      </AppText>
      {isError && showsFailure ? (
        <ErrorState />
      ) : metrics.some(isKnown) ? (
        <View style={styles.tiles}>
          {metrics.map(metric => (
            <Tile key={metric.id} {...metric} />
          ))}
        </View>
      ) : (
        <View style={styles.waiting}>
          <Icon name="Paper" width={16} height={16} color={Gray[300]} />
          <AppText color={Gray[300]} style={styles.waitingText}>
            {t('metrics.merchantPerformance.waitForOrderData')}
          </AppText>
        </View>
      )}
    </View>
  );
}

function Tile(metric: Metric) {
  const {id, title, value, unit = '', isPass} = metric;
  const hasValue = isKnown(metric);
  const hasFailed = hasValue && isPass === false;
  return (
    <View style={[styles.tile, hasFailed && styles.failed]}>
      <AppText fontSize="S12" textAlign="center" numberOfLines={2}>
        {title}
      </AppText>
      {hasValue ? (
        <AppText
          fontWeight="Bold"
          fontSize="S24"
          color={hasFailed ? Red[600] : Green[600]}
          testID={`manageBranch_performanceDetail_metricValue_${id}`}
        >
          {`${value}${unit}`}
        </AppText>
      ) : (
        <AppText color={Gray[300]}>{t('metrics.merchantPerformance.noData')}</AppText>
      )}
    </View>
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
  failed: {backgroundColor: Red[10]},
  // As high as the tiles that take its place.
  waiting: {
    flexDirection: 'row',
    minHeight: 76,
    alignItems: 'center',
    justifyContent: 'center',
    gap: Space.S8,
    padding: Space.S16,
    borderRadius: Radius.R8,
    backgroundColor: Gray[25],
  },
  waitingText: {flexShrink: 1},
});
