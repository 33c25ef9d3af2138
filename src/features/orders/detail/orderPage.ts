import {ORDER_STATUS} from '@/base/constants/orders';
import {fireAndForget} from '@/base/fireAndForget';
import {getCurrentRoute} from '@/base/navigate';
import {onReconnect} from '@/base/useRetryOnReconnect';
import {userLog} from '@/base/userLog';
import {isChanging} from '@/features/orders/order/changeOrderUnlessBusy';
import {loadOpened} from '@/features/orders/order/loadAhead';
import {loadOrderWithRetry} from '@/features/orders/order/loadOrder';
import {messageEmitter} from '@/features/orders/order/messageEmitter';
import {actionsOrder} from '@/features/orders/order/operations/order';
import {trackImpressOrderDetail} from '@/features/orders/order/orderTracking';
import {eventOrderDetail} from '@/features/orders/order/state/orderDetail';
import {eventOrderDetailPage} from '@/features/orders/order/state/orderDetailPage';
import {t} from '@/i18n/i18n';
import {dontRingFor, pauseForStaff, resumeRinging} from '@/shared/alerts/orderSounds';
import {knownOrder, mayBeTooNewForServer, type OrderIds} from '@/shared/orders/knownOrders';
import {isCancelled} from '@/shared/orders/orderEnd';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {getDishesKey} from '@/shared/printing/lastTickets';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';
import {actionsToast} from '@/ui/operations/toast';

// Loads and updates the order of an open order page. Functions that begin something return a function that ends it.

/**
 * Call this when an order's page opens. Pauses the ringing, and closes all dialogs: another order's page may be open
 * below, and all pages share the state of the dialogs. Returns the function to call when the page closes.
 */
export function enterOrderPage() {
  const {dispatch} = getStore();
  dispatch(eventOrderDetailPage.resetOrderDetailPage());
  pauseForStaff();
  return () => {
    resumeRinging();
    dispatch(eventOrderDetail.resetOnlineOrderDetail());
    dispatch(eventOrderDetailPage.resetOrderDetailPage());
  };
}

/** Loads the order for its page. Once staff see the order, ends its ringing and marks it as read. */
export async function loadOrderDetailPage({orderId, businessId}: OrderIds) {
  const {dispatch, getState} = getStore();
  const business = businessSelectors.allBusinessList(getState()).find(({id}) => id === businessId);
  const order = await loadOpened({orderId, businessId});
  // False if staff have left the page before the response. Then the order rings on.
  const isShown = getState().orderDetail.value?.id === orderId;
  // True if the table has ordered more since the request. Staff haven't seen these dishes yet.
  const hasNewerAddition = knownOrder(orderId).addedItems && order?.orderStatus !== ORDER_STATUS.PENDING_ADD;
  const isSeen = isShown && !hasNewerAddition;
  // Staff can't open an order that the server doesn't know, so it must not ring on.
  const doesNotExist = !order && !mayBeTooNewForServer(orderId);
  if (isSeen || doesNotExist) dontRingFor(orderId);
  if (!order || !isShown) return;
  if (order.new) fireAndForget(dispatch(actionsOrder.read(orderId)));
  if (!business) return;
  trackImpressOrderDetail(order, business.businessInformation.uiMode);
  const {status} = getState().statusOrderList;
  userLog.record('ORDER DETAIL', `orderId=${order.orderId} orderStatus=${order.orderStatus} currentTab=${status}`);
}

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
    const before = getOrderInFront(orderId);
    const order = await loadOrderWithRetry(ids, undefined, isWanted);
    if (!isWanted()) return undefined;
    if (before && order && getOrderInFront(orderId)) showToastIfEdited(before, order);
    return order ?? reload();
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
