import type {OrderDetail} from './orderRecord';

const whole = <Entry>(entries: readonly (Entry | null)[] | null): Entry[] =>
  (entries ?? []).filter(entry => entry !== null);

const wholeItems = <Value, Option extends {values: Value[]}, Item extends {options: Option[]}>(items: Item[]): Item[] =>
  whole(items).map(item => ({
    ...item,
    options: whole(item.options).map(option => ({...option, values: whole(option.values)})),
  }));

/**
 * Whatever the schema says, an order may come without some of its lists, and with empty entries in others. Its ticket
 * has to be printed all the same, so nobody else needs to mind them.
 */
export const wholeOrder = (order: OrderDetail): OrderDetail => ({
  ...order,
  items: whole(order.items),
  structuredOrderItems: wholeItems(order.structuredOrderItems),
  promotionItems: wholeItems(order.promotionItems),
  additionalItems: whole(order.additionalItems),
  coupons: whole(order.coupons),
  minimumPurchasePromotions: whole(order.minimumPurchasePromotions),
  oldestItems: whole(order.oldestItems),
  oldestStructuredOrderItems: wholeItems(order.oldestStructuredOrderItems),
  latestAddedItems: whole(order.latestAddedItems),
  latestStructuredOrderItems: wholeItems(order.latestStructuredOrderItems),
});
