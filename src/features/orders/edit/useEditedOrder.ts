import {useOrderRestaurant} from '@/features/orders/detail/openOrder';
import {useOrderDetail} from '@/shared/orders/readyToPickup';
import {useLeaveUnasked} from '@/ui/useLeaveUnasked';

/**
 * The open order and its business. Without them, or what else the screen needs, a link has opened it: it closes again.
 */
export function useEditedOrder(isComplete = true) {
  const order = useOrderDetail();
  const restaurant = useOrderRestaurant();
  const edited = isComplete && order && restaurant ? {order, restaurant} : undefined;
  useLeaveUnasked(edited !== undefined);
  return edited;
}
