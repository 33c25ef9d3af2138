import {ORDER_STATUS} from '@/base/constants/orders';
import {useOrderRestaurant} from '@/features/orders/order/useOrderRestaurant';
import {isCancelled} from '@/shared/orders/orderEnd';
import {useOrderDetail} from '@/shared/orders/readyToPickup';
import {useLeaveUnasked} from '@/ui/useLeaveUnasked';

/** The shop's own cancellation leads on by itself. */
const isGone = (status: string) => isCancelled(status) && status !== ORDER_STATUS.CANCELED_OWNER;

/**
 * The open order and its business. Without them, or what else the screen needs, a link has opened it: it closes again.
 * So it does when the order is cancelled meanwhile, which the order's own screen tells.
 */
export function useEditedOrder(isComplete = true) {
  const order = useOrderDetail();
  const restaurant = useOrderRestaurant();
  const edited = isComplete && order && restaurant && !isGone(order.orderStatus) ? {order, restaurant} : undefined;
  useLeaveUnasked(edited !== undefined);
  return edited;
}
