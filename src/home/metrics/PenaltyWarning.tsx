/*
 * Shows a pressable warning about cancellations and, on a press, the sheet that explains the
 * penalty. The owner may mount it in two places, and the flag lets one of them draw it. The press
 * is tracked with the penalty data before the sheet opens.
 */
import {useState} from 'react';
import {StyleSheet} from 'react-native';

import {useFeatureFlagEnabled} from '@/config/flags';
import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Red, Space} from '@/ui/tokens';

import {trackMetricPress} from './metricTracking';
import {PenaltyInfoBottomSheet} from './PenaltyInfoBottomSheet';
import {useIsCancellationMetricPenaltyWarning, useMetricPenaltyTrackingData} from './penalties';

/**
 * Warns that the shop may get a penalty. A feature flag chooses the place: in the card with this week's performance
 * (`isInCard`), or below the card.
 */
export function PenaltyWarning({isInCard = false}) {
  const isWarned = useIsCancellationMetricPenaltyWarning();
  const belongsInCard = useFeatureFlagEnabled('dpq.omx-app.fix-penalty-warning-position.allowed-version');
  // With the flag on, only the instance with `isInCard` shows; with it off, only the one without.
  // Comparing the two values thus prevents a double warning when both are mounted.
  return isWarned && belongsInCard === isInCard && <Warning />;
}

/**
 * Separate from `PenaltyWarning`, so that its state exists only while the warning shows. If the
 * warning goes away, an open explanation goes with it.
 */
function Warning() {
  const [isExplained, setExplained] = useState(false);
  const trackingData = useMetricPenaltyTrackingData();

  const explain = () => {
    trackMetricPress('penaltyInfoButton', trackingData);
    setExplained(true);
  };
  return (
    <>
      <TouchableOpacity
        hitSlop={10}
        onPress={explain}
        style={styles.row}
        testID="manageBranch_performanceDetail_penaltyWarning"
      >
        <Icon name="WarningCircleOutlined" width={16} height={16} color={Red[600]} />
        <AppText style={styles.text}>{t('metrics.merchantPerformance.warning')}</AppText>
      </TouchableOpacity>
      <PenaltyInfoBottomSheet visible={isExplained} onClose={() => setExplained(false)} />
    </>
  );
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S4},
  text: {flex: 1},
});
