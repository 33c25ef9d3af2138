import {CUSTOMER_TYPE, ORDER_STATUS} from '@/base/constants/orders';
import type {OrderDetail} from '@/shared/orders/orderRecord';

/** An accepted delivery: a driver may be on the way. */
export const getIsInProgressDeliveryCancel = ({orderStatus, customerType}: OrderDetail) =>
  orderStatus === ORDER_STATUS.IN_PROGRESS && customerType === CUSTOMER_TYPE.DELIVERY;

/** The state pays a part. */
export const hasHalfHalfSubsidy = ({options}: OrderDetail) => Boolean(options?.halfHalfEnabled);

export const hasAutoAccept = ({options}: OrderDetail) => Boolean(options?.autoAcceptType);

/** For orders that went on to a call with the customer. */
export const isInProgressWithoutHalfHalf = (order: OrderDetail) =>
  order.orderStatus === ORDER_STATUS.IN_PROGRESS && !hasHalfHalfSubsidy(order);

/** Whether the shop's time limit and weekly number of cancellations are for this order. */
export const hasCancelLimits = (order: OrderDetail) =>
  getIsInProgressDeliveryCancel(order) && !hasHalfHalfSubsidy(order);
