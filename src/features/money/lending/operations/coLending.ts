import {notBuilt} from '@/base/notBuilt';
import type {GetCoLendingCandidateQuery} from '@/services/graphql/types.generated';
import type {AppThunk} from '@/store/types';
import {eventLoanBorrowerCandidate} from '../state/coLending';

/** Loans that partners offer to a business. */
export const actionsCoLending = {
  /** Loads whether the business being managed may apply for a loan. */
  getLoanBorrowerCandidate: (): AppThunk<Promise<GetCoLendingCandidateQuery['my'] | undefined>> => () =>
    notBuilt('actionsCoLending.getLoanBorrowerCandidate'),

  resetColending: (): AppThunk => dispatch => {
    dispatch(eventLoanBorrowerCandidate.reset());
  },
};
