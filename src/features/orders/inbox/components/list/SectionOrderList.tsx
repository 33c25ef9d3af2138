/*
 * Draws new and unpaid orders as two sections under sticky headers that open and close. Both kinds
 * of orders come from the store, while the closed sections are local state and are forgotten when
 * the list unmounts. That state decides which rows reach the list, what the headers show and
 * whether a footer may say that a section is empty.
 */
import {useCallback, useMemo, useState} from 'react';
import {type SectionListRenderItem, StyleSheet, View} from 'react-native';

import {useRevisedOrderItemEnabled} from '@/config/flags';
import {useOrderList} from '@/features/orders/order/useOrderList';
import {t} from '@/i18n/i18n';
import {useAppSelector} from '@/store/hooks';
import type {ListedOrder} from '@/store/listedOrder';
import {FocusAwareRefreshControl} from '@/ui/FocusAwareRefreshControl';
import {SectionList} from '@/ui/SectionList';
import {Gray, Space} from '@/ui/tokens';
import {useNextPageProps} from '@/ui/useNextPageProps';
import {loadNextNewOrders} from '../../loadNextPage';
import {openOrder} from '../../openOrder';
import {useCurrentOrderTab} from '../../useCurrentOrderTab';
import {keyOfOrder, useRenderOrder} from '../row/useRenderOrder';
import type {OrdersProps} from './List';
import {RenderSectionEmpty} from './RenderSectionEmpty';
import {SectionHeader} from './SectionHeader';
import {type ClosedSections, NEW_SECTION, type OrderSection, UNPAID_SECTION} from './sections';

/**
 * One shared array, so that a closed section gets the same reference each time its data is built.
 */
const noOrders: ListedOrder[] = [];

/** Two sections: the new orders, and the orders that wait for their payment. */
export function SectionOrderList({refresh, firstPageState, isLoaded}: OrdersProps) {
  const [orders, isFetching] = useOrderList();
  const unpaid = useAppSelector(state => state.orders.waitingPayment.items);
  const [tab] = useCurrentOrderTab();
  const hasCards = useRevisedOrderItemEnabled();
  const [closedSections, setClosedSections] = useState<ClosedSections>({});
  const renderOrder = useRenderOrder(openOrder);

  // Sets a new object instead of changing the old one, since the memo of `sections` compares
  // references. From `{}`, a press on section 0 gives `{0: true}`, and the next one `{0: false}`.
  const getToggle = (index: number) => () => setClosedSections({...closedSections, [index]: !closedSections[index]});

  const newTitle = t('order.new_order');
  const unpaidTitle = t('order.waiting_payment');
  // A closed section stays in the list with no rows, as its header is needed to open it again. Its
  // data alone therefore can't tell closed from empty, which is why the footer also gets
  // `closedSections`.
  const sections = useMemo(
    () => [
      {index: NEW_SECTION, title: newTitle, data: closedSections[NEW_SECTION] ? noOrders : orders},
      {index: UNPAID_SECTION, title: unpaidTitle, data: closedSections[UNPAID_SECTION] ? noOrders : unpaid},
    ],
    [closedSections, orders, unpaid, newTitle, unpaidTitle],
  );

  // Counts the rows in view across both sections: 3 new and 2 unpaid orders give 5 items, or 3
  // once the unpaid section is closed.
  const nextPageProps = useNextPageProps(
    sections.flatMap(({data}) => data),
    loadNextNewOrders,
    firstPageState,
  );
  // The space around a card belongs to each row here, whereas `FlatOrderList` sets it on the
  // content. Headers and footers thus keep the full width.
  const renderItem: SectionListRenderItem<ListedOrder, OrderSection> = useCallback(
    row => <View style={hasCards && styles.card}>{renderOrder(row)}</View>,
    [hasCards, renderOrder],
  );

  return (
    <SectionList
      sections={sections}
      keyExtractor={keyOfOrder}
      renderItem={renderItem}
      renderSectionHeader={({section}) => (
        <SectionHeader dropdown={closedSections} toggleExpandeSection={getToggle} section={section} />
      )}
      renderSectionFooter={({section}) =>
        isLoaded ? <RenderSectionEmpty dropdown={closedSections} section={section} status={tab} /> : null
      }
      stickySectionHeadersEnabled
      windowSize={9}
      initialNumToRender={12}
      maxToRenderPerBatch={20}
      refreshControl={<FocusAwareRefreshControl refreshing={isFetching} onRefresh={refresh} />}
      style={hasCards && styles.ground}
      testID="orderList_sectionList"
      {...nextPageProps}
    />
  );
}

const styles = StyleSheet.create({
  ground: {backgroundColor: Gray[25]},
  card: {paddingHorizontal: Space.S16, paddingVertical: Space.S4},
});
