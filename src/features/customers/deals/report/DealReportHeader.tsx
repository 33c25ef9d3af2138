/*
 * Shows two cards from one record in the store, `dealStatistic`: the redeemed coupons with their
 * revenue, and the counts for the other states. Neither card loads anything. Both follow
 * `isFetching`, which puts a spinner in the top row and blocks presses. A press is tracked first,
 * then the figures already in the store go to the next page as route parameters, so that page
 * needs no request of its own.
 */
import type {ReactNode} from 'react';
import {ActivityIndicator, StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {t} from '@/i18n/i18n';
import {formatAmount} from '@/i18n/numbers';
import {useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {RightArrow} from '@/ui/RightArrow';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Frame, Gray, Green, Orange, Space} from '@/ui/tokens';
import {formatCouponCount, missingFigure} from '../figures';

const track = (ec: string) => customTrackEvent({ec, ea: EVENT_ACTION.click, el: 'deal'});
const redemptionDetailTrack = () => track('redemptionDetailButton');
const otherDetailTrack = () => track('otherDetailButton');

/**
 * The caller's children are evaluated even while the spinner shows, though they aren't rendered.
 * Expressions in them must therefore cope with figures that haven't arrived.
 */
const LoadingWrapper = ({isLoading, children}: {isLoading: boolean; children: ReactNode}) =>
  isLoading ? <ActivityIndicator color={Orange[600]} size="small" /> : children;

/** The totals of the report. A press on a card opens a page with the figures of each deal. */
export const DealReportHeader = () => (
  <View style={styles.header}>
    <TotalDeal />
    <DealSummary />
  </View>
);

/** The card of the redeemed coupons: their number and revenue. */
function TotalDeal() {
  const {value, isFetching} = useAppSelector(state => state.deal.dealStatistic);
  // May be null or undefined. The card then shows `missingFigure` in place of the revenue, and the
  // page it opens shows that there are no results.
  const {redemption} = value;
  const openDetails = () => {
    redemptionDetailTrack();
    navigate('allRedemptionPage', {redemption});
  };
  // Disabled during a load, so that a press can't hand over figures that are about to be replaced.
  return (
    <TouchableOpacity disabled={isFetching} onPress={openDetails} style={styles.card} testID="dealReport_redeemed">
      <View style={styles.row}>
        <AppText fontSize="S16" fontWeight="Bold" numberOfLines={1} style={styles.title}>
          {t('deal.report.redeemedTitle')}
        </AppText>
        <LoadingWrapper isLoading={isFetching}>
          <View style={styles.end}>
            <AppText>
              {`${formatCouponCount(redemption?.numberOfCoupons)} | `}
              <AppText color={Green[600]} fontWeight="Bold">
                {redemption ? `฿${formatAmount(redemption.revenue)}` : missingFigure}
              </AppText>
            </AppText>
            <RightArrow />
          </View>
        </LoadingWrapper>
      </View>
    </TouchableOpacity>
  );
}

/** The card of the purchased, canceled and expired coupons: their numbers. */
function DealSummary() {
  const {value, isFetching} = useAppSelector(state => state.deal.dealStatistic);
  // Hands over the whole record, and the page picks its three groups from it.
  const openDetails = () => {
    otherDetailTrack();
    navigate('dealDetailPage', {dealStatistic: value});
  };
  // A missing group keeps its row, since just its count is read, with `?.`. The text is also the
  // React key of the row, so the three translations must differ.
  const rows = [
    {text: t('deal.report.filter.purchased'), group: value.paid},
    {text: t('deal.report.filter.canceled'), group: value.cancel},
    {text: t('deal.report.filter.expired'), group: value.expire},
  ];
  // The spinner replaces the link in the top row alone. The rows of counts stay in place during a
  // load, so the card keeps its height.
  return (
    <TouchableOpacity disabled={isFetching} onPress={openDetails} style={styles.card} testID="dealReport_others">
      <View style={styles.row}>
        <AppText color={Gray[550]} fontWeight="Bold">
          {t('deal.report.otherStatus')}
        </AppText>
        <LoadingWrapper isLoading={isFetching}>
          <View style={styles.end}>
            <AppText>{t('deal.report.seeAll')}</AppText>
            <RightArrow />
          </View>
        </LoadingWrapper>
      </View>
      {rows.map(({text, group}) => (
        <View key={text} style={styles.row}>
          <AppText fontWeight="Bold">{text}</AppText>
          <AppText>{formatCouponCount(group?.numberOfCoupons)}</AppText>
        </View>
      ))}
    </TouchableOpacity>
  );
}

/**
 * `title` may shrink, so a long title is cut to its one line and leaves room for the figures
 * beside it.
 */
const styles = StyleSheet.create({
  header: {gap: Space.S12, padding: Space.S16},
  card: {...Frame, gap: Space.S8, padding: Space.S16, backgroundColor: Gray.white},
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: Space.S12},
  title: {flexShrink: 1},
  end: {flexDirection: 'row', alignItems: 'center', gap: Space.S8},
});
