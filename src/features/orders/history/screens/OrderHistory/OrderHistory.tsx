import type {BottomTabNavigationProp} from '@react-navigation/bottom-tabs';
import {type ParamListBase, useNavigation} from '@react-navigation/native';
import {useEffect, useEffectEvent} from 'react';
import {StyleSheet, View} from 'react-native';
import {fireAndForget} from '@/base/fireAndForget';
import type {Screen, ScreenProps} from '@/base/screen';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {TestBar} from '@/features/orders/order/components/TestBar';
import {dismissCancelNotifications} from '@/shared/alerts/cancelledOrders';
import {isCancelled} from '@/shared/orders/orderEnd';
import {useIsTestMode, usePermissions} from '@/store/currentReaders';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {hasPermissionForManaged} from '@/store/permissionSelectors';
import {ShopProvider} from '@/store/ShopProvider';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Column, Gray} from '@/ui/tokens';
import {useIsScreenVisible} from '@/ui/useIsScreenVisible';
import {useVisitKey} from '@/ui/useVisitKey';
import {toServerDay} from '../../days';
import {
  type CancelledOrdersFilter,
  resetFiltersUntilClose,
  showCancelledInHistory,
  showDefaultHistory,
} from '../../historyView';
import {historyBranch, reloadHistory} from '../../reloadHistory';
import {NoPermission} from './NoPermission';
import {OrderList} from './OrderList';

/** `status`: "CANCELED" if staff came from a notice of cancelled orders. Otherwise, the params have no effect. */
type Params = (CancelledOrdersFilter & {status?: string}) | undefined;
type Route = ScreenProps<Params>['route'];

/** If no shop is managed, the user needs the permission in all shops. */
function useIsAllowed(): boolean {
  // Loads the permissions, since the selector only reads them.
  usePermissions();
  return useAppSelector(state => hasPermissionForManaged(state, 'ONLINEORDER_HISTORY'));
}

/**
 * Shows the cancelled orders of a notice, if staff came from there. If they press the tab after that, the history shows
 * the managed shop again.
 */
function useShowOrdersOfNotice({params, path}: Route) {
  const dispatch = useAppDispatch();
  const navigation = useNavigation<BottomTabNavigationProp<ParamListBase>>();
  const isFromNotice = params?.status === 'CANCELED';
  useEffect(() => {
    // Don't trust the params of a deep link.
    if (isFromNotice) dispatch(showCancelledInHistory(path ? {} : params));
  }, [dispatch, isFromNotice, params, path]);
  const leaveNotice = useEffectEvent(() => {
    if (!isFromNotice) return;
    dispatch(showDefaultHistory());
    navigation.setParams({status: undefined});
  });
  useEffect(() => navigation.addListener('tabPress', () => leaveNotice()), [navigation]);
}

/** Removes the notices of cancelled orders when staff see these orders, if they came from such a notice. */
function useDismissSeenNotices({params}: Route) {
  const dispatch = useAppDispatch();
  const mustDismiss = useIsScreenVisible() && params?.status === 'CANCELED';
  const entries = useAppSelector(state => state.orderHistory.value.items[toServerDay(state.dateRange.startDate)]);
  useEffect(() => {
    if (!mustDismiss) return;
    const cancelled = (entries ?? []).filter(({foodOrder}) => isCancelled(foodOrder?.orderStatus ?? ''));
    dispatch(dismissCancelNotifications(cancelled.map(({foodOrder}) => foodOrder?.id)));
  }, [dispatch, entries, mustDismiss]);
}

function History({route}: {route: Route}) {
  const dispatch = useAppDispatch();
  const branchId = useAppSelector(state => historyBranch(state).id);
  const dateRange = useAppSelector(state => state.dateRange);
  const filter = useAppSelector(state => state.ui.orderHistoryFilter.selectedFilter);
  const isTestMode = useIsTestMode();
  const visitKey = useVisitKey();

  useEffect(() => resetFiltersUntilClose(), []);
  useEffect(() => customTrackEvent({ec: 'impressionOrderHistory', ea: EVENT_ACTION.impress, el: 'orderHistory'}), []);
  useShowOrdersOfNotice(route);
  useDismissSeenNotices(route);
  useEffect(() => {
    fireAndForget(dispatch(reloadHistory()));
  }, [branchId, dateRange, dispatch, filter, isTestMode, visitKey]);
  return (
    <CustomSafeAreaView style={styles.page} testID="orderHistory_page">
      <View style={styles.list}>
        <TestBar onFailure={() => fireAndForget(dispatch(reloadHistory()))} />
        <ShopProvider shopId={branchId}>
          <OrderList />
        </ShopProvider>
      </View>
    </CustomSafeAreaView>
  );
}

/** The orders of past days, with their revenue. */
const OrderHistory: Screen<Params> = ({route}) => (useIsAllowed() ? <History route={route} /> : <NoPermission />);

const styles = StyleSheet.create({page: {backgroundColor: Gray.white}, list: {...Column.List, flex: 1}});

export default OrderHistory;
