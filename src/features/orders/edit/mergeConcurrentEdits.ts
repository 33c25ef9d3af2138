import {t} from '@/i18n/i18n';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {getStore} from '@/store/current';
import {actionsAlert} from '@/store/operations/alert';
import {type Cart, cartOf} from './cart';
import {mergeCarts} from './merging';
import {hasSameContent} from './requests';

/**
 * The order as it is now, with the changes made here; staff read that it has others, too. Nothing where nobody else has
 * changed it. `before`: as staff have seen it last.
 */
export function mergeConcurrentEdits(before: OrderDetail, edited: Cart, now: OrderDetail): Cart | undefined {
  const [opened, newest] = [cartOf(before), cartOf(now)];
  // An earlier save may have arrived, and only its answer got lost.
  if (hasSameContent(opened, newest) || hasSameContent(edited, newest)) return undefined;
  const {dispatch} = getStore();
  dispatch(actionsAlert.setCustomAlert(t('order.editOrder.changed.title'), t('order.editOrder.changed.description')));
  return mergeCarts(opened, edited, newest);
}
