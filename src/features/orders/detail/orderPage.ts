import {ORDER_STATUS} from '@/base/constants/orders';
import {fireAndForget} from '@/base/fireAndForget';
import {userLog} from '@/base/userLog';
import {loadOpened} from '@/features/orders/order/loadAhead';
import {messageEmitter} from '@/features/orders/order/messageEmitter';
import {isChanging} from '@/features/orders/order/oneChangeAtATime';
import {actionsOrder} from '@/features/orders/order/operations/order';
import {actionsOrderDetail} from '@/features/orders/order/operations/orderDetail';
import {trackImpressOrderDetail} from '@/features/orders/order/orderTracking';
import {eventOrderDetail} from '@/features/orders/order/state/orderDetail';
import {eventOrderDetailPage} from '@/features/orders/order/state/orderDetailPage';
import {dontRingFor, pauseForStaff, ringOn} from '@/shared/alerts/orderSounds';
import {mayStillCome, type OrderIds} from '@/shared/orders/knownOrders';
import {isCancelled} from '@/shared/orders/orderEnd';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';

// What the page of an order does to it, whatever it shows. Each function that begins something returns what ends it.

/** The page has opened: its order is the store's open one until it closes. */
export function openPage() {
  const {dispatch} = getStore();
  pauseForStaff();
  return () => {
    ringOn();
    dispatch(eventOrderDetail.resetOnlineOrderDetail());
    dispatch(eventOrderDetailPage.resetOrderDetailPage());
  };
}

/** Loads the order for its page. Fails where it doesn't come. */
export async function showOrder({orderId, businessId}: OrderIds) {
  const {dispatch, getState} = getStore();
  const business = businessSelectors.allBusinessList(getState()).find(({id}) => id === businessId);
  const order = await loadOpened({orderId, businessId});
  // Staff who left before it had loaded haven't seen it: it goes on ringing. One that the server doesn't know has no page.
  const isShown = getState().orderDetail.value?.id === orderId;
  if (isShown || (!order && !mayStillCome(orderId))) dontRingFor(orderId);
  if (!order || !isShown) return;
  if (order.new) fireAndForget(dispatch(actionsOrder.read(orderId)));
  if (!business) return;
  trackImpressOrderDetail(order, business.businessInformation.uiMode);
  const {status} = getState().statusOrderList;
  userLog.record('ORDER DETAIL', `orderId=${order.orderId} orderStatus=${order.orderStatus} currentTab=${status}`);
}

/** What others change shows by itself, also where the status stays. */
export function followChanges(orderId: number, onCancelled: () => void) {
  return messageEmitter.on(({data = {}}) => {
    const changed = {orderId: Number(data.orderId), businessId: Number(data.businessId)};
    if (changed.orderId !== orderId || !changed.businessId) return;
    fireAndForget(getStore().dispatch(actionsOrderDetail.getOnlineOrderDetailById({...changed, isUnasked: true})));
    // Who cancels the order on its page is led on by that, and needs no message.
    const isOwn = data.orderStatus === ORDER_STATUS.CANCELED_OWNER && isChanging(orderId);
    if (isCancelled(data.orderStatus ?? '') && !isOwn) onCancelled();
  });
}
