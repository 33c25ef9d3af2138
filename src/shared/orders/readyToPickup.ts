import {ORDER_STATUS} from '@/base/constants/orders';
import {COOKING} from './orderEnd';
import type {OrderDetail} from './orderRecord';
import {useOrderDetail} from './useOrderDetail';

/** Also the statuses after cooking: an order may get these although staff haven't marked it as ready. */
const MARKABLE_STATUSES = [...COOKING, ORDER_STATUS.DELIVERING, ORDER_STATUS.READY_TO_PICK_UP];

type OrderTimes = Pick<OrderDetail, 'orderStatus' | 'orderReadyToPickUpTime' | 'orderReadyToPickUpUntilTime'>;

/** True if staff can still mark the order as ready to pick up. */
export function getIsReadyToPickupAble(order: OrderTimes): boolean {
  const {orderStatus, orderReadyToPickUpTime: readyTime, orderReadyToPickUpUntilTime: lastTime} = order;
  return MARKABLE_STATUSES.includes(orderStatus) && !readyTime && (!lastTime || Date.now() < lastTime);
}

/** Unused. */
export function useIsReadyToPickupAble(): boolean {
  const order = useOrderDetail();
  return order !== undefined && getIsReadyToPickupAble(order);
}
