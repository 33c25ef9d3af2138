/*
 * Renders up to two coloured boxes, one for the promotion's minimum price and one for the
 * coupon's. The texts arrive ready-made, and a missing or empty one leaves out its box, so without
 * both nothing shows.
 */
import {StyleSheet, View} from 'react-native';
import {AppText} from '@/ui/AppText';
import {Blue, Orange, Radius, Red, Space} from '@/ui/tokens';
import type {DiscountNotice} from '../operations/orderGates';

import {CouponCircle, PercentCircle} from '../pictures/DiscountCircles';

/**
 * `isCouponLost` turns the coupon's box, circle and text red, but doesn't affect the promotion.
 * It's false by default, as in the notice before an edit, where the coupon isn't lost yet.
 */
type Props = Pick<DiscountNotice, 'promotionPriceText' | 'couponPriceText'> & {
  /** The order costs less than the coupon asks for. */
  isCouponLost?: boolean;
};

/** Shows the minimum prices for the customer's discounts. */
export const DiscountMinimums = ({promotionPriceText, couponPriceText, isCouponLost = false}: Props) => (
  <>
    {promotionPriceText && (
      <View style={[styles.box, styles.promotion]}>
        <PercentCircle />
        <AppText style={styles.text} testID="promotionDiscount_minimum">
          {promotionPriceText}
        </AppText>
      </View>
    )}
    {couponPriceText && (
      <View style={[styles.box, isCouponLost ? styles.lost : styles.coupon]}>
        <CouponCircle color={isCouponLost ? Red[600] : undefined} />
        <AppText color={isCouponLost ? Red[600] : undefined} style={styles.text} testID="couponDiscount_minimum">
          {couponPriceText}
        </AppText>
      </View>
    )}
  </>
);

const styles = StyleSheet.create({
  box: {flexDirection: 'row', alignItems: 'center', gap: Space.S8, padding: Space.S12, borderRadius: Radius.R8},
  promotion: {backgroundColor: Orange[10]},
  coupon: {backgroundColor: Blue[10]},
  lost: {backgroundColor: Red[10]},
  text: {flex: 1},
});
