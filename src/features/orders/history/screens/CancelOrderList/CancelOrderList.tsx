/*
 * Lists the orders named by the ids in the route's params. The ids are read once per mount, the
 * list in the store is emptied, and then pages are loaded into the store, from where the rows are
 * drawn. The first load also sends one impression event, whether it succeeds, fails or has nothing
 * to ask for. Pressing a row opens that order as read-only.
 */
import {useLayoutEffect, useRef, useState} from 'react';
import {type ListRenderItem, StyleSheet} from 'react-native';
import {execPromise} from '@/base/execPromise';

import {fireAndForget} from '@/base/fireAndForget';
import {navigate} from '@/base/navigate';
import type {Screen, ScreenProps} from '@/base/screen';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {useLoad} from '@/base/useLoad';
import {t} from '@/i18n/i18n';
import {getStore} from '@/store/current';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {EmptyList} from '@/ui/EmptyList';
import {FlatList} from '@/ui/FlatList';
import {FocusAwareRefreshControl} from '@/ui/FocusAwareRefreshControl';
import {NoRows} from '@/ui/NoRows';
import {Column, Gray} from '@/ui/tokens';
import {useNextPageProps} from '@/ui/useNextPageProps';
import {OrderItems} from '../../components/OrderItems';
import {RenderStateStatus} from '../../components/RenderStateStatus';
import {keyOfEntry, type ListedEntry, revenueTimeOf} from '../../listedEntry';
import {actionsOrderHistory} from '../../operations/orderHistory';
import {eventOrderHistory} from '../../state/orderHistory';

/** The params of a deep link, which may be anything. A single id comes without a list. */
type Params = {orderIds?: unknown; title?: unknown} | undefined;

/**
 * Wraps a single value in a list, then keeps what consists of digits alone. 12 gives [12], ['12',
 * 'x', 7] gives [12, 7], and undefined gives [], since its text form has no digits.
 */
const readIds = (orderIds: unknown): number[] =>
  [orderIds].flat().flatMap(id => (/^\d+$/.test(String(id)) ? Number(id) : []));

const renderStatus = (entry: ListedEntry) => <RenderStateStatus item={entry} showCancelOrderPrice />;

function trackImpression(entries: ListedEntry[]) {
  // An empty list joins to an empty text, which becomes undefined so that the event carries no
  // blank id. Ids 5 and 8 become '5|8'.
  const orderId = entries.map(({foodOrder}) => foodOrder?.orderId).join('|') || undefined;
  customTrackEvent({ec: 'metricCanceledOrderList', ea: EVENT_ACTION.impress, el: 'metricDashboard', c: {orderId}});
}

function openOrder({foodOrder: order}: ListedEntry, index: number) {
  // An entry may lack its order; there is then nothing to open or track.
  if (!order) return;
  customTrackEvent({
    ec: 'orderDetailButton',
    ea: EVENT_ACTION.click,
    el: 'metricDashboard',
    c: {orderId: order.orderId, orderIndex: String(index)},
  });
  // Not awaited, so the order screen opens at once whatever becomes of this request.
  fireAndForget(getStore().dispatch(actionsOrderHistory.readCancelOrder(order.id)));
  navigate('orderDetail', {orderId: order.id, businessId: order.business?.id, readonly: true});
}

/**
 * Defined outside the component, so the list gets the same function at each render.
 */
const renderItem: ListRenderItem<ListedEntry> = ({item, index}) => (
  <OrderItems {...{item, index, renderStatus}} onClick={openOrder} getDisplayTime={revenueTimeOf} />
);

function CancelledOrders({route: {params}, navigation}: ScreenProps<Params>) {
  const dispatch = useAppDispatch();
  // Kept in state so that first load, refresh and further pages ask for the same ids. Other ids
  // arrive through a remount, which the key in `CancelOrderList` forces.
  const [ids] = useState(() => readIds(params?.orderIds));
  const title = params?.title;
  const {items} = useAppSelector(state => state.orderHistory.value.cancelledOrder);

  // A layout effect sets the title before the screen is painted. Without a title in the link the
  // header stays blank.
  useLayoutEffect(() => {
    navigation.setOptions({title: title === undefined ? '' : String(title)});
  }, [navigation, title]);

  // Remove the orders of an earlier link.
  useLayoutEffect(() => {
    dispatch(eventOrderHistory.setCancelledOrder([]));
    // The paging position belongs to the earlier ids too, so it must go together with the rows.
    dispatch(eventOrderHistory.setCancelledOrderNextPage(undefined));
  }, [dispatch]);

  // False starts from the first page, for opening and refreshing; true asks for the page after the
  // rows already shown.
  const loadPage = (isLoadMore: boolean) => dispatch(actionsOrderHistory.getOrdersById(ids, isLoadMore));
  const nextPageProps = useNextPageProps(items, () => loadPage(true));
  // A ref rather than state, as it changes nothing on screen. It limits the impression to one per
  // mount, so refreshes and retries aren't counted.
  const isTracked = useRef(false);
  const trackFirstLoad = (entries: ListedEntry[]) => {
    if (!isTracked.current) trackImpression(entries);
    isTracked.current = true;
  };
  const [load, hasFailed, isLoading] = useLoad(async () => {
    // Without usable ids no request is made. The impression is still sent, and the screen ends up
    // with the empty text.
    if (ids.length === 0) {
      trackFirstLoad([]);
      return;
    }
    // Receives the failure as a value instead of an exception, so that the impression can be sent
    // before the failure is passed on.
    const [entries, failure] = await execPromise(loadPage(false));
    trackFirstLoad(entries ?? []);
    // Thrown again so that `useLoad` learns of it; otherwise a failed load would look like an
    // empty result.
    if (!entries) throw failure;
  });

  return (
    <CustomSafeAreaView style={styles.page} testID="cancelOrderList_page">
      <FlatList
        data={items}
        keyExtractor={keyOfEntry}
        renderItem={renderItem}
        refreshControl={<FocusAwareRefreshControl onRefresh={load} />}
        ListEmptyComponent={
          <NoRows isFetching={isLoading} hasFailed={hasFailed} retry={load}>
            <EmptyList text={t('order_history.pos.noResult')} />
          </NoRows>
        }
        contentContainerStyle={[Column.List, items.length === 0 && styles.empty]}
        {...nextPageProps}
      />
    </CustomSafeAreaView>
  );
}

/**
 * Shows the cancelled orders whose ids are in a link, with their lost revenue. The shop's performance figures have such
 * links. If a link with other ids opens, the page remounts.
 */
const CancelOrderList: Screen<Params> = props => (
  <CancelledOrders key={String(props.route.params?.orderIds)} {...props} />
);

/**
 * `flexGrow` lets the content fill the page when there are no rows, which is what centres the
 * message vertically.
 */
const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  empty: {flexGrow: 1, justifyContent: 'center'},
});

export default CancelOrderList;
