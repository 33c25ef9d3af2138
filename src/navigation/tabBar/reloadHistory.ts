import {execPromise} from '@/base/execPromise';
import type {HistoryFilterEntry} from '@/features/orders/history/state/orderHistoryFilter';
import {actionsOrderHistory} from '@/features/orders/inbox/operations/orderHistory';
import type {AppThunk} from '@/store/types';

/** How many entries each kind of filter has: all of them are as good as none. */
const entries = {status: 2, customer: 3};

export function chosenTypes(filter: HistoryFilterEntry[], sort: keyof typeof entries): string[] {
  const types = filter.filter(entry => entry.sort === sort).map(({type}) => type);
  return types.length === entries[sort] ? [] : types;
}

const allBranches = -1;

/** Reads the order history and its statistics again, as the history screen's filters stand. */
export const reloadHistory = (): AppThunk => (dispatch, getState) => {
  const {branch, dateRange, ui} = getState();
  const filter = ui.orderHistoryFilter.selectedFilter;
  const lists = [chosenTypes(filter, 'status'), chosenTypes(filter, 'customer')] as const;
  const isAll = branch.id === allBranches;
  void execPromise(
    dispatch(
      isAll
        ? actionsOrderHistory.update(dateRange, ...lists)
        : actionsOrderHistory.updateWithId(dateRange, branch.id, ...lists),
    ),
  );
  void execPromise(
    dispatch(
      isAll
        ? actionsOrderHistory.updateStatistic(dateRange)
        : actionsOrderHistory.updateStatisticWithId(dateRange, branch.id),
    ),
  );
};
