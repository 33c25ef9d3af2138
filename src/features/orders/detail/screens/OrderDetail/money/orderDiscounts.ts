import {useFeatureFlagEnabled} from '@/config/flags';
import {useOrderRestaurant} from '@/features/orders/order/useOrderRestaurant';
import {currentLocale} from '@/i18n/i18n';
import {type CouponCategory, DiscountPromotionType, SourceOfFund} from '@/shared/orders/orderKinds';
import type {OrderDetail} from '@/shared/orders/orderRecord';

type Coupon = OrderDetail['coupons'][number];
type Names = {th?: string | null; en?: string | null} | null | undefined;

export const getLocalName = (names: Names) => names?.[currentLocale()] ?? '';

const isPaidByRestaurant = ({subsidies}: {subsidies?: {type?: string | null}[] | null}) =>
  Boolean(subsidies?.some(({type}) => type === SourceOfFund.RESTAURANT));

/** Returns the applied coupons of this category that the restaurant pays. */
export const getRestaurantCoupons = (
  {coupons}: OrderDetail,
  category: (typeof CouponCategory)[keyof typeof CouponCategory],
): Coupon[] =>
  coupons.filter(
    coupon => coupon.applied && coupon.category === category && coupon.discountAmount && isPaidByRestaurant(coupon),
  );

/** Returns the discount for a minimum purchase if the restaurant pays it. Only the order's first discount counts. */
export function getRestaurantPromotion({isPromotionApplied, minimumPurchasePromotions}: OrderDetail) {
  const promotion = minimumPurchasePromotions.find(({type}) => Object.hasOwn(DiscountPromotionType, type ?? ''));
  return isPromotionApplied && promotion && isPaidByRestaurant(promotion) ? promotion : undefined;
}

/** True if this business can have coupons for the delivery fee. Its coupons then have a category: food or delivery. */
export function useDeliveryFeeCouponEnabled(): boolean {
  const restaurant = useOrderRestaurant();
  const isEnabled = useFeatureFlagEnabled('dpq.omx-app.omx-delivery-fee-coupon.allowed-version');
  const isEnabledForPos = useFeatureFlagEnabled('dpq.omx-app.pos-delivery-fee-coupon.allowed-version');
  return restaurant?.posEnabled || restaurant?.mxEnabled ? isEnabledForPos : isEnabled;
}
