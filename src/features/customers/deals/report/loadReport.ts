import {reportPeriod} from '@/shared/reports/reportPeriod';
import {businessSelectors} from '@/store/businessSelectors';
import {ALL_BRANCHES} from '@/store/state/branch';
import type {AppThunk, RootState} from '@/store/types';

import {actionsDeal} from '../operations/deal';

/** The businesses that the chosen branch stands for. */
const reported = (state: RootState) =>
  state.branch.id === ALL_BRANCHES
    ? businessSelectors.businessesFilterPermission(state, 'DEAL_DEAL').map(({id}) => id)
    : [state.branch.id];

/** Loads the coupons in a state for the chosen branch and period. */
export const loadCoupons =
  (dealState: number): AppThunk<Promise<void>> =>
  (dispatch, getState) => {
    const {start, end} = reportPeriod(getState().report.value.date, true);
    return dispatch(actionsDeal.getDealHistory(dealState, reported(getState()), start, end));
  };

/** The same, with what the coupons of all states add up to. */
export const loadReport =
  (dealState: number): AppThunk<Promise<unknown>> =>
  (dispatch, getState) => {
    const {start, end} = reportPeriod(getState().report.value.date, true);
    return Promise.all([
      dispatch(loadCoupons(dealState)),
      dispatch(actionsDeal.getDealStatistic(reported(getState()), start, end)),
    ]);
  };
