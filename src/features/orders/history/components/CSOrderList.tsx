/*
 * Draws the support orders in the `contactCSOrders` state as rows that can be pressed. The first
 * load isn't made here but by `useLoadSupportOrders` in the header; this list dispatches only
 * refreshes, retries and further pages, with the same filters and topic from context. A press
 * hands the order and the topic to `selectSupportOrder`, and a spinner shows while `isOpening` is
 * set.
 */
import {type ListRenderItem, StyleSheet, View} from 'react-native';
import {useOneAtATime} from '@/base/useOneAtATime';
import {useFeatureFlagEnabled} from '@/config/flags';
import {t} from '@/i18n/i18n';
import {formatBaht} from '@/i18n/numbers';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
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
import {selectSupportOrder} from '../selectSupportOrder';
import {
  useCSOrderDateRangeFilterContext,
  useCSOrderStatusFilterContext,
  useCSOrderTopicContext,
} from '../supportFilters';
import {getCSOrderStatus, getCSOrderStatusText} from '../supportOrders';
import {OrderItems} from './OrderItems';
import {ClaimedAmount} from './RenderStateStatus';

/** The revenue and the status of an order. */
const ItemStatus = memo(function ItemStatus({item: {foodOrder: order}}: {item: ListedEntry}) {
  // Read before the first `return`, because React needs the same hooks in the same order on each
  // render.
  const topic = useCSOrderTopicContext();
  if (!order) return null;
  // Comes before the status check, so a claimed order shows its compensation whatever its status
  // is. A missing amount counts as 0.
  if (order.claimed) return <ClaimedAmount amount={order.claimedDetail?.amount ?? 0} />;
  // The group depends on the topic as well as on the status. Without a group, the row shows
  // neither revenue nor status.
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

/**
 * Shared by the heading and the empty list, so that both switch to their new wording together.
 */
const useSelfCancelEnabled = () => useFeatureFlagEnabled('dpq.omx-app.help-center-self-cancel.allowed-version');

function ListHeader() {
  const topic = useCSOrderTopicContext();
  const hasSelfCancel = useSelfCancelEnabled();
  // Stands below both hooks, which must run even if there is no heading.
  if (topic === 'NOT_SPECIFIED') return null;
  // The flag changes only this heading. The topic `CANCEL_ORDER` has its own text, whether the
  // flag is on or off.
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

/**
 * Kept outside the component, so that the rows get the same function on each render of the list.
 */
const renderStatus = (item: ListedEntry) => <ItemStatus item={item} />;

/**
 * An entry without an order draws no row at all, so the 0 matters only for an order that lacks its
 * placed time.
 */
const placedTime = ({foodOrder}: ListedEntry) => foodOrder?.orderPlacedTime ?? 0;

/** The orders from which staff choose, either to cancel one or to chat with customer support ("CS") about it. */
export function CSOrderList() {
  const dispatch = useAppDispatch();
  const [orderStatuses] = useCSOrderStatusFilterContext();
  const [dateRange] = useCSOrderDateRangeFilterContext();
  const topic = useCSOrderTopicContext();
  const {value, isFetching, hasFailed} = useAppSelector(state => state.contactCSOrders);
  const {orders} = value;
  // Binds the current topic to the press, so that the same rows serve both cancelling and
  // chatting.
  const [select, isOpening] = useOneAtATime((order: OrderDetail) => selectSupportOrder(topic, order));
  // Has the same three values as the header's `getOrders`, so that a refresh or a further page
  // asks for the same selection as the first load.
  const filter = {orderStatuses, dateRange, topic};

  const press = ({foodOrder}: ListedEntry) => foodOrder && select(foodOrder);
  const renderItem: ListRenderItem<ListedEntry> = ({item, index}) => (
    <OrderItems {...{item, index, renderStatus}} onClick={press} getDisplayTime={placedTime} showArrowIcon />
  );
  // These props are spread last on the list, so they would replace an earlier prop of the same
  // name.
  const nextPageProps = useNextPageProps(orders, () => dispatch(actionsContactCSOrders.loadMoreOrders(filter)));
  // Serves both the pull to refresh and the retry in the empty list.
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

/**
 * `flexGrow` stretches the content of an empty list to the list's full height. Without it,
 * `justifyContent` would have no spare room in which to centre the message.
 */
const styles = StyleSheet.create({
  status: {alignItems: 'flex-end'},
  heading: {padding: Space.S16},
  empty: {flexGrow: 1, justifyContent: 'center'},
});
