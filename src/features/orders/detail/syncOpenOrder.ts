import {ORDER_STATUS} from '@/base/constants/orders';
import {getCurrentRoute} from '@/base/navigate';
import {onReconnect} from '@/base/useRetryOnReconnect';
import {isChanging} from '@/features/orders/order/changeOrderUnlessBusy';
import {loadOrderWithRetry} from '@/features/orders/order/loadOrder';
import {messageEmitter} from '@/features/orders/order/messageEmitter';
import {t} from '@/i18n/i18n';
import type {OrderIds} from '@/shared/orders/knownOrders';
import {isCancelled} from '@/shared/orders/orderEnd';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {getDishesKey} from '@/shared/printing/dishesKey';
import {getStore} from '@/store/current';
import {actionsToast} from '@/ui/operations/toast';

const getEditToastText = () => t('order.editOrder.changed.title');

/**
 * Closes the toast of `showToastIfEdited`. Call this also when staff leave the order's page: the toast would cover the
 * next page.
 */
export const closeEditToast = () => getStore().dispatch(actionsToast.closeIfShows(getEditToastText()));

const DAY_MS = 86_400_000;

/**
 * Shows a toast if the dishes have changed. The toast stays until staff close it, since a cook may only look at the
 * page later. Additions and edits with a payment have alerts of their own.
 */
function showToastIfEdited(before: OrderDetail, order: OrderDetail) {
  const hasOwnAlert = before.updatePending || order.updatePending || order.orderStatus === ORDER_STATUS.PENDING_ADD;
  if (hasOwnAlert || getDishesKey(before) === getDishesKey(order)) return;
  const {dispatch} = getStore();
  dispatch(actionsToast.show(getEditToastText(), undefined, t('common.close'), closeEditToast, DAY_MS));
}

/**
 * Returns the order if its page is in front. Otherwise returns undefined, so that the toast about edits doesn't cover
 * another page, such as the editor.
 */
function getOrderInFront(orderId: number): OrderDetail | undefined {
  const order = getStore().getState().orderDetail.value;
  return order?.id === orderId && getCurrentRoute() === 'orderDetail' ? order : undefined;
}

/**
 * Keeps the open order up to date: reloads it after each of its events, and when the network or the order channel is
 * back. Calls `onCancelled` if others have cancelled the order. Returns a function that stops this.
 */
export function syncOpenOrder(ids: OrderIds, onCancelled: () => void) {
  const {orderId} = ids;
  const reportIfCancelled = (status = '') => {
    // Staff are cancelling the order on this device, so they know of it.
    const isCancelledHere = status === ORDER_STATUS.CANCELED_OWNER && isChanging(orderId);
    if (isCancelled(status) && !isCancelledHere) onCancelled();
  };
  /** Stands for the reload that is under way. That reload ends when a newer one begins, or when the page closes. */
  let newestReload: symbol | undefined;
  /**
   * Reloads the order. Retries until the order comes, a newer reload begins or the page closes, since there may be no
   * further event.
   */
  const reload = async (): Promise<OrderDetail | undefined> => {
    const thisReload = Symbol();
    newestReload = thisReload;
    const isWanted = () => newestReload === thisReload;
    while (isWanted()) {
      const before = getOrderInFront(orderId);
      const order = await loadOrderWithRetry(ids, undefined, isWanted);
      if (!order || !isWanted()) continue;
      if (before && getOrderInFront(orderId)) showToastIfEdited(before, order);
      return order;
    }
    return undefined;
  };
  /**
   * Reloads the order after events may have been missed. If others have cancelled the order meanwhile, calls
   * `onCancelled`.
   */
  const reloadAfterMissedEvents = async () => {
    const before = getStore().getState().orderDetail.value;
    const order = await reload();
    if (before?.id === orderId && !isCancelled(before.orderStatus)) reportIfCancelled(order?.orderStatus);
  };
  const stopListening = messageEmitter.on(({data = {}}) => {
    if (Number(data.orderId) !== orderId) return;
    // The event comes from the search for missed orders, which doesn't know the status.
    if (!data.orderStatus) return void reloadAfterMissedEvents();
    void reload();
    reportIfCancelled(data.orderStatus);
  });
  const stopWatchingNetwork = onReconnect(reloadAfterMissedEvents);
  return () => {
    newestReload = undefined;
    stopListening();
    stopWatchingNetwork();
  };
}
