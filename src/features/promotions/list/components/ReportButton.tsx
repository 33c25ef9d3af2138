/*
 * Offers the way from the promotion list to the sales report, for the kinds of promotion that have
 * one. The flag for the new report decides nearly everything: which kinds qualify, which page
 * opens, whether a period is set first, and whether the button is a small chip or a flat button
 * with a hint. Both buttons call the same `open`, so they are tracked alike.
 */
import {StyleSheet, View} from 'react-native';

import {REPORT_DATE} from '@/base/constants/dates';
import {navigate} from '@/base/navigate';
import {useReportRevampEnabled} from '@/config/flags';
import {t} from '@/i18n/i18n';
import {FilterPromotionType, PromotionType} from '@/shared/promotions/kinds';
import {actionsReports} from '@/shared/reports/operations/reports';
import {Hint} from '@/shared/tutorials/Hint';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Radius, Space} from '@/ui/tokens';

import {BUNDLE_PROMO_EVENT_LABEL} from '../bundleSuggestionTracker';
import {trackPromotionReportPress} from '../promotionTracker';
import {lastDays} from '../reportRevamp';

/**
 * `report` has no effect while the old report is in use, as that one opens at `menuItem`.
 * `isFromSuggestion` also adds the bundle label to the tracking event.
 */
type Props = {
  /** The page that opens in the new report. */
  report?: string;
  /** True if staff came from a suggested bundle. A hint then points to the button. */
  isFromSuggestion?: boolean;
  /** Sends an additional tracking event. */
  tracking?: () => void;
};

/** Opens the report about the sales by promotions. */
export function ReportButton({report = 'promotion', isFromSuggestion = false, tracking}: Props) {
  const dispatch = useAppDispatch();
  const isReportNew = useReportRevampEnabled();
  const kind = useAppSelector(({promotion}) => promotion.ui.type);
  // Order discounts only have a report in the new version, delivery promotions in both.
  const hasReport =
    FilterPromotionType.includes(kind) || (isReportNew && kind === PromotionType.MINIMUM_PURCHASE_PROMOTION);
  // Has to stay below the hooks, since React needs the same hooks in every render.
  if (!hasReport) return null;

  const open = () => {
    trackPromotionReportPress(isFromSuggestion ? BUNDLE_PROMO_EVENT_LABEL : undefined);
    if (isReportNew) {
      // The new report starts with the last 30 days. The custom dates get the same range, so they
      // agree with the preset. This is dispatched before the navigation, so that the report
      // doesn't open with the earlier period.
      const {startDate, endDate} = lastDays(30);
      const range = {startDate, endDate, customStartDate: startDate, customEndDate: endDate};
      dispatch(actionsReports.setDate({type: REPORT_DATE.last30, ...range}));
    }
    // Comes in addition to the event above, not instead of it.
    tracking?.();
    navigate('omxReport', {report: isReportNew ? report : 'menuItem'});
  };

  if (isReportNew) {
    return (
      <TouchableOpacity hitSlop={10} onPress={open} style={styles.chip} testID="promotion_report">
        <Icon name="Report" width={16} height={16} color={Gray[700]} />
        <AppText fontSize="S12">{t('promotionList.promotionReport')}</AppText>
      </TouchableOpacity>
    );
  }
  // Only the old button has the hint, so staff who come from a suggestion don't get it with the
  // new report.
  return (
    <View>
      <Hint
        name="promotionReportHint"
        isDue={isFromSuggestion}
        title={t('promotionList.reportTooltips')}
        triangle="bottom"
        containerStyles={styles.hint}
      />
      <AppButton
        mode="flat"
        onPress={open}
        startIcon={<Icon name="Report" color={Gray[700]} />}
        text={t('promotionList.report')}
        testID="promotion_report"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S4,
    paddingHorizontal: Space.S8,
    paddingVertical: Space.S4,
    borderRadius: Radius.R16,
    backgroundColor: Gray[50],
  },
  hint: {alignSelf: 'center'},
});
