import {createContext, use, useState} from 'react';

import type {OrderDetail} from '@/shared/orders/orderRecord';

/** The order on the order's page. The page sets it once the order is loaded, before it draws its sections. */
export const OpenOrderContext = createContext<OrderDetail | undefined>(undefined);

/** Returns the order whose page is on the screen. Only works inside this page. */
export function useOpenOrder(): OrderDetail {
  const order = use(OpenOrderContext);
  if (!order) throw new Error('There is an open order inside the order detail only');
  return order;
}

/**
 * Returns the open order. `isSheetOpen`: true while a sheet covers the page. The order then stays as it was when the
 * sheet opened, since staff can't see later changes.
 */
export function useFrozenOrder(isSheetOpen: boolean): OrderDetail {
  const order = useOpenOrder();
  const [seenOrder, setSeenOrder] = useState(order);
  if (!isSheetOpen && seenOrder !== order) setSeenOrder(order);
  return seenOrder;
}
