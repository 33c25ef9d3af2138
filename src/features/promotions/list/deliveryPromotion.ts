import type {RoamlyPromotion} from '@/shared/promotions/state/promotion';

/** Returns the props of `Prices` for a delivery promotion. */
export const deliveryPromotionPrices = ({delivery, selfPickup}: RoamlyPromotion) => ({
  deliveryDiscountAmount: delivery?.unitPrice,
  deliveryOriginalPrice: delivery?.fullPrice,
  selfPickup: {...selfPickup, discountPrice: selfPickup?.unitPrice},
});

/** Returns the period in milliseconds. The record has seconds. */
export const deliveryPromotionPeriod = ({startDate, endDate}: RoamlyPromotion) => ({
  startDate: startDate && startDate * 1000,
  endDate: endDate && endDate * 1000,
});
