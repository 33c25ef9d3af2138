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

// The branch, the days and the filters that the history shows. Staff choose them, or a notice of cancelled orders does.

const {resetOrderHistoryFilter, setOrderHistoryFilter} = actionsOrderHistoryFilter;

/**
 * Call this when the history opens: clears its filters. Returns the function to call when it closes, which restores the
 * earlier filters and days. The history can be open twice, as a tab and as a screen, and both share these values.
 */
export const resetFiltersUntilClose = restoreOnClose(() => {
  const {dispatch, getState} = getStore();
  const {dateRange: earlierDays, ui} = getState();
  const earlierFilters = ui.orderHistoryFilter;
  dispatch(resetOrderHistoryFilter());
  return () => {
    // `setOrderHistoryFilter` keeps the fields that `earlierFilters` lacks, so remove the present filters first.
    dispatch(resetOrderHistoryFilter());
    dispatch(setOrderHistoryFilter(earlierFilters));
    dispatch(actionsDateRange.update(earlierDays));
  };
});

/**
 * `businessId`: the shop of the cancelled orders, or `ALL_BRANCHES`. `since`: a time before the first cancellation. The
 * history shows the days from then until today.
 */
export type CancelledOrdersFilter = {businessId?: number; since?: number};

/** By default, shows the managed shop and today. */
const showBranchAndDays =
  ({businessId, since}: CancelledOrdersFilter): AppThunk =>
  (dispatch, getState) => {
    const state = getState();
    const shop = businessSelectors.allBusinessList(state).find(({id}) => id === businessId);
    const branch = businessId === ALL_BRANCHES ? getAllBranchesChoice() : shop && branchOfBusiness(shop);
    // Without a branch, `historyBranch` chooses the default.
    dispatch(setOrderHistoryFilter({branch: branch && {...branch, managedShopId: state.restaurant.value?.id}}));
    const endDate = new Date();
    dispatch(chooseDays({startDate: since === undefined ? endDate : new Date(since), endDate}));
  };

/** The choice "Canceled" of the status filter. */
export const getCancelledFilter = (): HistoryFilterEntry => ({
  sort: 'status',
  name: t('order_history.status_cancel'),
  type: 'CANCELED',
});

/** Shows the cancelled orders of a notice, and no others: in the full list, they may be several pages down. */
export const showCancelledInHistory =
  (wanted: CancelledOrdersFilter): AppThunk =>
  dispatch => {
    dispatch(resetOrderHistoryFilter());
    dispatch(showBranchAndDays(wanted));
    if (wanted.since !== undefined) dispatch(setOrderHistoryFilter({selectedFilter: [getCancelledFilter()]}));
  };

/** Shows today's orders of the managed shop again, after a notice has changed the view. */
export const showDefaultHistory = (): AppThunk => dispatch => {
  dispatch(resetOrderHistoryFilter());
  dispatch(showBranchAndDays({}));
};
