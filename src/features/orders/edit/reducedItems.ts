import type {Cart} from './cart';

type Ordered = {id: string; quantity: number; choices: (string | null | undefined)[]};

/** Returns a key for the item, and one for each of its choices. */
const keysOf = ({id, choices}: Ordered) => [id, ...choices.map(choice => `${id} ${choice}`)];

/** Counts how often each item is ordered, over all its rows, and also how often with each choice. */
function countByKey(items: Ordered[]) {
  const counts = new Map<string, number>();
  for (const item of items) for (const key of keysOf(item)) counts.set(key, (counts.get(key) ?? 0) + item.quantity);
  return counts;
}

/** Returns the ids of the items that are ordered less often than before, as a whole or with one of their choices. */
function findReducedIds(before: Ordered[], after: Ordered[]): string[] {
  const countsBefore = countByKey(before);
  const countsAfter = countByKey(after);
  const isReduced = (key: string) => (countsAfter.get(key) ?? 0) < (countsBefore.get(key) ?? 0);
  return [...new Set(before.filter(item => keysOf(item).some(isReduced)).map(({id}) => id))];
}

const plainItems = ({items}: Cart): Ordered[] =>
  items.map(({menuItemGid, menuItemId, quantity}) => ({
    id: menuItemGid || String(menuItemId),
    quantity,
    choices: [],
  }));

const structuredItems = ({structuredOrderItems}: Cart): Ordered[] =>
  structuredOrderItems.map(({menuItemGid, quantity, options}) => ({
    id: menuItemGid ?? '',
    quantity,
    choices: options.flatMap(({values}) => values.map(({gid}) => gid)),
  }));

const promotionItems = (cart: Cart): Ordered[] =>
  cart.promotionItems.map(({promotionId, quantity, options}) => ({
    id: String(promotionId),
    quantity,
    choices: options.flatMap(({values}) => values.map(({id}) => id)),
  }));

/**
 * Ids of the items that an edit has removed or reduced: they may have run out. `menuItems`: dishes without options.
 * `promotionItems`: ids of promotions.
 */
export type ReducedItems = {menuItems: string[]; structuredItems: string[]; promotionItems: string[]};

export const getRemovedOrReducedItems = (before: Cart, after: Cart): ReducedItems => ({
  menuItems: findReducedIds(plainItems(before), plainItems(after)),
  structuredItems: findReducedIds(structuredItems(before), structuredItems(after)),
  promotionItems: findReducedIds(promotionItems(before), promotionItems(after)),
});
