import {getCurrentRoute} from '@/base/navigate';
import {selectBankLoanStatus} from '@/features/money/lending/offers';
import {actionsCoLending} from '@/features/money/lending/operations/coLending';
import type {AppThunk} from '@/store/types';

/** Loads what lenders offer the shop, and invites it to a loan that it may have. */
export const loadLending =
  (businessId: number): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    await dispatch(actionsCoLending.getLoanBorrowerCandidate2());
    // Over an order that was opened meanwhile it would cover the button that accepts it.
    if (getCurrentRoute() !== 'manageBranch') return;
    dispatch(actionsCoLending.calculateLoanToastStatus(businessId, selectBankLoanStatus(getState())));
  };
