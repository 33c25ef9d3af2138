import type {OrderDetail} from '@/shared/orders/orderRecord';
import {getPromotionItemMemo} from './printRows';

type Memo = {memo?: string | null; memoOriginal?: string | null};

/** Returns the memo in the customer's language: the server adds a translation a moment later. */
const getOriginalMemo = ({memo, memoOriginal}: Memo) => memoOriginal || memo || '';

/**
 * Returns a text that is the same for two orders with the same dishes, options and memos. It leaves out the names of
 * dishes and groups, which change with the language, and the order of the rows. Devices store this text: if you change
 * its form, change `PREFIX` in `lastTickets.ts`, too.
 */
export function getDishesKey({items, structuredOrderItems, promotionItems, additionalItems}: OrderDetail): string {
  const quantities = new Map<string, number>();
  const add = (quantity: number, ...dish: unknown[]) => {
    const key = JSON.stringify(dish);
    quantities.set(key, (quantities.get(key) ?? 0) + quantity);
  };
  for (const item of items) add(item.quantity, item.menuItemGid || item.menuItemId, getOriginalMemo(item));
  for (const {options, ...item} of structuredOrderItems) {
    const choices = options.map(({name, values}) => [name, values.map(value => value.name)]);
    add(item.quantity, item.menuItemGid, getOriginalMemo(item), choices);
  }
  for (const {options, ...item} of promotionItems) {
    const choices = options.map(({id, values}) => [id, values.map(value => value.id)]);
    add(item.quantity, item.promotionId, getPromotionItemMemo(getOriginalMemo(item)), choices);
  }
  for (const {name, price} of additionalItems) add(1, name, price);
  return JSON.stringify([...quantities].sort());
}
