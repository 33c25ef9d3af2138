import {useEffect, useEffectEvent} from 'react';
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {useIsShowMetricRecap} from '@/shared/shop/metricRecap';
import {useAppSelector} from '@/store/hooks';
import {Badge} from '@/ui/Badge';
import {Gray, Green, Radius, Red, Space} from '@/ui/tokens';

import {trackImpressLoanButtonBadge} from '../homeTracker';
import {selectCanApplyForBankLoan} from './lenders';

/** A red dot on the marketplace pin. */
export const NewsDot = () => <View style={styles.dot} testID="marketplace-reddot" />;

/** A badge on the loan pin. Shows while the user can apply for a bank loan. */
export function RegisterBadge() {
  const isReady = useAppSelector(selectCanApplyForBankLoan);
  const trackFirst = useEffectEvent(() => {
    if (isReady) trackImpressLoanButtonBadge('readyForApply');
  });
  useEffect(() => trackFirst(), []);
  if (!isReady) return null;
  return (
    <Badge
      look="flagged"
      size="small"
      text={t('coLending.onboarding.detail.signUp')}
      textColor={Gray.white}
      backgroundColor={Red[600]}
      testID="register_badge"
    />
  );
}

/** A badge on the pin of the sales report. */
export const ReportRevampBadge = () => (
  <Badge size="small" text={t('common.new')} textColor={Gray.white} backgroundColor={Green[600]} />
);

/** A badge on the performance pin. Shows until the user has seen last week's results. */
export const RecapBadge = () =>
  useIsShowMetricRecap() && (
    <Badge look="flagged" size="small" text={t('metrics.recap')} textColor={Gray.white} backgroundColor={Red[600]} />
  );

const styles = StyleSheet.create({
  dot: {width: 8, height: 8, marginRight: Space.S12, borderRadius: Radius.R4, backgroundColor: Red[600]},
});
