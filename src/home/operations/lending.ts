import {getCurrentRoute} from '@/base/navigate';
import {selectBankLoanStatus} from '@/features/money/lending/offers';
import {actionsCoLending} from '@/features/money/lending/operations/coLending';
import type {AppThunk} from '@/store/types';

/** Loads the loan offers to the shop. `calculateLoanToastStatus` shows a toast if the shop can apply for a loan. */
export const loadLending =
  (businessId: number): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    await dispatch(actionsCoLending.getLoanBorrowerCandidate2());
    // Above an order, the toast would cover the button that accepts the order.
    if (getCurrentRoute() !== 'manageBranch') return;
    dispatch(actionsCoLending.calculateLoanToastStatus(businessId, selectBankLoanStatus(getState())));
  };
