/*
 * Lets staff narrow the support orders by dates and statuses, and loads the orders that match.
 * Both values live in context: confirming a new one renders the header again, which gives the
 * focus effect new dependencies and so dispatches `getOrders`. The pickers therefore don't load
 * anything themselves. `CSOrderList` reads the result from the store.
 */
import {useFocusEffect} from '@react-navigation/native';
import {useCallback, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {fireAndForget} from '@/base/fireAndForget';

import {t} from '@/i18n/i18n';
import {useAppDispatch} from '@/store/hooks';
import {useShopIfManaged} from '@/store/OneShop';
import {Gray, Space} from '@/ui/tokens';

import {actionsContactCSOrders} from '../operations/contactCSOrders';
import RangePicker from '../screens/RangePicker/RangePicker';
import {
  useCSOrderDateRangeFilterContext,
  useCSOrderStatusFilterContext,
  useCSOrderTopicContext,
} from '../supportFilters';
import {CS_ORDER_STATUS_CHOICES, getCSOrderStatusText, getDateRangeText, getOrderStatusesText} from '../supportOrders';
import {FilterButton} from './FilterButton';
import {MultipleSelectButton} from './MultipleSelectButton';

/** True for the list of orders to cancel. Its filters are read-only: it shows all orders that can be cancelled. */
const useIsReadOnly = () => useCSOrderTopicContext() === 'CANCEL_ORDER';

function DateRangeFilter() {
  const [dateRange, setDateRange] = useCSOrderDateRangeFilterContext();
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <FilterButton
        text={getDateRangeText(dateRange)}
        disabled={useIsReadOnly()}
        onPress={() => setIsOpen(true)}
        testID="supportOrders_dates"
      />
      <RangePicker
        dateRange={dateRange}
        visible={isOpen}
        onDismiss={() => setIsOpen(false)}
        onConfirm={range => {
          // Storing the range is enough to reload the list, since the load effect depends on it. A
          // dismissal skips this line and keeps the old range.
          setDateRange(range);
          setIsOpen(false);
        }}
      />
    </>
  );
}

function StatusesFilter() {
  const [statuses, setStatuses] = useCSOrderStatusFilterContext();
  return (
    <MultipleSelectButton
      choices={CS_ORDER_STATUS_CHOICES}
      values={statuses}
      onChange={setStatuses}
      renderText={getOrderStatusesText}
      renderItemLabel={getCSOrderStatusText}
      extractId={status => status}
      bottomSheetTitle={t('contactCSOrders.selectOrderStatus')}
      disabled={useIsReadOnly()}
      testID="supportOrders_statuses"
    />
  );
}

/** Loads the list when the screen gets the focus, and when a filter changes. */
function useLoadSupportOrders() {
  const dispatch = useAppDispatch();
  const [orderStatuses] = useCSOrderStatusFilterContext();
  const [dateRange] = useCSOrderDateRangeFilterContext();
  const topic = useCSOrderTopicContext();
  // Only the id goes into the dependencies, so other changes to the shop don't reload the list.
  const shopId = useShopIfManaged()?.id;
  // `useFocusEffect` runs again when its callback is a new function. Without `useCallback`, each
  // render of the focused screen would load the list again.
  useFocusEffect(
    useCallback(() => {
      // Nothing loads without a shop id. The effect runs again as soon as there is one.
      if (!shopId) return undefined;
      fireAndForget(dispatch(actionsContactCSOrders.getOrders({orderStatuses, dateRange, topic})));
      // Runs when the screen loses the focus or unmounts, and also before the effect runs again. A
      // changed filter thus dispatches `reset` first and `getOrders` second.
      return () => dispatch(actionsContactCSOrders.reset());
    }, [dispatch, shopId, orderStatuses, dateRange, topic]),
  );
}

/** The filters of the list, which also load it. */
export function ContactCSOrdersHeader() {
  useLoadSupportOrders();
  return (
    <View style={styles.header}>
      <DateRangeFilter />
      <StatusesFilter />
    </View>
  );
}

const styles = StyleSheet.create({
  header: {flexDirection: 'row', gap: Space.S8, padding: Space.S16, backgroundColor: Gray[25]},
});
