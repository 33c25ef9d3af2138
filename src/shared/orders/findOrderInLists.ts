import type {ListedOrder} from '@/store/listedOrder';
import type {RootState} from '@/store/types';

/** Finds an order in the store's order lists (new, in progress, ready …). */
export function findOrderInLists(orders: RootState['orders'], orderId: number): ListedOrder | undefined {
  for (const {items} of Object.values(orders)) {
    const order = items.find(({id}) => id === orderId);
    if (order) return order;
  }
  return undefined;
}
