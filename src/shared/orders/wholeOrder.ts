import {wholeList} from '@/base/wholeList';

import type {OrderDetail} from './orderRecord';

const wholeItems = <Value, Option extends {values: Value[]}, Item extends {options: Option[]}>(items: Item[]): Item[] =>
  wholeList(items).map(item => ({
    ...item,
    options: wholeList(item.options).map(option => ({...option, values: wholeList(option.values)})),
  }));

/**
 * Whatever the schema says, an order may come without some of its lists, and with empty entries in others. Its ticket
 * has to be printed all the same, so nobody else needs to mind them.
 */
export const wholeOrder = (order: OrderDetail): OrderDetail => ({
  ...order,
  items: wholeList(order.items),
  structuredOrderItems: wholeItems(order.structuredOrderItems),
  promotionItems: wholeItems(order.promotionItems),
  additionalItems: wholeList(order.additionalItems),
  coupons: wholeList(order.coupons),
  minimumPurchasePromotions: wholeList(order.minimumPurchasePromotions),
  oldestItems: wholeList(order.oldestItems),
  oldestStructuredOrderItems: wholeItems(order.oldestStructuredOrderItems),
  latestAddedItems: wholeList(order.latestAddedItems),
  latestStructuredOrderItems: wholeItems(order.latestStructuredOrderItems),
});
