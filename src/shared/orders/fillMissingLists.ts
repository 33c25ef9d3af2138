import {withoutNulls} from '@/base/withoutNulls';

import type {OrderDetail} from './orderRecord';

const fillItems = <Value, Option extends {values: Value[]}, Item extends {options: Option[]}>(items: Item[]): Item[] =>
  withoutNulls(items).map(item => ({
    ...item,
    options: withoutNulls(item.options).map(option => ({...option, values: withoutNulls(option.values)})),
  }));

/**
 * Replaces missing lists by empty ones, and removes null entries. The server sends both, although its schema says
 * otherwise, and a ticket must not fail because of that.
 */
export const fillMissingLists = (order: OrderDetail): OrderDetail => ({
  ...order,
  items: withoutNulls(order.items),
  structuredOrderItems: fillItems(order.structuredOrderItems),
  promotionItems: fillItems(order.promotionItems),
  additionalItems: withoutNulls(order.additionalItems),
  coupons: withoutNulls(order.coupons),
  minimumPurchasePromotions: withoutNulls(order.minimumPurchasePromotions),
  oldestItems: withoutNulls(order.oldestItems),
  oldestStructuredOrderItems: fillItems(order.oldestStructuredOrderItems),
  latestAddedItems: withoutNulls(order.latestAddedItems),
  latestStructuredOrderItems: fillItems(order.latestStructuredOrderItems),
});
