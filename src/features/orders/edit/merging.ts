/*
 * Puts added dishes into a cart, and merges a finished edit into an order that has changed
 * meanwhile. An added dish raises the quantity of a matching row or becomes a new last row. What
 * counts as a match depends on the kind of dish and, for structured dishes, on a feature flag.
 */
import {mergeChanges} from '@/base/mergeChanges';
import {isFeatureFlagEnabled} from '@/config/flags';

import type {Cart, PlainItem, StructuredItem} from './cart';

type Item = {menuItemGid?: string | null; memo?: string | null; quantity: number};

/** One more of the last item that is the same, or else the new one at the end. */
function merge<Added extends Item>(items: Added[], added: Added, isSame: (item: Added) => boolean): Added[] {
  const index = items.findLastIndex(isSame);
  // Builds a new array in both cases. Only the matched row becomes a new object, the others are
  // passed on as they are.
  return index < 0
    ? [...items, added]
    : items.map((item, position) => (position === index ? {...item, quantity: item.quantity + 1} : item));
}

const hasSameMemo = (one: Item, other: Item) => (one.memo || '') === (other.memo || '');

export const mergeDuplicateItem = (items: PlainItem[], added: PlainItem) =>
  merge(items, added, item => item.menuItemGid === added.menuItemGid && hasSameMemo(item, added));

/** Everything that tells two choices apart, as one text. */
const describe = ({options}: StructuredItem, withNames: boolean) =>
  JSON.stringify(
    options.map(({name, displayName, values}) => [
      name,
      withNames && displayName,
      values.map(value => [value.name, value.gid, value.unitPrice, withNames && value.displayName]),
    ]),
  );

function isSameDish(one: StructuredItem, other: StructuredItem): boolean {
  if (one.menuItemGid !== other.menuItemGid) return false;
  // With the flag, a null memo equals "" and shown option names are ignored. Without it, "" and
  // null differ and shown names count, but the dish's own name doesn't. Under both rules the order
  // of the options matters, since the texts are compared.
  return isFeatureFlagEnabled('dpq.omx-app.option-menus-check-is-able-to-merge.allowed-version')
    ? one.name === other.name && hasSameMemo(one, other) && describe(one, false) === describe(other, false)
    : (one.memo ?? null) === (other.memo ?? null) && describe(one, true) === describe(other, true);
}

export const mergeDuplicateStructuredItem = (items: StructuredItem[], added: StructuredItem) =>
  merge(items, added, item => isSameDish(item, added));

/** The order as it is now, with what an edit has changed. What somebody else has taken off it stays off. */
export function keepChanges(opened: Cart, edited: Cart, latest: Cart): Cart {
  const merged = mergeChanges([opened], edited, latest);
  const isLeft = (list: keyof Cart) => {
    const namesIn = (cart: Cart) => new Set(cart[list].map(({name}) => name));
    const [before, now] = [namesIn(opened), namesIn(latest)];
    // If `opened` has A and B, `edited` has A, B and C, and `latest` has only A, then B goes, as
    // it was there before and isn't now. C stays, because `opened` didn't have it.
    return ({name}: {name: string}) => now.has(name) || !before.has(name);
  };
  return {
    items: merged.items.filter(isLeft('items')),
    structuredOrderItems: merged.structuredOrderItems.filter(isLeft('structuredOrderItems')),
    promotionItems: merged.promotionItems.filter(isLeft('promotionItems')),
    additionalItems: merged.additionalItems.filter(isLeft('additionalItems')),
  };
}
