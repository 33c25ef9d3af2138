/*
 * Turns the period in the route params into a list of orders. A load first fetches the ids of the
 * period, then the orders for these ids. The rows come from the store, not from the load's result,
 * so further pages reach the list the same way. When the shop or the period changes, or the page
 * closes, a cleanup resets that shared list. A press on a row opens the order read-only.
 */
import {useEffect, useEffectEvent} from 'react';
import {StyleSheet} from 'react-native';

import {navigate} from '@/base/navigate';
import type {Screen} from '@/base/screen';
import {useLoad} from '@/base/useLoad';
import {OrderItems} from '@/features/orders/history/components/OrderItems';
import {RenderStateStatus} from '@/features/orders/history/components/RenderStateStatus';
import {keyOfEntry, type ListedEntry, revenueTimeOf} from '@/features/orders/history/listedEntry';
import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useShopIfManaged} from '@/store/OneShop';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {EmptyList} from '@/ui/EmptyList';
import {FlatList} from '@/ui/FlatList';
import {FocusAwareRefreshControl} from '@/ui/FocusAwareRefreshControl';
import {NoRows} from '@/ui/NoRows';
import {Column, Gray} from '@/ui/tokens';
import {useNextPageProps} from '@/ui/useNextPageProps';

import {useMetricTracking} from '../../metrics/metricTracking';
import {actionsNotReadyToPickUpOrders} from '../../operations/notReadyToPickUpOrders';

/** From a link: milliseconds, or dates as text. */
type Params = {startDate?: unknown; endDate?: unknown} | undefined;

/**
 * Tries a number first, since a link carries milliseconds as text: "86400000" gives 86400000.
 * "1970-01-02" isn't a number, so it is parsed as a date and gives 86400000, too. A missing or
 * unreadable date gives NaN.
 */
const readTime = (date: unknown) => new Date(Number(date) || String(date)).getTime();

/**
 * Defined outside the component, so that the rows get the same function on every render.
 */
const renderStatus = (entry: ListedEntry) => <RenderStateStatus item={entry} />;

/** Lists orders that staff haven't marked as ready. They lower the shop's performance. */
const NotReadyToPickUpOrders: Screen<Params> = ({route: {params}}) => {
  const dispatch = useAppDispatch();
  const businessId = useShopIfManaged()?.id;
  const {orders} = useAppSelector(state => state.notReadyToPickUpOrders.value);
  const {trackNonReadyToPickupOrderListImpress, trackNonReadyToPickupOrderListClick} = useMetricTracking();
  // Both times stay plain numbers, since React compares dependencies by identity. A new Date
  // object on each render would run the cleanup below each time, whereas equal numbers, and even
  // NaN, count as unchanged.
  const startDate = readTime(params?.startDate);
  const endDate = readTime(params?.endDate);

  const [load, hasFailed, isLoading] = useLoad(async () => {
    // Without a shop or a readable period, the load ends without a request, and the page shows its
    // empty text.
    if (!businessId || Number.isNaN(startDate) || Number.isNaN(endDate)) return;
    const period = {startDate: String(startDate), endDate: String(endDate)};
    // The order matters: the second request needs the ids from the first. If the first rejects,
    // the second isn't sent.
    const ids = await dispatch(actionsNotReadyToPickUpOrders.getOrderIds(period));
    await dispatch(actionsNotReadyToPickUpOrders.getOrders(ids));
  }, [businessId, startDate, endDate]);
  // The next list must not begin with the orders of this one.
  useEffect(
    () => () => void dispatch(actionsNotReadyToPickUpOrders.reset()),
    [dispatch, businessId, startDate, endDate],
  );

  // Counts one impression per mount, even if the tracking function changes between renders.
  const trackImpress = useEffectEvent(trackNonReadyToPickupOrderListImpress);
  useEffect(() => trackImpress(), []);

  const open = ({foodOrder: order}: ListedEntry, index: number) => {
    // An entry may lack its food order. Then there is nothing to open, and the press isn't tracked
    // either.
    if (!order) return;
    trackNonReadyToPickupOrderListClick(order.orderId, index);
    navigate('orderDetail', {orderId: order.id, businessId: order.business?.id, readonly: true});
  };
  const nextPageProps = useNextPageProps(orders, () => dispatch(actionsNotReadyToPickUpOrders.loadMoreOrders()));
  return (
    <CustomSafeAreaView style={styles.page}>
      <FlatList<ListedEntry>
        data={orders}
        keyExtractor={keyOfEntry}
        renderItem={({item, index}) => (
          <OrderItems {...{item, index, renderStatus}} onClick={open} getDisplayTime={revenueTimeOf} />
        )}
        refreshControl={<FocusAwareRefreshControl onRefresh={load} />}
        ListEmptyComponent={
          <NoRows isFetching={isLoading} hasFailed={hasFailed} retry={load}>
            <EmptyList text={t('order_history.notReadyToPickUp.noData')} />
          </NoRows>
        }
        contentContainerStyle={[Column.List, orders.length === 0 && styles.empty]}
        {...nextPageProps}
      />
    </CustomSafeAreaView>
  );
};

/**
 * `empty` applies while there are no rows. It stretches the content to the height of the list, so
 * that the message is centred.
 */
const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  empty: {flexGrow: 1, justifyContent: 'center'},
});

export default NotReadyToPickUpOrders;
