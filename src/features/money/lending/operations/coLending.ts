import {fireAndForget} from '@/base/fireAndForget';
import {getCurrentRoute, getHomeScreenName, goBack, navigate} from '@/base/navigate';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {
  CreateCorviBkConsentMutation,
  FindOutstandingBalanceByBusinessIdQuery,
  GetCoLendingCandidateQuery,
  GetLoanFinanceInfoQuery,
  GetLoanQtOverdueOfferQuery,
  GetShouldShowCashLoanQuery,
  GetUserConsentsQuery,
  LoanBorrowerCandidateV2Query,
  MarkAnnouncementAsReadMutation,
} from '@/services/graphql/types.generated';
import {findConsent, queryUserConsents} from '@/shared/consents/findConsents';
import {acceptConsent, type ConsentAccepted} from '@/shared/consents/operations/consent';
import {actionsPdpa} from '@/shared/consents/operations/pdpa';
import {
  eventCoLendingRepayment,
  eventDataSharingConsent,
  eventLoanBorrowerCandidate,
  eventTermOfService,
} from '@/shared/lending/state/coLending';
import {failIfShopChanges, isManagedShop} from '@/store/failIfShopChanges';
import {actionsPopup} from '@/store/operations/popup';
import {hasPermissionInNamespace} from '@/store/permissionSelectors';
import {requireUserId} from '@/store/requireUserId';
import type {ResponsePart} from '@/store/responsePart';
import {selectUserId} from '@/store/selectUserId';
import {required} from '@/store/serverAnswer';
import {PopupName} from '@/store/state/popup';
import type {AppThunk, RootState} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';

import {consentKeys} from '../consentKeys';
import {loanToast} from './loanToast';

const {dataSharingKey, termOfServiceKey} = consentKeys;

/** Store access for the two consents that a loan needs. */
const consentAccess = {
  [dataSharingKey]: {
    setFetching: eventDataSharingConsent.setDataSharingFetching,
    getConsent: ({coLending}: RootState) => coLending.dataSharingConsent.value,
    setConsent: eventDataSharingConsent.setDataSharingSuccess,
  },
  [termOfServiceKey]: {
    setFetching: eventTermOfService.setTermOfServiceFetching,
    getConsent: ({coLending}: RootState) => coLending.termOfService.value,
    setConsent: eventTermOfService.setTermOfServiceSuccess,
  },
};
type ConsentKey = keyof typeof consentAccess;

type ResponseField<Query extends {my: object}, Field extends keyof Query['my']> = Query['my'][Field];

/** Loads data of the managed shop. All these requests share one `isFetching` flag. */
const load =
  <Result>(request: () => Promise<Result>): AppThunk<Promise<Result>> =>
  dispatch =>
    whileFetching(dispatch, eventLoanBorrowerCandidate.isFetching, () => failIfShopChanges(request));

/** Loans of two lenders: the bank, and the platform's own lender. */
export const actionsCoLending = {
  ...loanToast,

  /** Loads one of the two consents. */
  update:
    (consentKey: ConsentKey): AppThunk<Promise<GetUserConsentsQuery['my']>> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState(), 'User id not found');
      const {setFetching, setConsent} = consentAccess[consentKey];
      const my = await whileFetching(dispatch, setFetching, () =>
        queryUserConsents({userId, consentKeys: [consentKey]}),
      );
      const consent = findConsent(my.userTermsAndConditions, consentKey);
      if (consent) dispatch(setConsent(consent));
      return my;
    },

  /** Accepts a consent, closes its page and opens the next one. */
  set:
    (consentId: number, consentKey: ConsentKey): AppThunk<Promise<ConsentAccepted>> =>
    async (dispatch, getState) => {
      const routeBefore = getCurrentRoute();
      const accepted = await dispatch(acceptConsent(consentId, consentAccess[consentKey]));
      const hasSignedOut = !consentAccess[consentKey].getConsent(getState());
      if (hasSignedOut) return accepted;
      if (consentKey === dataSharingKey) {
        fireAndForget(dispatch(actionsPdpa.updateStatus()));
        fireAndForget(dispatch(actionsCoLending.getLoanBorrowerCandidate()));
      }
      // If the user has opened another page meanwhile, such as an order, stay there.
      if (getCurrentRoute() !== routeBefore) return accepted;
      // Close the consent page, so that going back doesn't show it again.
      goBack();
      navigate(consentKey === dataSharingKey ? 'colendingConsentAccepted' : getHomeScreenName());
      return accepted;
    },

  /** Loads only the bank's offer, with an older query. Pages load `getLoanBorrowerCandidate2` instead. */
  getLoanBorrowerCandidate:
    (): AppThunk<Promise<GetCoLendingCandidateQuery['my'] | undefined>> => async (dispatch, getState) => {
      const userId = selectUserId(getState());
      const businessId = getState().restaurant.value?.businessInformation?.id;
      if (!userId || !businessId) return undefined;
      const {my} = await dispatch(load(() => getGraphqlSdk().getCoLendingCandidate({userId, businessId})));
      dispatch(eventLoanBorrowerCandidate.setCoLending(my.loanBorrowerCandidate));
      return my;
    },

  /** Loads the offers of both lenders. */
  getLoanBorrowerCandidate2:
    (): AppThunk<Promise<LoanBorrowerCandidateV2Query | undefined>> => async (dispatch, getState) => {
      const userId = selectUserId(getState());
      const businessId = getState().restaurant.value?.businessInformation?.id;
      if (!userId || !businessId) return undefined;
      const response = await dispatch(load(() => getGraphqlSdk().loanBorrowerCandidateV2({userId, businessId})));
      dispatch(eventLoanBorrowerCandidate.setLoanBorrowerCandidateV2(response.my.loanBorrowerCandidateV2));
      return response;
    },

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
        load(() => getGraphqlSdk().findOutstandingBalanceByBusinessID({userId, in: input, hasFinancePermission})),
      );
      const balance = my.findOutstandingBalanceByBusinessID;
      if (balance) dispatch(eventCoLendingRepayment.setOutStandingBalance(balance));
      return balance;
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

  /** Accepts the bank's terms. If the bank refuses, the response has an `errorStatus`: the caller tells the user. */
  acceptCorviBkConsent:
    (candidateId: string, businessId: number): AppThunk<Promise<CreateCorviBkConsentMutation>> =>
    async dispatch => {
      const response = await getGraphqlSdk().createCorviBKConsent({in: {candidateId, businessId}});
      const accepted = response.createCorviBKConsent?.acceptedConsent;
      if (accepted && isManagedShop(businessId)) dispatch(eventTermOfService.setAcceptCorviBkConsent(accepted));
      return response;
    },

  /** Loads the overdue repayments to the platform's own lender. */
  getOverdueOffers:
    (businessId: number): AppThunk<Promise<GetLoanQtOverdueOfferQuery>> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState(), 'User id not found');
      const response = await dispatch(
        load(() => getGraphqlSdk().getLoanQtOverdueOffer({userId, businessId, pageSize: 10})),
      );
      const offers = response.my.loanQtOverdueOffer;
      if (offers) dispatch(eventCoLendingRepayment.setQTOverdueOffers(offers));
      return response;
    },

  /** Marks an announcement as read, then closes its popup. */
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
