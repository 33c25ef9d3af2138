import {useAppSelector} from '@/store/hooks';

import {COOKING} from './orderEnd';
import type {OrderDetail} from './orderRecord';

const READYABLE_STATUS = [...COOKING, 'DELIVERING', 'READY_TO_PICK_UP'];

type Readyable = Pick<OrderDetail, 'orderStatus' | 'orderReadyToPickUpTime' | 'orderReadyToPickUpUntilTime'>;

/** Whether the order may still be marked ready to pick up. */
export function getIsReadyToPickupAble(order: Readyable): boolean {
  const {orderStatus, orderReadyToPickUpTime: readyTime, orderReadyToPickUpUntilTime: lastTime} = order;
  return READYABLE_STATUS.includes(orderStatus) && !readyTime && (!lastTime || Date.now() < lastTime);
}

export const useOrderDetail = () => useAppSelector(state => state.orderDetail.value);

/** Unused. */
export function useIsReadyToPickupAble(): boolean {
  const order = useOrderDetail();
  return order !== undefined && getIsReadyToPickupAble(order);
}
