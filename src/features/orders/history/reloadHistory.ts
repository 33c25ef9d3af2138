import {fireAndForget} from '@/base/fireAndForget';
import {dateLib} from '@/i18n/dates';
import {type BranchChoice, defaultBranch} from '@/store/branchOfBusiness';
import {actionsDateRange} from '@/store/operations/dateRange';
import {renewUserSettings} from '@/store/operations/userSettings';
import {ALL_BRANCHES} from '@/store/state/branch';
import type {DateRange} from '@/store/state/dateRange';
import type {AppThunk, RootState} from '@/store/types';
import {actionsOrderHistory} from './operations/orderHistory';

import type {HistoryFilterEntry} from './state/orderHistoryFilter';

/** How many choices each filter has. To select all of them is the same as to select none. */
const choiceCounts = {status: 2, customer: 3};

/** Returns the selected values of a filter. Empty if the filter has no effect. */
export function getSelectedTypes(selected: HistoryFilterEntry[], filter: keyof typeof choiceCounts): string[] {
  const types = selected.filter(({sort}) => sort === filter).map(({type}) => type);
  return types.length === choiceCounts[filter] ? [] : types;
}

/**
 * Returns the branch that the history shows. By default, this is the managed shop or, without one, all branches. A
 * branch that staff have chosen while another shop was managed doesn't count.
 */
export function historyBranch({restaurant, ui}: RootState): BranchChoice {
  const {branch} = ui.orderHistoryFilter;
  const isChosenForManagedShop =
    branch !== undefined && (branch.managedShopId === undefined || branch.managedShopId === restaurant.value?.id);
  return isChosenForManagedShop ? branch : defaultBranch(restaurant.value);
}

/** Loads the list of orders with the current branch, days and filters. */
export const reloadHistoryList = (): AppThunk<Promise<void>> => (dispatch, getState) => {
  const {dateRange, ui} = getState();
  const {id} = historyBranch(getState());
  const {selectedFilter} = ui.orderHistoryFilter;
  const statuses = getSelectedTypes(selectedFilter, 'status');
  const customerTypes = getSelectedTypes(selectedFilter, 'customer');
  return dispatch(
    id === ALL_BRANCHES
      ? actionsOrderHistory.update(dateRange, statuses, customerTypes)
      : actionsOrderHistory.updateWithId(dateRange, id, statuses, customerTypes),
  );
};

/** Loads the statistics of the current branch and days. */
export const reloadStatistics = (): AppThunk<Promise<unknown>> => (dispatch, getState) => {
  const {dateRange} = getState();
  const {id} = historyBranch(getState());
  return dispatch(
    id === ALL_BRANCHES
      ? actionsOrderHistory.updateStatistic(dateRange)
      : actionsOrderHistory.updateStatisticWithId(dateRange, id),
  );
};

const isToday = (date: Date) => dateLib(date).isSame(Date.now(), 'day');

/** Returns today as a range. After midnight, `reloadHistory` replaces this range by the new day. */
function today(): DateRange {
  const now = new Date();
  return {startDate: now, endDate: now};
}

/** True if both ends are the same `Date` object, as in a range from `today()`. So never copy these dates. */
const movesWithToday = ({startDate, endDate}: DateRange) => startDate === endDate;

/** Sets the days that the history shows. If staff choose today, the history moves on to the new day after midnight. */
export const chooseDays = ({startDate, endDate}: DateRange) =>
  actionsDateRange.update(isToday(startDate) ? today() : {startDate, endDate: new Date(endDate)});

/**
 * Loads the list and the statistics. Also reloads the user's settings, since another device may have started or ended
 * the test mode, which has its own orders.
 */
export const reloadHistory = (): AppThunk<Promise<unknown>> => (dispatch, getState) => {
  fireAndForget(dispatch(renewUserSettings()));
  const {dateRange} = getState();
  const isOutdated = movesWithToday(dateRange) && !isToday(dateRange.startDate);
  if (isOutdated) dispatch(actionsDateRange.update(today()));
  return Promise.all([dispatch(reloadHistoryList()), dispatch(reloadStatistics())]);
};
