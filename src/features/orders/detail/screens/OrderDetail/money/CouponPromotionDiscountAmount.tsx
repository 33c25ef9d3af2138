/*
 * Draws a heading row with the order's restaurantDiscount and, while it is open, detail rows for
 * the promotion and the food coupons. The heading's amount is read from the order, not added up
 * from the rows below it. Where the coupons come from depends on the flag for delivery-fee
 * coupons: the list `coupons`, or the single older coupon. Both sources are brought into one
 * shape, so that the rows are drawn in the same way.
 */
import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

import {useToggle} from '@/base/useToggle';
import {formatDiscount} from '@/features/orders/order/orderAmounts';
import {CouponCircle, PercentCircle} from '@/features/orders/order/pictures/DiscountCircles';
import {t} from '@/i18n/i18n';
import {CouponCategory} from '@/shared/orders/orderKinds';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Space} from '@/ui/tokens';
import {useOpenOrder} from '../../../useOpenOrder';
import {MoneyRow} from './MoneyRow';
import {
  getLocalName,
  getRestaurantCoupons,
  getRestaurantPromotion,
  useDeliveryFeeCouponEnabled,
} from './orderDiscounts';

/** The discounts that the restaurant pays. A press lists its coupons and promotion. */
export function CouponPromotionDiscountAmount() {
  const order = useOpenOrder();
  const [isOpen, toggle] = useToggle();
  // One sign of a discount is enough: an entry in the list, the flag of the older single coupon,
  // or an applied promotion.
  const hasDiscount = order.coupons.length > 0 || order.couponApplied || order.isPromotionApplied;
  // Hides the block if the restaurant's share is missing, 0 or negative, for example when the
  // order has coupons but others pay for them. The hooks above must run before this return.
  if (!hasDiscount || !order.restaurantDiscount || order.restaurantDiscount <= 0) return null;

  // Undefined if the promotion isn't applied or the restaurant has no part in paying it. The
  // opened list then has only coupons.
  const promotion = getRestaurantPromotion(order);
  const label = (
    <TouchableOpacity aria-expanded={isOpen} onPress={toggle} hitSlop={8} style={styles.label}>
      <AppText fontSize="S16" color={Gray[700]} testID="allDiscount">
        {t('order.allDiscount')}
      </AppText>
      <Icon name={isOpen ? 'UpArrow' : 'DownArrow'} width={16} height={16} />
    </TouchableOpacity>
  );
  return (
    <>
      <MoneyRow label={label} value={formatDiscount(order.restaurantDiscount)} testID="allDiscount_value" />
      {isOpen && (
        <>
          {promotion && (
            <Discount
              icon={<PercentCircle size={16} />}
              name={getLocalName(promotion.displayTitle)}
              amount={order.restaurantPromotionDiscount}
              testID="orderDiscount_value"
            />
          )}
          <CouponAmount />
        </>
      )}
    </>
  );
}

/**
 * Returns the restaurant's coupons for food. Without coupons for the delivery fee, coupons have no categories. The
 * order then has a single coupon, in the older field `coupon`.
 */
function getFoodCoupons(order: OrderDetail, isDeliveryFeeCouponEnabled: boolean) {
  // Asks for the category Goods, so coupons for the delivery fee don't show up among these rows;
  // CouponDelivery draws those.
  if (isDeliveryFeeCouponEnabled) return getRestaurantCoupons(order, CouponCategory.Goods);
  const {coupon, couponApplied, couponDiscount} = order;
  // The older coupon has its amount in a separate field of the order, so it is copied with that
  // amount as discountAmount. A couponDiscount of 20 gives a list with one coupon of 20; a
  // couponDiscount of 0 gives an empty list.
  return coupon && couponApplied && couponDiscount !== 0 ? [{...coupon, discountAmount: couponDiscount}] : [];
}

/** A row for each food coupon. */
function CouponAmount() {
  // Mounted only while the list is open. It reads the order and the flag itself, so it needs no
  // props.
  const coupons = getFoodCoupons(useOpenOrder(), useDeliveryFeeCouponEnabled());
  return coupons.map(({code, title, firstTimePlaceIdOrder: isForNewCustomers, discountAmount}, index) => (
    <Discount
      key={`${index} ${code}`}
      icon={<CouponCircle size={18} />}
      name={t(isForNewCustomers ? 'order.firstTimeDiscountCoupon' : 'order.discountCoupon', {
        value: getLocalName(title),
      })}
      amount={discountAmount}
      testID="couponDiscount_value"
    />
  ));
}

/**
 * The amount may be null or absent; it goes to formatDiscount unchanged.
 */
type DiscountProps = {icon: ReactNode; name: string; amount?: number | null; testID: string};

const Discount = ({icon, name, amount, testID}: DiscountProps) => {
  const label = (
    <View style={styles.label}>
      {icon}
      <AppText color={Gray[550]} style={styles.name}>
        {name}
      </AppText>
    </View>
  );
  return <MoneyRow isDetail label={label} value={formatDiscount(amount)} testID={testID} />;
};

const styles = StyleSheet.create({
  label: {flexDirection: 'row', alignItems: 'center', gap: Space.S4},
  name: {flexShrink: 1},
});
