import {useFocusEffect} from '@react-navigation/native';
import {useCallback, useEffect} from 'react';
import {StyleSheet, View} from 'react-native';
import {fireAndForget} from '@/base/fireAndForget';
import {inTurns} from '@/base/inTurns';
import type {Screen} from '@/base/screen';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {useToday} from '@/i18n/useToday';
import {getStore} from '@/store/current';
import {useIsTestMode, usePermissions} from '@/store/currentReaders';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {hasPermissionEveryNamespaces} from '@/store/permissionSelectors';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Column, Gray} from '@/ui/tokens';

import {historyBranch, reloadHistory, renewToday} from '../../reloadHistory';
import {actionsOrderHistoryFilter} from '../../state/orderHistoryFilter';
import {NoPermission} from './NoPermission';
import {OrderList} from './OrderList';

/** `status`: "CANCELED" when a notice of cancelled orders led here. The tab has no parameters. */
type Params = {status?: string} | undefined;

/** With no business chosen, the list is about all of them. */
function useIsAllowed(): boolean {
  const {currentData: permissions} = usePermissions();
  const isBusinessChosen = useAppSelector(state => Boolean(state.restaurant.value?.id));
  const isAllowedEverywhere = useAppSelector(state => hasPermissionEveryNamespaces(state, 'ONLINEORDER_HISTORY'));
  return isBusinessChosen ? permissions.includes('ONLINEORDER_HISTORY') : isAllowedEverywhere;
}

const {resetOrderHistoryFilter, setOrderHistoryFilter} = actionsOrderHistoryFilter;

/** The tab and the screen over others have them in common: each begins anew, and leaves those of the other one. */
const beginFilters = inTurns(() => {
  const {dispatch, getState} = getStore();
  const before = getState().ui.orderHistoryFilter;
  dispatch(resetOrderHistoryFilter());
  return () => {
    dispatch(resetOrderHistoryFilter());
    dispatch(setOrderHistoryFilter(before));
  };
});

function History({params}: {params: Params}) {
  const dispatch = useAppDispatch();
  const branchId = useAppSelector(state => historyBranch(state).id);
  const dateRange = useAppSelector(state => state.dateRange);
  const filter = useAppSelector(state => state.ui.orderHistoryFilter.selectedFilter);
  const isTestMode = useIsTestMode();
  const today = useToday();

  useEffect(() => beginFilters(), []);
  useEffect(() => customTrackEvent({ec: 'impressionOrderHistory', ea: EVENT_ACTION.impress, el: 'orderHistory'}), []);
  useFocusEffect(useCallback(() => void dispatch(renewToday(today)), [dispatch, today]));
  // The tab stays open under the whole day: what staff once chose in it would hide the orders that a notice tells of.
  useEffect(() => {
    if (params?.status === 'CANCELED') dispatch(resetOrderHistoryFilter());
  }, [dispatch, params]);
  // Another notice brings the same parameters anew: its order isn't in the list yet.
  useEffect(() => {
    fireAndForget(dispatch(reloadHistory(params?.status)));
  }, [branchId, dateRange, dispatch, filter, isTestMode, params]);
  return (
    <CustomSafeAreaView style={styles.page} testID="orderHistory_page">
      <View style={styles.list}>
        <OrderList />
      </View>
    </CustomSafeAreaView>
  );
}

/** The orders of past days, with what they brought. */
const OrderHistory: Screen<Params> = ({route: {params}}) =>
  useIsAllowed() ? <History params={params} /> : <NoPermission />;

const styles = StyleSheet.create({page: {backgroundColor: Gray.white}, list: {...Column.List, flex: 1}});

export default OrderHistory;
