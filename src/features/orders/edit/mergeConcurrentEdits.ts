import {mergeChanges} from '@/base/mergeChanges';
import {t} from '@/i18n/i18n';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {getStore} from '@/store/current';
import {actionsAlert} from '@/store/operations/alert';
import {type Cart, toCart} from './cart';
import {hasSameContent} from './requests';

// Staff and somebody else have edited the same order. So there are three carts: `seen` has the items as staff here have
// last seen them, `edited` has their changes, and `newest` has the changes of the others.

/** Returns the names of the items that somebody else has removed. */
function findRemovedNames(seen: {name: string}[], newest: {name: string}[]): Set<string> {
  const newestNames = new Set(newest.map(({name}) => name));
  return new Set(seen.map(({name}) => name).filter(name => !newestNames.has(name)));
}

/** Returns the newest cart with the changes made here. Items that somebody else has removed stay removed. */
export function mergeCarts(seen: Cart, edited: Cart, newest: Cart): Cart {
  // If both sides have changed the same quantity, the one from here stays.
  const merged = mergeChanges([seen], edited, newest);
  const withoutRemoved = <Listed extends {name: string}>(list: keyof Cart, items: Listed[]) => {
    const removedNames = findRemovedNames(seen[list], newest[list]);
    return items.filter(({name}) => !removedNames.has(name));
  };
  return {
    items: withoutRemoved('items', merged.items),
    structuredOrderItems: withoutRemoved('structuredOrderItems', merged.structuredOrderItems),
    promotionItems: withoutRemoved('promotionItems', merged.promotionItems),
    additionalItems: withoutRemoved('additionalItems', merged.additionalItems),
  };
}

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
