import {getCurrentReportPeriod} from '@/shared/reports/getCurrentReportPeriod';
import {businessSelectors} from '@/store/businessSelectors';
import {ALL_BRANCHES} from '@/store/state/branch';
import type {AppThunk, RootState} from '@/store/types';

import {actionsDeal} from '../operations/deal';

/** So "last 7 days" ends today, not yesterday. */
const canPickToday = true;

const getBusinessIds = (state: RootState, branchId: number) =>
  branchId === ALL_BRANCHES
    ? businessSelectors.businessesFilterPermission(state, 'DEAL_DEAL').map(({id}) => id)
    : [branchId];

/** Loads the coupons with this state, for a branch and the chosen period. */
export const loadCoupons =
  (branchId: number, dealState: number): AppThunk<Promise<void>> =>
  (dispatch, getState) => {
    const {start, end} = getCurrentReportPeriod(getState().report.value.date, canPickToday);
    return dispatch(actionsDeal.getDealHistory(dealState, getBusinessIds(getState(), branchId), start, end));
  };

/** Loads the coupons with this state, and the totals of all states. */
export const loadReport =
  (branchId: number, dealState: number): AppThunk<Promise<unknown>> =>
  (dispatch, getState) => {
    const {start, end} = getCurrentReportPeriod(getState().report.value.date, canPickToday);
    return Promise.all([
      dispatch(loadCoupons(branchId, dealState)),
      dispatch(actionsDeal.getDealStatistic(getBusinessIds(getState(), branchId), start, end)),
    ]);
  };
