/*
 * Shows the revenue of the chosen range and opens the sales report for the same days and branch.
 * The figures and their failure flag are read from the store under the first day, which gives
 * three views: blank lines, the amounts, or a line to try again. The report doesn't use these
 * figures. It gets its own address, built from the configured one when staff press the button, so
 * it can be opened even if the revenue failed to load.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {buildUrlWithParams} from '@/base/url';
import {currentLocale, t} from '@/i18n/i18n';
import {formatAmount, formatBaht} from '@/i18n/numbers';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {ModalBottomSheet} from '@/ui/ModalBottomSheet';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {TryAgainLine} from '@/ui/TryAgainLine';
import {Gray, Green, Orange, Space} from '@/ui/tokens';
import {selectable} from '../../components/selectable';
import {toServerDay} from '../../days';
import {historyBranch, reloadStatistics} from '../../reloadHistory';

/**
 * The ends of translation keys under `order_history.summaryInfoModal`, in the order in which the
 * sheet shows them. A new topic needs a text with the same key.
 */
const topics = ['topic1', 'topic2', 'topic3'] as const;

/** Explains what the total includes. */
const SummaryInformationBottomSheet = ({visible, onDismiss}: {visible: boolean; onDismiss: () => void}) => (
  <ModalBottomSheet visible={visible} title={t('order_history.sum')} onDismiss={onDismiss} testID="orderHistory_about">
    <View style={styles.about}>
      <AppText fontSize="S16">{t('order_history.summaryInfoModal.title')}</AppText>
      {topics.map(topic => (
        <AppText key={topic} fontSize="S16">{`•  ${t(`order_history.summaryInfoModal.${topic}`)}`}</AppText>
      ))}
    </View>
  </ModalBottomSheet>
);

/** The revenue of the chosen days. Blank lines keep the space until it is loaded. */
export function StatisticHeader() {
  const dispatch = useAppDispatch();
  const [isExplanationOpen, setIsExplanationOpen] = useState(false);
  const {startDate, endDate} = useAppSelector(state => state.dateRange);
  // The report identifies the branch by its public id, not by the `id` that the rest of the screen
  // uses.
  const publicId = useAppSelector(state => historyBranch(state).publicId);
  const reportUrl = useAppSelector(({config}) => config.value?.omxConfig?.omxManagerSaleReport) ?? '';
  const firstDay = toServerDay(startDate);
  // Undefined until the figures for this first day are in the store.
  const statistics = useAppSelector(state => state.orderHistory.value.statistics[firstDay]);
  // A failure only counts while there are no figures. If a reload fails after an earlier success,
  // the old amounts stay visible instead of the line to try again.
  const hasFailed = useAppSelector(state => state.orderHistory.haveStatisticsFailed[firstDay]) && !statistics;

  const openReport = () => {
    customTrackEvent({
      ec: 'onPressOpenSummary',
      ea: EVENT_ACTION.click,
      el: 'seeSummaryButton',
      cd: 'orderHistory',
    });
    // Without a public id the list is empty, rather than holding one undefined entry.
    const businessIds = publicId ? [publicId] : [];
    // Both days use the server format, whatever the language of the app. The range from 1 to 7
    // March 2024 gives `2024-03-01` and `2024-03-07`.
    const reportParams = {startDate: firstDay, endDate: toServerDay(endDate), businessIds};
    // The branch ids go along twice, in the address and as a param of the screen. The locale is
    // read on each press, so it is the current one.
    navigate('saleReport', {url: buildUrlWithParams(reportUrl, reportParams, currentLocale()), businessIds});
  };
  return (
    <View>
      <TouchableOpacity onPress={() => setIsExplanationOpen(true)} testID="orderHistory_total">
        <View style={styles.title}>
          <AppText fontSize="S16">{t('order_history.sum')}</AppText>
          <Icon name="InfoCircle" width={18} height={18} color={Gray[500]} />
        </View>
        {!hasFailed && (
          <View style={selectable}>
            <AppText fontWeight="Bold" fontSize="S24" color={Green[600]} testID="orderHistory_revenue">
              {statistics ? formatBaht(statistics.revenue) : ' '}
            </AppText>
          </View>
        )}
      </TouchableOpacity>
      {hasFailed ? (
        <TryAgainLine onPress={() => dispatch(reloadStatistics())} />
      ) : (
        <AppText color={Gray[550]}>
          {statistics
            ? t('order_history.totalRevenue', {
                cash: formatAmount(statistics.cashRevenue),
                epayment: formatAmount(statistics.epaymentRevenue),
              })
            : ' '}
        </AppText>
      )}
      <AppButton
        look="brand"
        mode="secondary"
        size="medium"
        startIcon={<Icon name="BarChart" width={18} height={18} color={Orange[600]} />}
        endIcon={<Icon name="RightArrow" width={16} height={16} color={Orange[600]} />}
        text={t('order_history.salesSummary')}
        onPress={openReport}
        style={styles.report}
        testID="orderHistory_salesSummary"
      />
      <SummaryInformationBottomSheet visible={isExplanationOpen} onDismiss={() => setIsExplanationOpen(false)} />
    </View>
  );
}

const styles = StyleSheet.create({
  title: {flexDirection: 'row', alignItems: 'center', gap: Space.S4},
  report: {marginTop: Space.S8},
  about: {gap: Space.S8, paddingTop: Space.S16},
});
