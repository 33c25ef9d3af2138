/*
 * Shows the orders that the store keeps under the first day of the chosen range. The entries pass
 * through `useEntries`, which may mark one of them for a tooltip, and then go to the list. Loading
 * happens through dispatched actions: the next page, a pull to refresh or a retry. The callbacks
 * of the rows live outside the component and reach the store through `getStore`, so they stay the
 * same functions on every render.
 */
import type {FlashListRef} from '@shopify/flash-list';
import {useEffect, useMemo, useRef, useState} from 'react';
import {StyleSheet, type ViewToken} from 'react-native';

import {TABBAR_SPACE} from '@/base/constants/tabBar';
import {fireAndForget} from '@/base/fireAndForget';
import {navigate} from '@/base/navigate';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {getStore} from '@/store/current';
import {useUserId} from '@/store/currentReaders';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsStorage} from '@/store/operations/storage';
import {selectUserId} from '@/store/selectUserId';
import type {AppThunk} from '@/store/types';
import {FocusAwareRefreshControl} from '@/ui/FocusAwareRefreshControl';
import {LongList} from '@/ui/LongList';
import {NoRows} from '@/ui/NoRows';
import {useNextPageProps} from '@/ui/useNextPageProps';
import {OrderItems} from '../../components/OrderItems';
import {RenderStateStatus} from '../../components/RenderStateStatus';
import {toServerDay} from '../../days';
import {isShowAdsBadge, isUnreadCancellation, keyOfEntry, type ListedEntry, revenueTimeOf} from '../../listedEntry';
import {actionsOrderHistory} from '../../operations/orderHistory';
import {reloadHistory, reloadHistoryList} from '../../reloadHistory';
import {EmptyOrderList} from './EmptyOrderList';
import {OrderHistoryHeader} from './OrderHistoryHeader';

/**
 * One shared array for days without entries. A new `[]` in the selector would be a different value
 * on each call, which causes needless renders and defeats the `useMemo` in `useEntries`.
 */
const noEntries: ListedEntry[] = [];

/** Returns the first entry with an ad badge, unless the user has seen the tooltip about the badge before. */
function useEntryToExplain(entries: ListedEntry[]): ListedEntry | undefined {
  const userId = useUserId();
  // `useState` keeps only the first result of the selector. The effect below soon stores that the
  // tooltip was seen, and with a live value the tooltip would vanish at once. Without a user id it
  // counts as explained, since there is nobody to remember it for.
  const [wasExplained] = useState(useAppSelector(state => !userId || Boolean(state.storage.tooltipAdsBadge[userId])));
  const entryToExplain = wasExplained ? undefined : entries.find(({foodOrder}) => isShowAdsBadge({order: foodOrder}));
  // The effect depends on this boolean and not on the entry, so it doesn't store the flag again
  // when a reload brings new entry objects.
  const isExplaining = entryToExplain !== undefined;
  useEffect(() => {
    if (isExplaining) getStore().dispatch(rememberExplained());
  }, [isExplaining]);
  return entryToExplain;
}

/** Returns the orders of the list. One may have a tooltip about its ad badge. */
function useEntries(firstDay: string): ListedEntry[] {
  const entries = useAppSelector(state => state.orderHistory.value.items[firstDay] ?? noEntries);
  const entryToExplain = useEntryToExplain(entries);
  // Only the marked entry is copied; the others keep their identity. The comparison by reference
  // works because `entryToExplain` was found in this same `entries` array.
  return useMemo(() => {
    if (!entryToExplain) return entries;
    return entries.map(entry => (entry === entryToExplain ? {...entry, isShowTooltip: true} : entry));
  }, [entryToExplain, entries]);
}

/**
 * Spreads the stored map first, so the flags of other users on this device survive: `{7: true}`
 * becomes `{7: true, 9: true}` for user 9.
 */
