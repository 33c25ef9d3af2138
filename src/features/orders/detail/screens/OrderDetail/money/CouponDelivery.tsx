/*
 * Draws a row for each coupon on the delivery fee that counts as the restaurant's, with its
 * discount beside its name. The open order supplies the coupons, and orderDiscounts decides both
 * whether the business uses such coupons and which of them count. A press on a row's label
 * dispatches an alert with an explanation; the order itself isn't changed.
 */
import {StyleSheet, View} from 'react-native';
import {formatDiscount} from '@/features/orders/order/orderAmounts';
import {CouponCircle} from '@/features/orders/order/pictures/DiscountCircles';
import {t} from '@/i18n/i18n';
import {CouponCategory} from '@/shared/orders/orderKinds';
import {useAppDispatch} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Space} from '@/ui/tokens';
import {useOpenOrder} from '../../../useOpenOrder';
import {MoneyRow} from './MoneyRow';
import {getLocalName, getRestaurantCoupons, useDeliveryFeeCouponEnabled} from './orderDiscounts';

/**
 * The coupons for the delivery fee that the restaurant pays. They are a separate expense, which the order's total
 * doesn't contain.
 */
export function CouponDelivery() {
  const dispatch = useAppDispatch();
  const order = useOpenOrder();
  const isEnabled = useDeliveryFeeCouponEnabled();
  // Coupons that aren't applied, have no subsidy from the restaurant or have a discount of 0 are
  // already dropped here, so an order may have coupons and still get an empty list.
  const coupons = getRestaurantCoupons(order, CouponCategory.Delivery);
  // This check has to stay below the hooks: React needs the same hooks in the same order on every
  // render, also when nothing is drawn.
  if (!isEnabled || coupons.length === 0) return null;

  const showExplanation = () =>
    dispatch(
      actionsAlert.setCustomAlert(t('order.couponDeliveryPopup.title'), t('order.couponDeliveryPopup.description')),
    );
  // The index keeps the keys distinct if two coupons share a code.
  return (
    <View style={styles.block}>
      {coupons.map(({code, title, discountAmount}, index) => (
        <MoneyRow
          key={`${index} ${code}`}
          label={
            <TouchableOpacity onPress={showExplanation} hitSlop={8} style={styles.label}>
              <CouponCircle size={18} />
              <AppText fontSize="S16" color={Gray[700]} style={styles.name} testID="deliveryCoupon">
                {getLocalName(title)}
              </AppText>
              <Icon name="InfoCircle" width={18} height={18} />
            </TouchableOpacity>
          }
          value={formatDiscount(discountAmount)}
          testID="couponDelivery_value"
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  block: {paddingVertical: Space.S8},
  label: {flexDirection: 'row', alignItems: 'center', gap: Space.S4},
  name: {flexShrink: 1},
});
