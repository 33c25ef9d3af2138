import {useEffect, useEffectEvent} from 'react';

import {useOrderRestaurant} from '@/features/orders/detail/openOrder';
import {useOrderDetail} from '@/shared/orders/readyToPickup';
import {useLeaveScreen} from '@/ui/useLeaveScreen';

/**
 * The open order and its business. Without them, or what else the screen needs, a link has opened it: it closes again.
 */
export function useEditedOrder(isComplete = true) {
  const order = useOrderDetail();
  const restaurant = useOrderRestaurant();
  const edited = isComplete && order && restaurant ? {order, restaurant} : undefined;

  const leave = useEffectEvent(useLeaveScreen());
  const isPossible = edited !== undefined;
  useEffect(() => {
    if (!isPossible) leave();
  }, [isPossible]);
  return edited;
}
