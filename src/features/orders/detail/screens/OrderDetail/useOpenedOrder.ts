import {useEffect} from 'react';

import {fireAndForget} from '@/base/fireAndForget';
import {useLineBack} from '@/base/useLineBack';
import {useLoad} from '@/base/useLoad';
import {userLog} from '@/base/userLog';
import {loadOpened} from '@/features/orders/order/loadAhead';
import {actionsOrder} from '@/features/orders/order/operations/order';
import {trackImpressOrderDetail} from '@/features/orders/order/orderTracking';
import {eventOrderDetail} from '@/features/orders/order/state/orderDetail';
import {eventOrderDetailPage} from '@/features/orders/order/state/orderDetailPage';
import {dontRingFor, pauseForStaff, ringOn} from '@/shared/alerts/orderSounds';
import {mayStillCome} from '@/shared/orders/knownOrders';
import {businessSelectors} from '@/store/businessSelectors';
import {useAppDispatch} from '@/store/hooks';
import type {AppThunk} from '@/store/types';
import {useNoPopups} from '@/store/useNoPopups';

type OrderRoute = {orderId: number; businessId: number};

const openOrder =
  ({orderId, businessId}: OrderRoute): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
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
  };

/** Makes the order the store's open one for as long as the screen is there, and keeps popups away from it. */
export function useOpenedOrder(route: OrderRoute) {
  const dispatch = useAppDispatch();
  const {orderId} = route;
  useNoPopups();
  useEffect(() => {
    pauseForStaff();
    return ringOn;
  }, [orderId]);
  useEffect(
    () => () => {
      dispatch(eventOrderDetail.resetOnlineOrderDetail());
      dispatch(eventOrderDetailPage.resetOrderDetailPage());
    },
    [dispatch],
  );
  const [load, hasFailed, isLoading] = useLoad(() => dispatch(openOrder(route)));
  useLineBack(load, hasFailed);
  return {load, isLoading};
}
