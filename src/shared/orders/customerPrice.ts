import {CUSTOMER_TYPE} from '@/base/constants/orders';

type Priced = {customerType?: string; totalPrice?: number | null; customerTotalPrice?: number | null};

/** What the customer pays; with a driver of the shop's own, the delivery too. */
export const customerPrice = ({customerType, customerTotalPrice, totalPrice}: Priced) =>
  (customerType === CUSTOMER_TYPE.SELF_DELIVERY ? customerTotalPrice : undefined) ?? totalPrice;

type Delivered = {customerType?: string; selfDeliveryDriverFee?: number | null};

/** What of it is for the delivery: nothing where somebody else delivers. */
export const ownDeliveryFee = ({customerType, selfDeliveryDriverFee}: Delivered) =>
  customerType === CUSTOMER_TYPE.SELF_DELIVERY ? (selfDeliveryDriverFee ?? 0) : 0;
