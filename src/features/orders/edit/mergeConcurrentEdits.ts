import {hasEqualContent, mergeChanges} from '@/base/mergeChanges';
import {t} from '@/i18n/i18n';
import {isTGenPromotionItemFieldsFragment} from '@/shared/orders/orderKinds';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {getOriginalMemo} from '@/shared/printing/dishesKey';
import {getPromotionItemMemo} from '@/shared/printing/printRows';
import {getStore} from '@/store/current';
import {actionsAlert} from '@/store/operations/alert';
import {type Cart, toCart} from './cart';
import {hasSameContent} from './requests';

// Staff and somebody else have edited the same order. So there are three carts: `seen` has the items as staff here have
// last seen them, `edited` has their changes, and `newest` has the changes of the others.

/** An item of any list. */
type Row = {
  name: string;
  memo?: string | null;
  memoOriginal?: string | null;
  options?: {name: string; values: {name: string}[]}[];
};

function getCustomersMemo(row: Row): string {
  const memo = getOriginalMemo(row);
  return isTGenPromotionItemFieldsFragment(row) ? getPromotionItemMemo(memo) : memo;
}

/** Leaves out options without a choice, since an edit may add them to a row. */
const getChoices = ({options = []}: Row) =>
  options.filter(({values}) => values.length > 0).map(({name, values}) => [name, values.map(value => value.name)]);

/** True for the same dish with the same memo. Staff can't edit memos, so a row with another memo is another row. */
const isSameDish = (one: Row, other: Row) =>
  one.name === other.name && getCustomersMemo(one) === getCustomersMemo(other);

/**
 * Returns the position of each row in `seen`, an earlier version of the list, or -1 for a new row. The same dish may be
 * in several rows of `seen`, with other choices and memos.
 */
function findPositions(seen: Row[], rows: Row[]): number[] {
  const positions = rows.map(() => -1);
  const findMissing = (isSame: (row: Row, seenRow: Row, index: number, position: number) => boolean) => {
    for (const [index, row] of rows.entries()) {
      if (positions[index] !== -1) continue;
      positions[index] = seen.findIndex((seenRow, position) => {
        const isFree = !positions.includes(position);
        return isFree && isSameDish(row, seenRow) && isSame(row, seenRow, index, position);
      });
    }
  };
  // Tells equal rows apart by their position. A row moves up if rows above it are removed.
  const findNearest = (isSame: (row: Row, seenRow: Row) => boolean) => {
    findMissing((row, seenRow, index, position) => position === index && isSame(row, seenRow));
    findMissing((row, seenRow, index, position) => position > index && isSame(row, seenRow));
    findMissing(isSame);
  };
  findNearest(hasEqualContent);
  findNearest((row, seenRow) => hasEqualContent(getChoices(row), getChoices(seenRow)));
  // The choices of the remaining rows have changed, or these rows are new. New rows come after those of `seen`.
  findMissing((row, _seenRow, index, position) =>
    rows.slice(0, index).every((earlier, at) => !isSameDish(earlier, row) || (positions[at] ?? -1) < position),
  );
  return positions;
}

/** Returns the names of the items that somebody else has removed. */
function findRemovedNames(seen: {name: string}[], newest: {name: string}[]): Set<string> {
  const newestNames = new Set(newest.map(({name}) => name));
  return new Set(seen.map(({name}) => name).filter(name => !newestNames.has(name)));
}

/** Returns the newest rows with the changes made here. Rows that somebody else has removed stay removed. */
function mergeRows<Item extends Row>(seen: Item[], edited: Item[], newest: Item[]): Item[] {
  const withIds = (items: Item[]) => {
    const positions = findPositions(seen, items);
    return items.map((item, index) => {
      const isNew = positions[index] === -1;
      return {
        id: isNew ? JSON.stringify([item.name, getCustomersMemo(item), getChoices(item)]) : positions[index],
        item,
      };
    });
  };
  const newestRows = withIds(newest);
  // If both sides have changed the same quantity, the one from here stays.
  const merged = mergeChanges([withIds(seen)], withIds(edited), newestRows);
  const removedNames = findRemovedNames(seen, newest);
  const isRemoved = ({id, item}: (typeof merged)[number]) =>
    removedNames.has(item.name) || (typeof id === 'number' && !newestRows.some(row => row.id === id));
  return merged.filter(row => !isRemoved(row)).map(({item}) => item);
}

export const mergeCarts = (seen: Cart, edited: Cart, newest: Cart): Cart => ({
  items: mergeRows(seen.items, edited.items, newest.items),
  structuredOrderItems: mergeRows(seen.structuredOrderItems, edited.structuredOrderItems, newest.structuredOrderItems),
  promotionItems: mergeRows(seen.promotionItems, edited.promotionItems, newest.promotionItems),
  additionalItems: mergeRows(seen.additionalItems, edited.additionalItems, newest.additionalItems),
});

/**
 * If somebody else has edited the order, tells staff so, and returns the newest cart with the changes made here.
 * Otherwise returns undefined. `before`: the order as staff have last seen it.
 */
export function mergeConcurrentEdits(before: OrderDetail, edited: Cart, now: OrderDetail): Cart | undefined {
  const seen = toCart(before);
  const newest = toCart(now);
  // The order may have changed by an earlier save from here, whose response was lost.
  if (hasSameContent(seen, newest) || hasSameContent(edited, newest)) return undefined;
  const {dispatch} = getStore();
  dispatch(actionsAlert.setCustomAlert(t('order.editOrder.changed.title'), t('order.editOrder.changed.description')));
  return mergeCarts(seen, edited, newest);
}
