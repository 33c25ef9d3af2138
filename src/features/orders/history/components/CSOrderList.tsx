import {type ListRenderItem, StyleSheet, View} from 'react-native';
import {failIfPageChanges} from '@/base/failIfPageChanges';
import {navigate} from '@/base/navigate';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {useOneAtATime} from '@/base/useOneAtATime';
import {useFeatureFlagEnabled} from '@/config/flags';
import {actionsOrderDetail} from '@/features/orders/order/operations/orderDetail';
import {tellOrderChanged} from '@/features/orders/order/overtaken';
import {eventOrderDetail} from '@/features/orders/order/state/orderDetail';
import {eventOrderDetailPage} from '@/features/orders/order/state/orderDetailPage';
import {t} from '@/i18n/i18n';
import {formatBaht} from '@/i18n/numbers';
import {hasEnded} from '@/shared/orders/orderEnd';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {startSalesforceChat} from '@/shared/support/supportChat';
import {getStore} from '@/store/current';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import type {AppThunk} from '@/store/types';
import {AppText} from '@/ui/AppText';
import {EmptyList} from '@/ui/EmptyList';
import {FlatList} from '@/ui/FlatList';
import {FocusAwareRefreshControl} from '@/ui/FocusAwareRefreshControl';
import {memo} from '@/ui/memo';
import {NoRows} from '@/ui/NoRows';
import {Spinner} from '@/ui/Spinner';
import {Red, Space} from '@/ui/tokens';
import {useNextPageProps} from '@/ui/useNextPageProps';

import {keyOfEntry, type ListedEntry} from '../listedEntry';
import {actionsContactCSOrders} from '../operations/contactCSOrders';
import {getIsOrderSelfCancelable} from '../orderSelfCancel';
import {
  useCSOrderDateRangeFilterContext,
  useCSOrderStatusFilterContext,
  useCSOrderTopicContext,
} from '../supportFilters';
import {type CSOrderContactTopic, getCSOrderStatus, getCSOrderStatusText} from '../supportOrders';
import {SELF_CANCEL_LIST} from '../useCancelFlow';
import {OrderItems} from './OrderItems';
import {ClaimedAmount} from './RenderStateStatus';

const trackPress = (cd: string, {orderId, orderStatus}: OrderDetail) =>
  customTrackEvent({cd, ec: 'ordersButton', ea: EVENT_ACTION.click, c: {orderId, orderStatus}});

/** Opens the cancel page or, if only support can cancel the order, a chat with support. */
const startCancellation =
  (order: OrderDetail): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const restaurant = getState().restaurant.value;
    if (!restaurant) return;
    const ids = {businessId: restaurant.id, orderId: order.id};
    // Don't set `replaceCurrentState`: the order would count as open before staff see its page, and wouldn't ring.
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

async function selectOrder(topic: CSOrderContactTopic, order: OrderDetail) {
  const {dispatch, getState} = getStore();
  if (topic === 'CANCEL_ORDER') return dispatch(startCancellation(order));
  trackPress('helpOrdersList', order);
  startSalesforceChat({useCase: 'HELP_ORDER', restaurant: getState().restaurant.value, order});
}

/** The revenue and the status of an order. */
const ItemStatus = memo(function ItemStatus({item: {foodOrder: order}}: {item: ListedEntry}) {
  const topic = useCSOrderTopicContext();
  if (!order) return null;
  if (order.claimed) return <ClaimedAmount amount={order.claimedDetail?.amount ?? 0} />;
  const group = getCSOrderStatus(order.orderStatus, topic);
  if (!group) return null;
  if (group === 'Canceled') {
    return (
      <AppText fontSize="S16" color={Red[600]}>
        {t('order_history.status_cancel')}
      </AppText>
    );
  }
  return (
    <View style={styles.status}>
      <AppText fontSize="S16">{formatBaht(order.revenueAmount)}</AppText>
      <AppText>{getCSOrderStatusText(group)}</AppText>
    </View>
  );
});

const useSelfCancelEnabled = () => useFeatureFlagEnabled('dpq.omx-app.help-center-self-cancel.allowed-version');

function ListHeader() {
  const topic = useCSOrderTopicContext();
  const hasSelfCancel = useSelfCancelEnabled();
  if (topic === 'NOT_SPECIFIED') return null;
  const helpHeading = t(hasSelfCancel ? 'contactCSOrders.newListHeaderTitle' : 'contactCSOrders.listHeaderTitle');
  return (
    <AppText role="heading" fontWeight="Bold" fontSize="S16" style={styles.heading}>
      {topic === 'CANCEL_ORDER' ? t('contactCSOrders.cancelOrderListHeaderTitle') : helpHeading}
    </AppText>
  );
}

const NoOrders = () => (
  <EmptyList
    title={t('contactCSOrders.emptyList.title')}
    text={t(
      useSelfCancelEnabled() ? 'contactCSOrders.emptyList.newDescription' : 'contactCSOrders.emptyList.description',
    )}
  />
);

const renderStatus = (item: ListedEntry) => <ItemStatus item={item} />;

const placedTime = ({foodOrder}: ListedEntry) => foodOrder?.orderPlacedTime ?? 0;

/** The orders from which staff choose, either to cancel one or to chat with customer support ("CS") about it. */
export function CSOrderList() {
  const dispatch = useAppDispatch();
  const [orderStatuses] = useCSOrderStatusFilterContext();
  const [dateRange] = useCSOrderDateRangeFilterContext();
  const topic = useCSOrderTopicContext();
  const {value, isFetching, hasFailed} = useAppSelector(state => state.contactCSOrders);
  const {orders} = value;
  const [select, isOpening] = useOneAtATime((order: OrderDetail) => selectOrder(topic, order));
  const filter = {orderStatuses, dateRange, topic};

  const press = ({foodOrder}: ListedEntry) => foodOrder && select(foodOrder);
  const renderItem: ListRenderItem<ListedEntry> = ({item, index}) => (
    <OrderItems {...{item, index, renderStatus}} onClick={press} getDisplayTime={placedTime} showArrowIcon />
  );
  const nextPageProps = useNextPageProps(orders, () => dispatch(actionsContactCSOrders.loadMoreOrders(filter)));
  const refresh = () => dispatch(actionsContactCSOrders.getOrders(filter));
  return (
    <>
      <Spinner visible={isOpening} />
      <FlatList
        data={orders}
        keyExtractor={keyOfEntry}
        renderItem={renderItem}
        ListHeaderComponent={orders.length > 0 ? ListHeader : null}
        ListEmptyComponent={
          <NoRows {...{isFetching, hasFailed}} retry={refresh}>
            <NoOrders />
          </NoRows>
        }
        refreshControl={<FocusAwareRefreshControl onRefresh={refresh} />}
        contentContainerStyle={orders.length === 0 && styles.empty}
        testID="supportOrders_list"
        {...nextPageProps}
      />
    </>
  );
}

const styles = StyleSheet.create({
  status: {alignItems: 'flex-end'},
  heading: {padding: Space.S16},
  empty: {flexGrow: 1, justifyContent: 'center'},
});
