import {useEffect, useLayoutEffect, useState} from 'react';
import {BUSINESS_TYPE} from '@/base/constants/businesses';
import {ORDER_STATUS} from '@/base/constants/orders';
import {fireAndForget} from '@/base/fireAndForget';
import type {Screen, ScreenProps} from '@/base/screen';
import {useReviseOrderDetailEnabled} from '@/config/flags';
import {useRemoteConfigValue} from '@/config/remoteConfig';
import {OrderError} from '@/features/orders/order/components/OrderError';
import {eventOrderDetailPage} from '@/features/orders/order/state/orderDetailPage';
import {useRestoreOrderOnFocus} from '@/features/orders/order/useRestoreOrderOnFocus';
import {t} from '@/i18n/i18n';
import {ConnectionBar} from '@/shared/orderChannel/ConnectionBar';
import {useMqttLost} from '@/shared/orderChannel/useMqtt';
import {isCancelled} from '@/shared/orders/orderEnd';
import type {OrderDetail as Order} from '@/shared/orders/orderRecord';
import {getShortOrderNumber} from '@/shared/orders/shortOrderNumber';
import {useOrderDetail} from '@/shared/orders/useOrderDetail';
import ServerDown from '@/shared/support/ServerDown/ServerDown';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useRestaurantId} from '@/store/useRestaurant';
import {useLeaveUnless} from '@/ui/useLeaveUnless';
import {WaitingPage} from '@/ui/WaitingPage';
import {OpenOrderContext} from '../../useOpenOrder';
import {CanceledOrder} from './CanceledOrder';
import {FullDetail} from './FullDetail';
import {FooterPressContext, useFooterGuard} from './footer/footerGuard';
import {useDismissNotices} from './useDismissNotices';
import {useLoadOrderPage} from './useLoadOrderPage';
import {useSyncOpenOrder} from './useSyncOpenOrder';

type Params = {
  orderId: number;
  /** The managed shop by default. */
  businessId?: number;
  /** Hides the buttons for the order's next step. Also shows cancelled orders in full. */
  readonly?: boolean;
  /**
   * If the order is cancelled before the page opens, shows it like `readonly`. For notices, notifications and the
   * search.
   */
  showsCancelled?: boolean;
};

/** Returns the message to show while the platform's service for this kind of shop is down. */
function useServerDownMessage(uiMode: string | undefined) {
  const {food, mart} = useRemoteConfigValue('serverDownConfig');
  if (uiMode === BUSINESS_TYPE.MART && mart.down) return mart.message;
  return uiMode === BUSINESS_TYPE.FOOD && food.down ? food.message : undefined;
}

/**
 * True if the page shows the whole order, for one of these reasons:
 * - The order isn't cancelled.
 * - The platform has cancelled the order, so staff have to know why.
 * - The order belongs to a government campaign, so staff have to know who pays.
 */
const isShownInFull = ({orderStatus, options, governmentCampaign}: Order) =>
  !isCancelled(orderStatus) ||
  orderStatus === ORDER_STATUS.CANCELED_VENDOR ||
  Boolean(options?.halfHalfEnabled || governmentCampaign);

/** Returns the order of this page. Keeps it while another page above shows another order. */
function usePageOrder(orderId: number) {
  const openOrder = useOrderDetail();
  const [order, setOrder] = useState<Order>();
  const [wasCancelledAtFirst, setWasCancelledAtFirst] = useState(false);
  if (openOrder?.id === orderId && openOrder !== order) {
    setOrder(openOrder);
    if (!order) setWasCancelledAtFirst(isCancelled(openOrder.orderStatus));
  }
  return {order, wasCancelledAtFirst};
}

/**
 * The store holds only one open order, and staff may open another one above this page. So the page keeps its own order
 * (`usePageOrder`), and puts it back into the store when staff return (`useRestoreOrderOnFocus`).
 */
function OrderPage({route: {params}, navigation}: ScreenProps<Params>) {
  const managedId = useRestaurantId() ?? 0;
  const {orderId, businessId = managedId, showsCancelled = false} = params;
  const dispatch = useAppDispatch();
  const {load, isLoading} = useLoadOrderPage({orderId, businessId});
  const {order, wasCancelledAtFirst} = usePageOrder(orderId);
  const isReadonly = params.readonly || (showsCancelled && wasCancelledAtFirst);
  const business = useAppSelector(state => businessSelectors.allBusinessList(state).find(({id}) => id === businessId));
  const serverDownMessage = useServerDownMessage(business?.businessInformation.uiMode);
  const isNewDesign = useReviseOrderDetailEnabled();
  // If staff open another order before this one is loaded, the response for this one is dropped. So load it again when
  // staff return.
  useRestoreOrderOnFocus(order, business, () => {
    const isResponseAwaited = isLoading && getStore().getState().orderDetail.awaitedId === orderId;
    if (!order && !isResponseAwaited) fireAndForget(load());
  });
  useSyncOpenOrder({orderId, businessId}, isReadonly);
  useDismissNotices(order);
  const guardPress = useFooterGuard(orderId, order);

  useEffect(() => {
    if (business) dispatch(eventOrderDetailPage.setOrderDetailPage({restaurant: business}));
  }, [business, dispatch]);

  const number = isNewDesign && order?.orderId ? ` #${getShortOrderNumber(order.orderId, order.id)}` : '';
  // Set the title even without a number: the screen may have shown another order before.
  const title = t('order.detail') + number;
  useLayoutEffect(() => navigation.setOptions({title}), [navigation, title]);

  if (serverDownMessage) return <ServerDown customizedMessage={serverDownMessage} />;
  // The server may not know the order of a link, or of an old notice.
  if (!order) return isLoading ? <WaitingPage /> : <OrderError onRetry={load} />;
  if (!isReadonly && !isShownInFull(order)) return <CanceledOrder />;
  return (
    <OpenOrderContext value={order}>
      <FooterPressContext value={guardPress}>
        <FullDetail orderId={orderId} businessId={businessId} isReadonly={isReadonly} />
      </FooterPressContext>
    </OpenOrderContext>
  );
}

/** One order in full, and what staff can do with it. If the screen gets another order, `key` starts the page anew. */
const OrderDetail: Screen<Params> = props => {
  const isLost = useMqttLost();
  const {orderId} = props.route.params;
  useLeaveUnless(Boolean(orderId));
  if (!orderId) return null;
  return (
    <>
      <ConnectionBar isConnected={!isLost} />
      <OrderPage key={orderId} {...props} />
    </>
  );
};

export default OrderDetail;
