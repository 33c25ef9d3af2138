/*
 * Draws the penalty row on the home page, with a retry line above it. The two parts decide
 * separately: the retry line depends on requests that failed without data, and the row on a found
 * penalty. So both can show at once, for example when the penalty has loaded but the warnings have
 * not.
 */
import {StyleSheet} from 'react-native';

import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {MetricsPage} from '@/shared/shop/metricRecap';
import {AppText} from '@/ui/AppText';
import {Box} from '@/ui/Box';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {TryAgainLine} from '@/ui/TryAgainLine';
import {Gray, Radius, Red, Space} from '@/ui/tokens';

import {useRefetchOnFocus} from '../useRefetchOnFocus';
import {dateRangeFormat} from './dateRangeFormat';
import {trackMetricPress} from './metricTracking';
import {useCanceledOrderPenalty, useMetricPenaltyTrackingData, usePenaltyRetry} from './penalties';

/**
 * Shows the period in which fewer customers see the shop, as a penalty for its cancellations. Shows a retry button if
 * the penalties or warnings couldn't be loaded.
 */
export function VisibilityDeboostPenaltyStatus() {
  const retry = usePenaltyRetry();
  return (
    <>
      {retry && <TryAgainLine onPress={retry} />}
      <PenaltyPeriod />
    </>
  );
}

function PenaltyPeriod() {
  const {currentData: penalty, isUninitialized, refetch} = useCanceledOrderPenalty();
  const trackingData = useMetricPenaltyTrackingData();
  // RTK Query throws if `refetch` is called on a query that hasn't started, which is the case as
  // long as the id of the user or the shop is missing. `isUninitialized` ends the callback before
  // that. `unwrap` turns a failed reload into a rejected promise.
  useRefetchOnFocus(async () => isUninitialized || refetch().unwrap());
  // Has to stay below the hooks, since React needs the same hooks in each render.
  if (!penalty) return null;

  const open = () => {
    trackMetricPress('penaltyDetailSection', trackingData);
    navigate('omxMetrics', {page: MetricsPage.Penalty});
  };
  return (
    <TouchableOpacity onPress={open} style={styles.row} testID="manageBranch_reduceVisibility">
      <Icon name="ViewsDecrease" width={18} height={18} color={Red[600]} />
      <Box direction="row" wrap="wrap" flex={1} style={styles.texts}>
        <AppText>{t('metrics.penalty.visibilityDeboost')}</AppText>
        <AppText>{dateRangeFormat(penalty.penaltyStartTime, penalty.penaltyEndTime)}</AppText>
      </Box>
      <Icon name="RightArrow" width={14} height={14} color={Gray[550]} />
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S8,
    padding: Space.S8,
    borderRadius: Radius.R8,
    backgroundColor: Gray[25],
  },
  texts: {columnGap: Space.S8},
});
