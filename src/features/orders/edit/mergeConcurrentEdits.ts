import {t} from '@/i18n/i18n';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {getStore} from '@/store/current';
import {actionsAlert} from '@/store/operations/alert';
import {type Cart, toCart} from './cart';
import {mergeCarts} from './merging';
import {hasSameContent} from './requests';

/**
 * If somebody else has edited the order, tells staff so, and returns the newest cart with the changes made here.
 * Otherwise returns undefined. `before`: the order as staff have last seen it.
 */
export function mergeConcurrentEdits(before: OrderDetail, edited: Cart, now: OrderDetail): Cart | undefined {
  const [opened, newest] = [toCart(before), toCart(now)];
  // The order may have changed by an earlier save from here, whose response was lost.
  if (hasSameContent(opened, newest) || hasSameContent(edited, newest)) return undefined;
  const {dispatch} = getStore();
  dispatch(actionsAlert.setCustomAlert(t('order.editOrder.changed.title'), t('order.editOrder.changed.description')));
  return mergeCarts(opened, edited, newest);
}
