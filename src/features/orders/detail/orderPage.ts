import {ORDER_STATUS} from '@/base/constants/orders';
import {fireAndForget} from '@/base/fireAndForget';
import {userLog} from '@/base/userLog';
import {reloadShopsIfRefused} from '@/features/orders/order/businessOfOrder';
import {loadOpened} from '@/features/orders/order/loadAhead';
import {actionsOrder} from '@/features/orders/order/operations/order';
import {trackImpressOrderDetail} from '@/features/orders/order/orderTracking';
import {eventOrderDetail} from '@/features/orders/order/state/orderDetail';
import {eventOrderDetailPage} from '@/features/orders/order/state/orderDetailPage';
import {dontRingFor, pauseForStaff, resumeRinging} from '@/shared/alerts/orderSounds';
import {knownOrder, mayBeTooNewForServer, type OrderIds} from '@/shared/orders/knownOrders';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';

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
  const order = await loadOpened({orderId, businessId}).catch(failure => {
    reloadShopsIfRefused(businessId, failure);
    throw failure;
  });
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
