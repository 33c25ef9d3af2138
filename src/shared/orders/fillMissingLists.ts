import {withoutNulls} from '@/base/withoutNulls';

import type {OrderDetail} from './orderRecord';

const wholeItems = <Value, Option extends {values: Value[]}, Item extends {options: Option[]}>(items: Item[]): Item[] =>
  withoutNulls(items).map(item => ({
    ...item,
    options: withoutNulls(item.options).map(option => ({...option, values: withoutNulls(option.values)})),
  }));

/**
 * Whatever the schema says, an order may come without some of its lists, and with empty entries in others. Its ticket
 * has to be printed all the same, so nobody else needs to mind them.
 */
export const fillMissingLists = (order: OrderDetail): OrderDetail => ({
  ...order,
  items: withoutNulls(order.items),
  structuredOrderItems: wholeItems(order.structuredOrderItems),
  promotionItems: wholeItems(order.promotionItems),
  additionalItems: withoutNulls(order.additionalItems),
  coupons: withoutNulls(order.coupons),
  minimumPurchasePromotions: withoutNulls(order.minimumPurchasePromotions),
  oldestItems: withoutNulls(order.oldestItems),
  oldestStructuredOrderItems: wholeItems(order.oldestStructuredOrderItems),
  latestAddedItems: withoutNulls(order.latestAddedItems),
  latestStructuredOrderItems: wholeItems(order.latestStructuredOrderItems),
});
