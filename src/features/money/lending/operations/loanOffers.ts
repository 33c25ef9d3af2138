import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {
  GetCoLendingCandidateQuery,
  GetLoanFinanceInfoQuery,
  GetShouldShowCashLoanQuery,
  LoanBorrowerCandidateV2Query,
} from '@/services/graphql/types.generated';
import {eventCoLendingRepayment, eventLoanBorrowerCandidate} from '@/shared/lending/state/coLending';
import {failIfShopChanges} from '@/store/failIfShopChanges';
import type {ResponsePart} from '@/store/responsePart';
import {selectUserId} from '@/store/selectUserId';
import {required} from '@/store/serverAnswer';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';

export type ResponseField<Query extends {my: object}, Field extends keyof Query['my']> = Query['my'][Field];

/** Sends a request about the managed shop's loans. All these requests share one `isFetching` flag. */
export const loadLendingData =
  <Result>(request: () => Promise<Result>): AppThunk<Promise<Result>> =>
  dispatch =>
    whileFetching(dispatch, eventLoanBorrowerCandidate.isFetching, () => failIfShopChanges(request));

/** The part of `actionsCoLending` that loads what the lenders offer to a shop. */
export const loanOffers = {
  /** Loads only the bank's offer, with an older query. Pages load `getLoanBorrowerCandidate2` instead. */
  getLoanBorrowerCandidate:
    (): AppThunk<Promise<GetCoLendingCandidateQuery['my'] | undefined>> => async (dispatch, getState) => {
      const userId = selectUserId(getState());
      const businessId = getState().restaurant.value?.businessInformation?.id;
      if (!userId || !businessId) return undefined;
      const {my} = await dispatch(loadLendingData(() => getGraphqlSdk().getCoLendingCandidate({userId, businessId})));
      dispatch(eventLoanBorrowerCandidate.setCoLending(my.loanBorrowerCandidate));
      return my;
    },

  /** Loads the offers of both lenders. */
  getLoanBorrowerCandidate2:
    (): AppThunk<Promise<LoanBorrowerCandidateV2Query | undefined>> => async (dispatch, getState) => {
      const userId = selectUserId(getState());
      const businessId = getState().restaurant.value?.businessInformation?.id;
      if (!userId || !businessId) return undefined;
      const response = await dispatch(
        loadLendingData(() => getGraphqlSdk().loanBorrowerCandidateV2({userId, businessId})),
      );
      dispatch(eventLoanBorrowerCandidate.setLoanBorrowerCandidateV2(response.my.loanBorrowerCandidateV2));
      return response;
    },

  /** Unused. Loads whether the home shows a tooltip about the loan. */
  showCashLoanToolTip:
    (
      restaurantId: number,
    ): AppThunk<Promise<ResponsePart<GetLoanFinanceInfoQuery, ['my', 'loanFinanceInfo']> | undefined>> =>
    async (dispatch, getState) => {
      const userId = selectUserId(getState());
      if (!userId) return undefined;
      const {my} = await failIfShopChanges(() => getGraphqlSdk().GetLoanFinanceInfo({userId, restaurantId}));
      const info = required(my.loanFinanceInfo);
      dispatch(eventCoLendingRepayment.setLoanFinanceInfo(info));
      return info;
    },

  /** Loads for each lender whether the home shows a tooltip about its loan. `restaurantId`: the shop's public id. */
  showCashLoanToolTipV2:
    (restaurantId: string): AppThunk<Promise<ResponseField<GetShouldShowCashLoanQuery, 'shouldShowCashLoan'>>> =>
    async (dispatch, getState) => {
      const userId = selectUserId(getState());
      if (!userId) return undefined;
      const {my} = await failIfShopChanges(() => getGraphqlSdk().getShouldShowCashLoan({userId, restaurantId}));
      if (my.shouldShowCashLoan) dispatch(eventCoLendingRepayment.setShouldShowCashLoan(my.shouldShowCashLoan));
      return my.shouldShowCashLoan;
    },
};
