import {CUSTOMER_TYPE} from '@/base/constants/orders';

type Priced = {customerType?: string; totalPrice?: number | null; customerTotalPrice?: number | null};

/** Returns the price for the customer. It includes the delivery if the shop delivers the order itself. */
export const customerPrice = ({customerType, customerTotalPrice, totalPrice}: Priced) =>
  (customerType === CUSTOMER_TYPE.SELF_DELIVERY ? customerTotalPrice : undefined) ?? totalPrice;

type Delivered = {customerType?: string; selfDeliveryDriverFee?: number | null};

/** Returns the part of the price for a delivery by the shop. 0 for all other orders. */
export const ownDeliveryFee = ({customerType, selfDeliveryDriverFee}: Delivered) =>
  customerType === CUSTOMER_TYPE.SELF_DELIVERY ? (selfDeliveryDriverFee ?? 0) : 0;
