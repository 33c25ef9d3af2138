import {failIfPageChanges} from '@/base/failIfPageChanges';
import {navigate} from '@/base/navigate';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {actionsOrderDetail} from '@/features/orders/order/operations/orderDetail';
import {tellOrderChanged} from '@/features/orders/order/overtaken';
import {eventOrderDetail} from '@/features/orders/order/state/orderDetail';
import {eventOrderDetailPage} from '@/features/orders/order/state/orderDetailPage';
import {hasEnded} from '@/shared/orders/orderEnd';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {startSalesforceChat} from '@/shared/support/supportChat';
import {getStore} from '@/store/current';
import type {AppThunk} from '@/store/types';

import {getIsOrderSelfCancelable} from './orderSelfCancel';
import type {CSOrderContactTopic} from './supportOrders';
import {SELF_CANCEL_LIST} from './useCancelFlow';

const trackPress = (cd: string, {orderId, orderStatus}: OrderDetail) =>
  customTrackEvent({cd, ec: 'ordersButton', ea: EVENT_ACTION.click, c: {orderId, orderStatus}});

/** Opens the cancel page or, if only support can cancel the order, a chat with support. */
const startCancellation =
  (order: OrderDetail): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const restaurant = getState().restaurant.value;
    if (!restaurant) return;
    const ids = {businessId: restaurant.id, orderId: order.id};
    // Don't set `replaceCurrentState` here. Otherwise the order would count as open before staff see its page, and
    // wouldn't ring.
    const loadedOrder = await failIfPageChanges(() => dispatch(actionsOrderDetail.getOnlineOrderDetailById(ids)));
    if (!loadedOrder) return;
    trackPress('helpCancelOrdersList', order);
    if (hasEnded(loadedOrder.orderStatus)) {
      dispatch(tellOrderChanged(loadedOrder));
    } else if (getIsOrderSelfCancelable(loadedOrder, restaurant)) {
      // The cancel page reads the order from the store.
      dispatch(eventOrderDetail.setOnlineOrderDetail(loadedOrder));
      // The next pages and their analytics read the shop from the store.
      dispatch(eventOrderDetailPage.setOrderDetailPage({restaurant}));
      navigate('orderCancel', {restaurant, popTo: SELF_CANCEL_LIST});
    } else {
      startSalesforceChat({useCase: 'CANCEL_ORDER', restaurant, order});
    }
  };

/** Called when staff choose an order about which they need help. */
export async function selectSupportOrder(topic: CSOrderContactTopic, order: OrderDetail) {
  const {dispatch, getState} = getStore();
  if (topic === 'CANCEL_ORDER') return dispatch(startCancellation(order));
  trackPress('helpOrdersList', order);
  startSalesforceChat({useCase: 'HELP_ORDER', restaurant: getState().restaurant.value, order});
}
