/*
 * Draws the orders of the current tab as one list that can be pulled to refresh and loads further
 * pages through `loadNextPage`. The orders come from the store, while the parent passes the
 * refresh and the state of the first load. One flag switches the layout between plain rows and
 * cards, and with it the place of the banner.
 */
import {StyleSheet} from 'react-native';

import {useRevisedOrderItemEnabled} from '@/config/flags';
import {useOrderList} from '@/features/orders/order/useOrderList';
import {FlatList} from '@/ui/FlatList';
import {FocusAwareRefreshControl} from '@/ui/FocusAwareRefreshControl';
import {Gray, Space} from '@/ui/tokens';
import {useNextPageProps} from '@/ui/useNextPageProps';
import {loadNextPage} from '../../loadNextPage';
import {openAndTrackOrder} from '../../openOrder';
import {useCurrentOrderTab} from '../../useCurrentOrderTab';
import {keyOfOrder, useRenderOrder} from '../row/useRenderOrder';
import type {OrdersProps} from './List';
import {ListEmpty} from './ListEmpty';
import {ListHeaderComponent} from './ListHeaderComponent';

/** The orders of a tab, without sections. */
export function FlatOrderList({refresh, firstPageState, isLoaded}: OrdersProps) {
  const [orders, isFetching] = useOrderList();
  const [tab] = useCurrentOrderTab();
  const hasCards = useRevisedOrderItemEnabled();
  const renderItem = useRenderOrder(openAndTrackOrder);
  // Spread last onto the list, so its props win over those of the same name above it.
  const nextPageProps = useNextPageProps(orders, loadNextPage, firstPageState);

  // Without cards, the banner is the list's own header and sticks as item 0. Until the tab is
  // loaded, the empty component is null, so nobody reads "no orders" too early.
  return (
    <>
      {/* Outside of the list, whose margin is only for the cards. */}
      {hasCards && <ListHeaderComponent />}
      <FlatList
        data={orders}
        keyExtractor={keyOfOrder}
        renderItem={renderItem}
        windowSize={9}
        initialNumToRender={12}
        maxToRenderPerBatch={20}
        refreshControl={<FocusAwareRefreshControl refreshing={isFetching} onRefresh={refresh} />}
        ListEmptyComponent={isLoaded ? <ListEmpty status={tab} /> : null}
        ListHeaderComponent={hasCards ? undefined : ListHeaderComponent}
        stickyHeaderIndices={hasCards ? undefined : [0]}
        scrollIndicatorInsets={{right: 1}}
        style={hasCards && styles.ground}
        contentContainerStyle={[hasCards && orders.length > 0 && styles.cards, orders.length === 0 && styles.empty]}
        testID="orderList_virtualizedList"
        {...nextPageProps}
      />
    </>
  );
}

/**
 * `empty` lets the content fill the height of the list, which `ListEmpty` needs to centre its
 * message. `cards` is left out for an empty list, so that its padding doesn't frame that page.
 */
const styles = StyleSheet.create({
  ground: {backgroundColor: Gray[25]},
  cards: {gap: Space.S8, padding: Space.S16},
  empty: {flexGrow: 1},
});
