import {ORDER_STATUS} from '@/base/constants/orders';
import {fireAndForget} from '@/base/fireAndForget';
import {getCurrentRoute} from '@/base/navigate';
import {onLineBack} from '@/base/useRetryOnReconnect';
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
import {getDishesKey} from '@/shared/printing/lastPapers';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';
import {actionsToast} from '@/ui/operations/toast';

// What the page of an order does to it, whatever it shows. Each function that begins something returns what ends it.

/** The page has opened: its order is the store's open one until it closes. */
export function openPage() {
  const {dispatch} = getStore();
  // Another order's page may lie below, left with a notice that speaks of that one.
  dispatch(eventOrderDetailPage.resetOrderDetailPage());
  pauseForStaff();
  return () => {
    resumeRinging();
    dispatch(eventOrderDetail.resetOnlineOrderDetail());
    dispatch(eventOrderDetailPage.resetOrderDetailPage());
  };
}

/** Loads the order for its page. Fails where it doesn't come. */
export async function loadOrderDetailPage({orderId, businessId}: OrderIds) {
  const {dispatch, getState} = getStore();
  const business = businessSelectors.allBusinessList(getState()).find(({id}) => id === businessId);
  const order = await loadOpened({orderId, businessId});
  // Staff who left before it had loaded haven't seen it: it goes on ringing. One that the server doesn't know has no page.
  const isShown = getState().orderDetail.value?.id === orderId;
  // Nor have they seen what guests have added since it was asked for.
  const lacksAddition = knownOrder(orderId).addedItems && order?.orderStatus !== ORDER_STATUS.PENDING_ADD;
  const isSeen = isShown && !lacksAddition;
  const doesNotExist = !order && !mayBeTooNewForServer(orderId);
  if (isSeen || doesNotExist) dontRingFor(orderId);
  if (!order || !isShown) return;
  if (order.new) fireAndForget(dispatch(actionsOrder.read(orderId)));
  if (!business) return;
  trackImpressOrderDetail(order, business.businessInformation.uiMode);
  const {status} = getState().statusOrderList;
  userLog.record('ORDER DETAIL', `orderId=${order.orderId} orderStatus=${order.orderStatus} currentTab=${status}`);
}

const getChangedText = () => t('order.editOrder.changed.title');

/** Also when staff leave the page, be it for the editor: the notice would cover what they need there. */
export const closeChangedToast = () => getStore().dispatch(actionsToast.takeBack(getChangedText()));

const ONE_DAY = 86_400_000;

/**
 * Somebody may cook by the open page, and look at it later: the notice waits for their press. Of what guests add, and of payments,
 * staff are told anyway.
 */
function showToastIfEdited(before: OrderDetail, order: OrderDetail) {
  const hasOwnAlert = before.updatePending || order.updatePending || order.orderStatus === ORDER_STATUS.PENDING_ADD;
  if (hasOwnAlert || getDishesKey(before) === getDishesKey(order)) return;
  const {dispatch} = getStore();
  dispatch(actionsToast.show(getChangedText(), undefined, t('common.close'), closeChangedToast, ONE_DAY));
}

/**
 * What others change shows by itself, also where the status stays, and also what nobody has told of while the line or the
 * order channel was away.
 */
export function syncOpenOrder(ids: OrderIds, onCancelled: () => void) {
  const {orderId} = ids;
  const reportIfCancelled = (status = '') => {
    // Who cancels the order on its page is led on by that, and needs no message.
    const isCancelledHere = status === ORDER_STATUS.CANCELED_OWNER && isChanging(orderId);
    if (isCancelled(status) && !isCancelledHere) onCancelled();
  };
  /** What staff do on other pages, the editor above all, they know of. */
  const getOrderInFront = () => {
    const order = getStore().getState().orderDetail.value;
    return order?.id === orderId && getCurrentRoute() === 'orderDetail' ? order : undefined;
  };
  let newestReload: symbol | undefined;
  /** Asks on until the order comes, there is more news, or staff leave: nothing may tell that the server is back. */
  const reload = async (): Promise<OrderDetail | undefined> => {
    const current = Symbol();
    newestReload = current;
    const before = getOrderInFront();
    const order = await loadOrderWithRetry(ids, undefined, () => newestReload === current);
    if (newestReload !== current) return undefined;
    if (before && order && getOrderInFront()) showToastIfEdited(before, order);
    return order ?? reload();
  };
  const reloadAfterMissedEvents = async () => {
    const before = getStore().getState().orderDetail.value;
    const order = await reload();
    if (before?.id === orderId && !isCancelled(before.orderStatus)) reportIfCancelled(order?.orderStatus);
  };
  const stopListening = messageEmitter.on(({data = {}}) => {
    if (Number(data.orderId) !== orderId) return;
    // The look for missed orders knows no status.
    if (!data.orderStatus) return void reloadAfterMissedEvents();
    void reload();
    reportIfCancelled(data.orderStatus);
  });
  const stopWatchingNetwork = onLineBack(reloadAfterMissedEvents);
  return () => {
    newestReload = undefined;
    stopListening();
    stopWatchingNetwork();
  };
}
