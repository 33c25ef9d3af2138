import {isCutleryRefusal} from '@/shared/orders/customerWishes';
import {mapStructuredOrderItems} from '@/shared/orders/mapOrderDetailToBff';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import type {ChangedDish} from './printOrder';
import {getMemoOrNote, getPromotionItemMemo, rowsOf} from './printRows';

type Memo = {memo?: string | null; memoOriginal?: string | null};

/** Returns the memo in the customer's language: the server adds a translation a moment later. */
export const getOriginalMemo = ({memo, memoOriginal}: Memo) => memoOriginal || memo || '';

type Dishes = Pick<OrderDetail, 'items' | 'structuredOrderItems' | 'promotionItems' | 'additionalItems'>;

/** Returns the quantity of each dish with its options and memo. */
function countDishes({items, structuredOrderItems, promotionItems, additionalItems}: Dishes): Map<string, number> {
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
  return quantities;
}

const toKey = (quantities: Map<string, number>) => JSON.stringify([...quantities].sort());

/**
 * Returns a text that is the same for two orders with the same dishes, options and memos. It leaves out the names of
 * dishes and groups, which change with the language, and the order of the rows. Devices store this text: if you change
 * its form, change `PREFIX` in `lastTickets.ts`, too.
 */
export const getDishesKey = (order: OrderDetail): string => toKey(countDishes(order));

/**
 * Returns the same text for the order without the dishes that the table has added last. `known`: the text of an earlier
 * state. If a wish for no cutlery is missing there, it has come with the addition, and is left out, too. Other additional
 * items are kept, since the ticket of an addition doesn't show them.
 */
export function getDishesKeyBeforeAddition(order: OrderDetail, known?: string): string {
  const {latestAddedItems: items, latestStructuredOrderItems: structuredOrderItems} = order;
  // The text has each dish as JSON within JSON.
  const isKnown = ({name, price}: {name: string; price: number}) =>
    known === undefined || !isCutleryRefusal(name) || known.includes(JSON.stringify(JSON.stringify([name, price])));
  const quantities = countDishes({...order, additionalItems: order.additionalItems.filter(isKnown)});
  const added = countDishes({items, structuredOrderItems, promotionItems: [], additionalItems: []});
  for (const [dish, quantity] of added) {
    const rest = (quantities.get(dish) ?? 0) - quantity;
    if (rest === 0) quantities.delete(dish);
    else quantities.set(dish, rest);
  }
  return toKey(quantities);
}

/** The printed name of each dish, with its options and memo in further lines. The keys are those of `countDishes`. */
type DishNames = Record<string, string>;

/** Returns the names of the dishes in `getDishesKey`, which has none. */
export function getDishNames({items, structuredOrderItems, promotionItems, additionalItems}: Dishes): DishNames {
  const none = {items: [], structuredOrderItems: [], promotionItems: [], additionalItems: []};
  const singleDishes: Dishes[] = [
    ...items.map(item => ({...none, items: [item]})),
    ...structuredOrderItems.map(item => ({...none, structuredOrderItems: [item]})),
    ...promotionItems.map(item => ({...none, promotionItems: [item]})),
    ...additionalItems.map(item => ({...none, additionalItems: [item]})),
  ];
  const names: DishNames = {};
  for (const dish of singleDishes) {
    const [key = ''] = countDishes(dish).keys();
    const rows = rowsOf({...dish, structuredOrderItems: mapStructuredOrderItems(dish.structuredOrderItems)});
    const lines = rows.flatMap(row => [row.name, ...(row.options ?? []), getMemoOrNote(row)]);
    names[key] = lines.filter(Boolean).join('\n');
  }
  return names;
}

/** Compares the order with an earlier state. `before`: from `getDishesKey`. `namesBefore`: from `getDishNames`. */
export function getChangedDishes(before: string, namesBefore: DishNames, order: Dishes): ChangedDish[] {
  // For the same dish, take the present name: names change with the language.
  const names = {...namesBefore, ...getDishNames(order)};
  const changes = new Map<string, number>();
  // Add up by name. An item with a new price has another key, but is no change for the kitchen.
  const add = (key: string, quantity: number) => {
    const name = names[key] ?? '';
    changes.set(name, (changes.get(name) ?? 0) + quantity);
  };
  const quantitiesBefore: [string, number][] = JSON.parse(before);
  for (const [key, quantity] of quantitiesBefore) add(key, -quantity);
  for (const [key, quantity] of countDishes(order)) add(key, quantity);
  return [...changes]
    .filter(([, change]) => change !== 0)
    .map(([name, change]) => ({change: `${change > 0 ? '+' : ''}${change}x `, name}));
}
