import {CUSTOMER_TYPE, ORDER_STATUS} from '@/base/constants/orders';
import type {OrderDetail} from '@/shared/orders/orderRecord';

/** True for an accepted delivery, whose rider may be on the way. */
export const getIsInProgressDeliveryCancel = ({orderStatus, customerType}: OrderDetail) =>
  orderStatus === ORDER_STATUS.IN_PROGRESS && customerType === CUSTOMER_TYPE.DELIVERY;

/** True if the government pays a part of the order. */
export const hasHalfHalfSubsidy = ({options}: OrderDetail) => Boolean(options?.halfHalfEnabled);

export const hasAutoAccept = ({options}: OrderDetail) => Boolean(options?.autoAcceptType);

/** True for an accepted order of any customer type, unless the government pays a part of it. */
export const isInProgressWithoutSubsidy = (order: OrderDetail) =>
  order.orderStatus === ORDER_STATUS.IN_PROGRESS && !hasHalfHalfSubsidy(order);

/** True if the shop's time limit and weekly quota for cancellations apply to this order. */
export const hasCancelLimits = (order: OrderDetail) =>
  getIsInProgressDeliveryCancel(order) && !hasHalfHalfSubsidy(order);
