import {isFeatureFlagEnabled} from '@/config/flags';

import type {PlainItem, StructuredItem} from './cart';

type Item = {menuItemGid?: string | null; memo?: string | null; quantity: number};

/**
 * Adds 1 to the quantity of the last item that is the same as the new one. Without such an item, adds the new one at
 * the end.
 */
function addOrCount<Added extends Item>(items: Added[], added: Added, isSame: (item: Added) => boolean): Added[] {
  const index = items.findLastIndex(isSame);
  if (index < 0) return [...items, added];
  return items.map((item, position) => (position === index ? {...item, quantity: item.quantity + 1} : item));
}

const hasSameMemo = (one: Item, other: Item) => (one.memo || '') === (other.memo || '');

export const mergeDuplicateItem = (items: PlainItem[], added: PlainItem) =>
  addOrCount(items, added, item => item.menuItemGid === added.menuItemGid && hasSameMemo(item, added));

/**
 * Returns a text for comparing the chosen options of two dishes. `withNames`: also compares the names that staff see.
 */
const getOptionsKey = ({options}: StructuredItem, withNames: boolean) =>
  JSON.stringify(
    options.map(({name, displayName, values}) => [
      name,
      withNames && displayName,
      values.map(value => [value.name, value.gid, value.unitPrice, withNames && value.displayName]),
    ]),
  );

const isSameDish = (one: StructuredItem, other: StructuredItem) =>
  one.name === other.name && hasSameMemo(one, other) && getOptionsKey(one, false) === getOptionsKey(other, false);

/** The older comparison. Ignores the dish's name, but tells "" from a missing memo, and compares shown option names. */
const isSameDishByOldRule = (one: StructuredItem, other: StructuredItem) =>
  (one.memo ?? null) === (other.memo ?? null) && getOptionsKey(one, true) === getOptionsKey(other, true);

export function mergeDuplicateStructuredItem(items: StructuredItem[], added: StructuredItem) {
  const hasNewRule = isFeatureFlagEnabled('dpq.omx-app.option-menus-check-is-able-to-merge.allowed-version');
  const isSame = hasNewRule ? isSameDish : isSameDishByOldRule;
  return addOrCount(items, added, item => item.menuItemGid === added.menuItemGid && isSame(item, added));
}
