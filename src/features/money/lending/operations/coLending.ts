import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {
  FindOutstandingBalanceByBusinessIdQuery,
  GetLoanQtOverdueOfferQuery,
  MarkAnnouncementAsReadMutation,
} from '@/services/graphql/types.generated';
import {eventCoLendingRepayment, eventLoanBorrowerCandidate} from '@/shared/lending/state/coLending';
import {actionsPopup} from '@/store/operations/popup';
import {hasPermissionInNamespace} from '@/store/permissionSelectors';
import {requireUserId} from '@/store/requireUserId';
import {PopupName} from '@/store/state/popup';
import type {AppThunk} from '@/store/types';

import {loanConsents} from './loanConsents';
import {loadLendingData, loanOffers, type ResponseField} from './loanOffers';
import {loanToast} from './loanToast';

/** Loans of two lenders: the bank, and the platform's own lender. */
export const actionsCoLending = {
  ...loanOffers,
  ...loanConsents,
  ...loanToast,

  /** Loads how much the shop owes the bank. `undefined` if the user has no permission for finances. */
  getOutstandingBalance:
    (input: {
      businessId: number;
    }): AppThunk<
      Promise<ResponseField<FindOutstandingBalanceByBusinessIdQuery, 'findOutstandingBalanceByBusinessID'>>
    > =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState(), 'User id not found');
      const hasFinancePermission = hasPermissionInNamespace(getState(), 'FINANCE_FINANCE');
      const {my} = await dispatch(
        loadLendingData(() =>
          getGraphqlSdk().findOutstandingBalanceByBusinessID({userId, in: input, hasFinancePermission}),
        ),
      );
      const balance = my.findOutstandingBalanceByBusinessID;
      if (balance) dispatch(eventCoLendingRepayment.setOutStandingBalance(balance));
      return balance;
    },

  /** Loads the overdue repayments to the platform's own lender. */
  getOverdueOffers:
    (businessId: number): AppThunk<Promise<GetLoanQtOverdueOfferQuery>> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState(), 'User id not found');
      const response = await dispatch(
        loadLendingData(() => getGraphqlSdk().getLoanQtOverdueOffer({userId, businessId, pageSize: 10})),
      );
      const offers = response.my.loanQtOverdueOffer;
      if (offers) dispatch(eventCoLendingRepayment.setQTOverdueOffers(offers));
      return response;
    },

  /** Confirms an announcement: marks it as read, then closes its popup. */
  setAcceptButton:
    (restaurantId: number, inboxMessageId: string): AppThunk<Promise<MarkAnnouncementAsReadMutation>> =>
    async (dispatch, getState) => {
      const getPopupInFront = () => getState().popup.list[0];
      const pressedPopup = getPopupInFront();
      const response = await getGraphqlSdk().markAnnouncementAsRead({in: {inboxMessageId, restaurantId}});
      // After a second press, or a press on the close button, the next popup may be in front. It stays open.
      if (getPopupInFront() === pressedPopup) dispatch(actionsPopup.close());
      return response;
    },

  showCannotApplyLoanPopup: (): AppThunk => dispatch => {
    dispatch(actionsPopup.show(PopupName.cannotApplyLoan));
  },

  resetColending: (): AppThunk => dispatch => {
    dispatch(eventLoanBorrowerCandidate.reset());
  },
};
