import {createContext, use, useState} from 'react';

import type {OrderDetail} from '@/shared/orders/orderRecord';

/** The order that the detail shows. The screen draws its sections only once there is one. */
export const OpenOrderContext = createContext<OrderDetail | undefined>(undefined);

export function useOpenOrder(): OrderDetail {
  const order = use(OpenOrderContext);
  if (!order) throw new Error('There is an open order inside the order detail only');
  return order;
}

/** For a sheet: the open order as it was when the sheet covered it. What lies below changes unseen. */
export function useFrozenOrder(isCovered: boolean): OrderDetail {
  const order = useOpenOrder();
  const [frozen, setFrozen] = useState(order);
  if (!isCovered && frozen !== order) setFrozen(order);
  return frozen;
}
