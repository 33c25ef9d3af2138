/*
 * Draws the price part of the receipt from top to bottom: the deal with its price, the deductions
 * and, once the coupon can't be redeemed any more, the revenue. The revenue is read from the
 * coupon, not worked out from the lines above it, so a change to the deductions doesn't change the
 * total.
 */
import {StyleSheet, View} from 'react-native';

import {dealState} from '@/base/constants/promotions';
import {colors} from '@/base/constants/styles';
import {t} from '@/i18n/i18n';
import {formatAmount} from '@/i18n/numbers';
import {AppText} from '@/ui/AppText';
import {Path, Svg} from '@/ui/svg';
import {Gray, Space} from '@/ui/tokens';
import {deductionsOf} from '../../figures';
import type {DealCoupon} from '../../state/deal';

/** The coupon's price, what the platform keeps of it, and the shop's revenue. */
export function Prices({coupon}: {coupon: DealCoupon}) {
  const {dealTitle, orderState, price, revenue} = coupon;
  // Any state other than `PAID` shows the total, a missing one included. It has the accent colour
  // for a redeemed coupon and the default text colour for the rest, such as canceled or expired
  // ones.
  const canStillRedeem = orderState === dealState.PAID;
  const deductions = deductionsOf(coupon, 'deal.orderDealDetail');
  // The block of deductions is left out when there are none, or its padding and bottom line would
  // remain as an empty stripe. The amounts come as positive numbers and are negated for display:
  // 30 goes to `formatAmount` as -30.
  return (
    <View style={styles.prices}>
      <View style={styles.heading}>
        <Bag />
        <AppText fontSize="S20" fontWeight="Bold" role="heading">
          {t('deal.title')}
        </AppText>
      </View>
      <AppText fontWeight="Bold">{t('deal.orderDealDetail.list')}</AppText>
      <View style={[styles.row, styles.ruled]}>
        <AppText color={Gray[550]}>{t('deal.orderDealDetail.dealList')}</AppText>
        <AppText color={Gray[550]}>{t('deal.orderDealDetail.total')}</AppText>
      </View>
      <View style={[styles.row, styles.ruled]}>
        <AppText style={styles.label}>{dealTitle}</AppText>
        <AppText>{formatAmount(price)}</AppText>
      </View>
      {deductions.length > 0 && (
        <View style={[styles.deductions, styles.ruled]}>
          {deductions.map(({label, amount}) => (
            <View key={label} style={styles.row}>
              <AppText color={Gray[550]} style={styles.label}>
                {label}
              </AppText>
              <AppText color={Gray[550]}>{formatAmount(-amount)}</AppText>
            </View>
          ))}
        </View>
      )}
      {!canStillRedeem && (
        <>
          <View style={styles.row}>
            <AppText color={Gray[550]} fontSize="S18" fontWeight="Bold">
              {t('deal.orderDealDetail.totalPrice')}
            </AppText>
            <AppText
              color={orderState === dealState.REDEMPTION ? colors.accent : undefined}
              fontSize="S18"
              fontWeight="Bold"
              testID="orderDealDetail_total"
            >
              {formatAmount(revenue)}
            </AppText>
          </View>
          <View style={styles.doubleRule} />
        </>
      )}
    </View>
  );
}

/**
 * The first part of the path is the body, 13 wide at the top and 15 at the bottom. The second is
 * the handle, a half circle of radius 3 from x = 9 to x = 15.
 */
const Bag = () => (
  <Svg width={24} height={24} viewBox="0 0 24 24" fill="none">
    <Path
      d="M5.5 8h13l1 12.5h-15zM9 10.5V7a3 3 0 0 1 6 0v3.5"
      stroke={Gray[700]}
      strokeWidth={1.5}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </Svg>
);

/**
 * `ruled` is combined with `row` or `deductions` to draw a line below them. `doubleRule` is an
 * empty view 4 high: its two borders take 1 each and leave a gap of 2, which gives the double line
 * below the total.
 */
const styles = StyleSheet.create({
  prices: {gap: Space.S8, padding: Space.S16},
  heading: {flexDirection: 'row', alignItems: 'center', gap: Space.S8},
  row: {flexDirection: 'row', justifyContent: 'space-between', gap: Space.S12},
  label: {flexShrink: 1},
  deductions: {gap: Space.S4},
  ruled: {paddingBottom: Space.S8, borderBottomWidth: 1, borderBottomColor: Gray[100]},
  doubleRule: {height: 4, borderTopWidth: 1, borderBottomWidth: 1, borderColor: Gray[150]},
});
