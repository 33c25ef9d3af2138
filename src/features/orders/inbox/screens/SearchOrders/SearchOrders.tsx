/*
 * Shows the orders that the search has put into `state.searchOrders`. `SearchBar` writes the query
 * and starts the first search. The list here renders the orders, asks `loadMore` for further
 * pages, and leaves an empty result to `SearchEmptyResult`. All of them share that one part of the
 * store, which is reset when the page closes, so the next visit starts without old digits or
 * orders.
 */
import {useCallback, useEffect} from 'react';
import {type ListRenderItem, StyleSheet, View} from 'react-native';
import {fireAndForget} from '@/base/fireAndForget';
import type {Screen} from '@/base/screen';
import {useRevisedOrderItemEnabled} from '@/config/flags';
import {ReadyToPickupOrderProvider} from '@/features/orders/order/components/ReadyToPickupOrderProvider';
import {mapOrderStatusToOrderTabStatus} from '@/features/orders/order/orderStates';
import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import type {ListedOrder} from '@/store/listedOrder';
import type {AppThunk} from '@/store/types';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {EmptyList} from '@/ui/EmptyList';
import {FlatList} from '@/ui/FlatList';
import {NoRows} from '@/ui/NoRows';
import {Column, Gray, Space} from '@/ui/tokens';
import {useNextPageProps} from '@/ui/useNextPageProps';
import {keyOfOrder, useRenderOrder} from '../../components/row/useRenderOrder';
import {CountUpTimerProvider} from '../../countUpTimer';
import {openFoundOrder} from '../../openOrder';
import {actionsSearchOrders} from '../../operations/searchOrders';
import {eventSearchOrders} from '../../state/searchOrders';
import {RowTabContext} from '../../useCurrentOrderTab';
import {MAX_SHORT_ID_LENGTH, SearchBar} from './SearchBar';

/**
 * Stands in for the rows while there are none. It reads its state from the store because the list
 * gets the component itself, not an element with props. Defined outside the page, it keeps its
 * identity between renders and is not mounted anew.
 */
function SearchEmptyResult() {
  const dispatch = useAppDispatch();
  const {isFetching, hasFailed, searchQuery} = useAppSelector(state => state.searchOrders);
  const retry = () => fireAndForget(dispatch(actionsSearchOrders.fetchOrdersByShortId(searchQuery)));
  // Nothing has been searched for yet, so "not found" would be wrong.
  if (searchQuery.length < MAX_SHORT_ID_LENGTH) return null;
  return (
    <View style={styles.empty}>
      <NoRows {...{isFetching, hasFailed, retry}}>
        <EmptyList text={t('order.orderNotFound')} />
      </NoRows>
    </View>
  );
}

/**
 * A thunk, so that it reads the query and the token at the moment the end of the list is reached,
 * not those of an earlier render.
 */
const loadMore = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const {searchQuery, nextPageToken} = getState().searchOrders;
  // `SearchBar` empties the token with each change of the query. Scrolling during the typing pause
  // therefore fetches nothing.
  if (searchQuery.length < MAX_SHORT_ID_LENGTH || !nextPageToken) return;
  await dispatch(actionsSearchOrders.fetchOrdersByShortId(searchQuery));
};

/** Finds an order of the chosen branch by the last four digits of its number. */
const SearchOrders: Screen = () => {
  const dispatch = useAppDispatch();
  const orders = useAppSelector(state => state.searchOrders.orders);
  const renderOrder = useRenderOrder(openFoundOrder);
  // One result list can mix orders of several states, so each row gets its own tab through the
  // context. An order in progress keeps its ready button even if the order list was left on the
  // finished tab.
  const renderItem: ListRenderItem<ListedOrder> = useCallback(
    row => (
      // Cancelled orders have no tab. Show them like finished ones.
      <RowTabContext value={mapOrderStatusToOrderTabStatus(row.item.orderStatus) ?? 'FINISH'}>
        {renderOrder(row)}
      </RowTabContext>
    ),
    [renderOrder],
  );
  const nextPageProps = useNextPageProps(orders, () => dispatch(loadMore()));
  // Only a list with orders gets the spacing of cards. An empty one grows to the full height
  // instead, so that its message can be centred.
  const hasCards = useRevisedOrderItemEnabled();
  // The effect does nothing on mount; only its cleanup resets the search.
  useEffect(() => () => void dispatch(eventSearchOrders.reset()), [dispatch]);

  return (
    <CountUpTimerProvider>
      <ReadyToPickupOrderProvider>
        <CustomSafeAreaView style={styles.page} testID="searchOrders_page">
          <SearchBar />
          <FlatList
            data={orders}
            keyExtractor={keyOfOrder}
            renderItem={renderItem}
            keyboardShouldPersistTaps="handled"
            ListEmptyComponent={SearchEmptyResult}
            contentContainerStyle={[Column.List, orders.length === 0 ? styles.fill : hasCards && styles.cards]}
            testID="searchOrders_results"
            {...nextPageProps}
          />
        </CustomSafeAreaView>
      </ReadyToPickupOrderProvider>
    </CountUpTimerProvider>
  );
};

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  fill: {flexGrow: 1},
  cards: {gap: Space.S8, padding: Space.S16},
  empty: {flexGrow: 1, justifyContent: 'center'},
});

export default SearchOrders;
