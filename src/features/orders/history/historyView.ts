import {restoreOnClose} from '@/base/restoreOnClose';
import {t} from '@/i18n/i18n';
import {branchOfBusiness, getAllBranchesChoice} from '@/store/branchOfBusiness';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';
import {actionsDateRange} from '@/store/operations/dateRange';
import {ALL_BRANCHES} from '@/store/state/branch';
import type {AppThunk} from '@/store/types';

import {chooseDays} from './reloadHistory';
import {actionsOrderHistoryFilter, type HistoryFilterEntry} from './state/orderHistoryFilter';

// What the history shows: the branch, the days and the filters. Staff choose it, or a notice does.

const {resetOrderHistoryFilter, setOrderHistoryFilter} = actionsOrderHistoryFilter;

/** The tab and the screen over others have it in common: each begins without filters, and leaves what the other one shows. */
export const beginView = restoreOnClose(() => {
  const {dispatch, getState} = getStore();
  const {dateRange, ui} = getState();
  dispatch(resetOrderHistoryFilter());
  return () => {
    dispatch(resetOrderHistoryFilter());
    dispatch(setOrderHistoryFilter(ui.orderHistoryFilter));
    dispatch(actionsDateRange.update(dateRange));
  };
});

/** `businessId`: the shop whose orders were cancelled, or `ALL_BRANCHES`; `since`: when the first one was. */
export type CancelledOrders = {businessId?: number; since?: number};

/** Unless told otherwise, that is the managed shop and today. */
const showBranchAndDays =
  ({businessId, since}: CancelledOrders): AppThunk =>
  (dispatch, getState) => {
    const state = getState();
    const shop = businessSelectors.allBusinessList(state).find(({id}) => id === businessId);
    const branch = businessId === ALL_BRANCHES ? getAllBranchesChoice() : shop && branchOfBusiness(shop);
    dispatch(setOrderHistoryFilter({branch: branch && {...branch, chosenAt: state.restaurant.value?.id}}));
    const endDate = new Date();
    dispatch(chooseDays({startDate: since === undefined ? endDate : new Date(since), endDate}));
  };

/** Of the filter by what became of an order. */
export const getCancelledFilter = (): HistoryFilterEntry => ({
  sort: 'status',
  name: t('order_history.status_cancel'),
  type: 'CANCELED',
});

/** Shows what a notice tells of, whatever staff had chosen. Among a day's other orders it might stand pages below. */
export const showCancelledInHistory =
  (orders: CancelledOrders): AppThunk =>
  dispatch => {
    dispatch(resetOrderHistoryFilter());
    dispatch(showBranchAndDays(orders));
    if (orders.since !== undefined) dispatch(setOrderHistoryFilter({selectedFilter: [getCancelledFilter()]}));
  };

/** For whoever comes without a notice after that. */
export const showDefaultHistory = (): AppThunk => dispatch => {
  dispatch(resetOrderHistoryFilter());
  dispatch(showBranchAndDays({}));
};