const rememberExplained = (): AppThunk => (dispatch, getState) => {
  const userId = selectUserId(getState());
  if (!userId) return;
  const {tooltipAdsBadge} = getState().storage;
  fireAndForget(dispatch(actionsStorage.set('tooltipAdsBadge', {...tooltipAdsBadge, [userId]: true})));
};

/**
 * Marking a cancellation as read is not awaited, so a slow or failed request doesn't hold up the
 * navigation. Note the two ids: tracking uses `orderId`, while the detail screen and the read
 * action use `id`.
 */
function openOrder({foodOrder: order}: ListedEntry) {
  if (!order) return;
  const {dispatch, getState} = getStore();
  if (isUnreadCancellation(order)) fireAndForget(dispatch(actionsOrderHistory.read(getState().dateRange, order.id)));
  customTrackEvent({ec: 'viewOrderDetail', ea: EVENT_ACTION.click, el: 'orderHistory', c: {orderId: order.orderId}});
  navigate('orderDetail', {orderId: order.id, businessId: order.business?.id, readonly: true});
}

const viewabilityConfig = {itemVisiblePercentThreshold: 80};

/**
 * `changed` also holds rows that have just left the view, and these are skipped. An order that
 * scrolls out and back in is tracked again.
 */
function trackSeen({changed}: {changed: ViewToken<ListedEntry>[]}) {
  for (const {isViewable, item} of changed) {
    if (!isViewable || !item.foodOrder) continue;
    customTrackEvent({ec: 'orderList', ea: EVENT_ACTION.impress, c: {orderId: item.foodOrder.orderId}});
  }
}

const renderStatus = (item: ListedEntry) => <RenderStateStatus item={item} />;
const renderItem = ({item, index}: {item: ListedEntry; index: number}) => (
  <OrderItems
    {...{item, index, renderStatus}}
    onClick={openOrder}
    getDisplayTime={revenueTimeOf}
    showAds
    isSelectable
  />
);

/** The orders of the chosen days. */
export function OrderList() {
  const dispatch = useAppDispatch();
  const dateRange = useAppSelector(state => state.dateRange);
  const {startDate} = dateRange;
  // The last day is not part of the key. The range from 1 to 7 March 2024 is looked up as
  // `2024-03-01`, as is any other range that starts on that day.
  const firstDay = toServerDay(startDate);
  const entries = useEntries(firstDay);
  const hasFailed = useAppSelector(state => state.orderHistory.hasFailed);
  // Tells a day that was never loaded (undefined) from a loaded day without orders (an empty
  // array). `entries` is empty in both cases, but only the first may show the spinner.
  const isLoaded = useAppSelector(state => state.orderHistory.value.items[firstDay] !== undefined);

  const nextPageProps = useNextPageProps(entries, () => dispatch(actionsOrderHistory.loadMore(startDate)));
  const list = useRef<FlashListRef<ListedEntry>>(null);
  // A notice sets a new `dateRange`, even for the same days. Scroll to the top, where its orders may be.
  useEffect(() => list.current?.scrollToOffset({offset: 0, animated: false}), [dateRange]);
  return (
    <LongList
      ref={list}
      data={entries}
      keyExtractor={keyOfEntry}
      renderItem={renderItem}
      ListHeaderComponent={<OrderHistoryHeader />}
      ListEmptyComponent={
        <NoRows
          // During a reload, the old orders stay, and no spinner shows.
          isFetching={!isLoaded && !hasFailed}
          hasFailed={hasFailed}
          retry={() => dispatch(reloadHistoryList())}
        >
          <EmptyOrderList />
        </NoRows>
      }
      onViewableItemsChanged={trackSeen}
      viewabilityConfig={viewabilityConfig}
      refreshControl={<FocusAwareRefreshControl onRefresh={() => dispatch(reloadHistory())} />}
      contentContainerStyle={styles.content}
      testID="orderHistory_list"
      {...nextPageProps}
    />
  );
}

/**
 * Lets the last order scroll clear of the tab bar.
 */
const styles = StyleSheet.create({content: {paddingBottom: TABBAR_SPACE}});
