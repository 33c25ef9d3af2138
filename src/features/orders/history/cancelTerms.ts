import {CUSTOMER_TYPE, ORDER_STATUS} from '@/base/constants/orders';
import {getLimits} from '@/features/orders/detail/operations/closedShop';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {getShortOrderNumber} from '@/shared/orders/shortOrderNumber';
import type {Business} from '@/store/business';
import {businessSelectors} from '@/store/businessSelectors';
import type {RootState} from '@/store/types';

/** An accepted delivery: a driver may be on the way. */
export const getIsInProgressDeliveryCancel = ({orderStatus, customerType}: OrderDetail) =>
  orderStatus === ORDER_STATUS.IN_PROGRESS && customerType === CUSTOMER_TYPE.DELIVERY;

/** The state pays a part. */
export const isHalfHalf = ({options}: OrderDetail) => Boolean(options?.halfHalfEnabled);

export const isAutoAccepted = ({options}: OrderDetail) => Boolean(options?.autoAcceptType);

/** For orders that went on to a call with the customer. */
export const isAcceptedAlone = (order: OrderDetail) =>
  order.orderStatus === ORDER_STATUS.IN_PROGRESS && !isHalfHalf(order);

/** Whether the shop's time limit and weekly number of cancellations are for this order. */
export const isLimited = (order: OrderDetail) => getIsInProgressDeliveryCancel(order) && !isHalfHalf(order);

/** Reads the clock: the last second still counts. */
export const isWithinCancelWindow = ({acceptedTime}: OrderDetail, business?: Business) =>
  Math.trunc((Date.now() - (acceptedTime ?? 0)) / 1000) <= getLimits(business).duration;

export function isWithinQuota(business?: Business) {
  const {count, quota} = getLimits(business);
  return count < quota;
}

/** The order's business with its limits, as the server last told of it. */
export const selectBusinessOf = (state: RootState, order?: OrderDetail) =>
  businessSelectors.allBusinessList(state).find(({id}) => id === order?.business?.id);

export const getOrderLabel = ({orderId, id}: OrderDetail) => `ID${getShortOrderNumber(orderId, id)}`;
