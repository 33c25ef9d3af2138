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

/** How many entries each kind of filter has: all of them are as good as none. */
const entryCounts = {status: 2, customer: 3};

export function chosenTypes(filter: HistoryFilterEntry[], sort: keyof typeof entryCounts): string[] {
  const types = filter.filter(entry => entry.sort === sort).map(({type}) => type);
  return types.length === entryCounts[sort] ? [] : types;
}

/** The branch that the history is about. What staff chose at the home of one shop isn't meant for that of another. */
export function historyBranch({restaurant, ui}: RootState): BranchChoice {
  const {branch} = ui.orderHistoryFilter;
  const isChosenForThisHome =
    branch !== undefined && (branch.chosenAt === undefined || branch.chosenAt === restaurant.value?.id);
  return isChosenForThisHome ? branch : defaultBranch(restaurant.value);
}

/** Reads the list of orders again, as the branch, the range and the filters stand. */
export const reloadHistoryList = (): AppThunk<Promise<void>> => (dispatch, getState) => {
  const {dateRange, ui} = getState();
  const {id} = historyBranch(getState());
  const filter = ui.orderHistoryFilter.selectedFilter;
  const statuses = chosenTypes(filter, 'status');
  const customerTypes = chosenTypes(filter, 'customer');
  return dispatch(
    id === ALL_BRANCHES
      ? actionsOrderHistory.update(dateRange, statuses, customerTypes)
      : actionsOrderHistory.updateWithId(dateRange, id, statuses, customerTypes),
  );
};

/** The same for its statistics. */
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

/** One date for both ends means today, whichever day that is by then: the app runs for weeks. */
function today(): DateRange {
  const now = new Date();
  return {startDate: now, endDate: now};
}

/** Whoever picks today doesn't mean that one day for ever. */
export const chooseDays = (range: DateRange) => actionsDateRange.update(isToday(range.startDate) ? today() : range);

/** Reads both again. In test mode, which another device with this login may have begun or ended, they are others. */
export const reloadHistory = (): AppThunk<Promise<unknown>> => (dispatch, getState) => {
  fireAndForget(dispatch(renewUserSettings()));
  const {startDate, endDate} = getState().dateRange;
  const followsToday = startDate === endDate;
  if (followsToday && !isToday(startDate)) dispatch(actionsDateRange.update(today()));
  return Promise.all([dispatch(reloadHistoryList()), dispatch(reloadStatistics())]);
};
