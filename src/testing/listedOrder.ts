import type {ListedOrder} from '@/store/listedOrder';

/** For tests: a new delivery order with all required fields. `fields`: those that matter in the test. */
export const listedOrder = (fields: Partial<ListedOrder> = {}): ListedOrder => ({
  id: 1,
  orderId: 'RM-251225-4821',
  orderType: 'DELIVERY',
  orderStatus: 'CREATED',
  customerType: 'DELIVERY',
  totalPrice: 100,
  items: [],
  promotionItems: [],
  structuredOrderItems: [],
  latestAddedItems: [],
  latestStructuredOrderItems: [],
  new: true,
  paid: false,
  updatePending: false,
  ...fields,
});
