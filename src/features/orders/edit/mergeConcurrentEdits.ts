import {mergeChanges} from '@/base/mergeChanges';
import {t} from '@/i18n/i18n';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {getStore} from '@/store/current';
import {actionsAlert} from '@/store/operations/alert';
import {type Cart, toCart} from './cart';
import {hasSameContent} from './requests';

/** Returns the names of the items that somebody else has removed since the editor was opened. */
function findRemovedNames(opened: {name: string}[], latest: {name: string}[]): Set<string> {
  const latestNames = new Set(latest.map(({name}) => name));
  return new Set(opened.map(({name}) => name).filter(name => !latestNames.has(name)));
}

/** Returns the newest cart with the changes of an edit. Items that somebody else has removed stay removed. */
export function mergeCarts(opened: Cart, edited: Cart, latest: Cart): Cart {
  const merged = mergeChanges([opened], edited, latest);
  const withoutRemoved = <Listed extends {name: string}>(list: keyof Cart, items: Listed[]) => {
    const removedNames = findRemovedNames(opened[list], latest[list]);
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
  const [opened, latest] = [toCart(before), toCart(now)];
  // The order may have changed by an earlier save from here, whose response was lost.
  if (hasSameContent(opened, latest) || hasSameContent(edited, latest)) return undefined;
  const {dispatch} = getStore();
  dispatch(actionsAlert.setCustomAlert(t('order.editOrder.changed.title'), t('order.editOrder.changed.description')));
  return mergeCarts(opened, edited, latest);
}
