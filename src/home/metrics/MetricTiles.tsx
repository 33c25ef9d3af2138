/*
 * Turns the performance summary into a fixed list of metrics and draws them as a row of equal
 * tiles. `metricsOf` builds the list, `Tiles` draws it and hands the pressed metric back to its
 * owner, and `hasValue` decides between a figure and the text for missing data. `InPlaceOfTiles`
 * reuses the same list without a summary, to reserve the room that tiles would take.
 */
import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {MetricsPage} from '@/shared/shop/metricRecap';
import {AppText, type AppTextProps} from '@/ui/AppText';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Green, Radius, Red, Space} from '@/ui/tokens';

import {useMaxFontSizeMultiplier} from '../fontScale';
import type {MetricSummary} from './merchantPerformance';

export type Metric = {
  /**
   * Serves as the React key and as the end of the figure's `testID`, so tests depend on it.
   */
  id: string;
  title: string;
  /**
   * Undefined or null means not measured. Zero is a real figure.
   */
  value?: number | null;
  unit?: string;
  /**
   * Only an explicit `false` marks the target as missed.
   */
  isPass?: boolean | null;
  /** Name of the metric in tracking events. */
  category: string;
  /** The page of the screen "omxMetrics" that a press opens. */
  page: (typeof MetricsPage)[keyof typeof MetricsPage];
};

/**
 * Returns the same three metrics in the same order even without a summary; then just `value` and
 * `isPass` are undefined. Complaints are a count, so they have no unit: 2 shows as "2", whereas a
 * cancellation percentage of 2 shows as "2%".
 */
export const metricsOf = (summary?: MetricSummary | null): Metric[] => [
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

/**
 * Compares with undefined and null instead of testing for truth, since 0 cancellations must show
 * as a figure and not as missing data.
 */
export const hasValue = ({value}: Metric) => value !== undefined && value !== null;

type TilesProps = {metrics: Metric[]; onPress: (metric: Metric) => void};

/**
 * Passes the whole metric to `onPress`, because the owner needs both its `category` for tracking
 * and its `page` for navigation.
 */
export const Tiles = ({metrics, onPress}: TilesProps) => (
  <View style={styles.tiles}>
    {metrics.map(metric => (
      <Tile key={metric.id} metric={metric} onPress={() => onPress(metric)} />
    ))}
  </View>
);

/** Shows `children` over invisible tiles, so that the card is at least as high as with real ones. */
export const InPlaceOfTiles = ({children}: {children: ReactNode}) => (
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

/** Limits the text size, since three tiles share a row also on narrow phones. */
const TileText = (props: AppTextProps) => (
  <AppText maxFontSizeMultiplier={useMaxFontSizeMultiplier()} textAlign="center" {...props} />
);

/**
 * With a value of 5, the unit "%" and `isPass` false, the tile shows a red "5%" on a reddish
 * background. If `isPass` is true or absent, the figure is green. Without a value, a grey text
 * replaces the figure, and the background stays plain whatever `isPass` says.
 */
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

/**
 * Both layers in `place` are as wide as the row, and a row stretches its children by default, so
 * the taller layer sets the height of both.
 */
const styles = StyleSheet.create({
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
  // The negative margin moves the children back over the invisible tiles.
  over: {flexDirection: 'row', alignItems: 'center', gap: Space.S8, width: '100%', marginLeft: '-100%'},
});
