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
import type {AnswerPart} from '@/store/answerPart';
import {failIfShopChanges, isManagedShop} from '@/store/failIfShopChanges';
import {actionsPopup} from '@/store/operations/popup';
import {hasPermissionInNamespace} from '@/store/permissionSelectors';
import {requireUserId} from '@/store/requireUserId';
import {selectUserId} from '@/store/selectUserId';
import {required} from '@/store/serverAnswer';
import {PopupName} from '@/store/state/popup';
import type {AppThunk, RootState} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';

import {consentKeys} from '../consentKeys';
import {loanToast} from './loanToast';

const {dataSharingKey, termOfServiceKey} = consentKeys;

/** Where the store keeps each of the two consents to a loan. */
const consentSlices = {
  [dataSharingKey]: {
    setFetching: eventDataSharingConsent.setDataSharingFetching,
    getHeld: ({coLending}: RootState) => coLending.dataSharingConsent.value,
    setHeld: eventDataSharingConsent.setDataSharingSuccess,
  },
  [termOfServiceKey]: {
    setFetching: eventTermOfService.setTermOfServiceFetching,
    getHeld: ({coLending}: RootState) => coLending.termOfService.value,
    setHeld: eventTermOfService.setTermOfServiceSuccess,
  },
};
type ConsentKey = keyof typeof consentSlices;

type ResponseField<Query extends {my: object}, Field extends keyof Query['my']> = Query['my'][Field];

/** Loads something of the shop being managed, under the one busy flag of these loads. */
const load =
  <Result>(request: () => Promise<Result>): AppThunk<Promise<Result>> =>
  dispatch =>
    whileFetching(dispatch, eventLoanBorrowerCandidate.isFetching, () => failIfShopChanges(request));

/** The loans of two lenders: the bank, and the platform's own. */
export const actionsCoLending = {
  ...loanToast,

  /** Reads one of the two consents. */
  update:
    (consentKey: ConsentKey): AppThunk<Promise<GetUserConsentsQuery['my']>> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState(), 'User id not found');
      const {setFetching, setHeld} = consentSlices[consentKey];
      const my = await whileFetching(dispatch, setFetching, () =>
        queryUserConsents({userId, consentKeys: [consentKey]}),
      );
      const consent = findConsent(my.userTermsAndConditions, consentKey);
      if (consent) dispatch(setHeld(consent));
      return my;
    },

  /** Accepts a consent, and leads on from the page that asked for it. */
  set:
    (consentId: number, consentKey: ConsentKey): AppThunk<Promise<ConsentAccepted>> =>
    async (dispatch, getState) => {
      const routeBefore = getCurrentRoute();
      const accepted = await dispatch(acceptConsent(consentId, consentSlices[consentKey]));
      if (!consentSlices[consentKey].getHeld(getState())) return accepted;
      if (consentKey === dataSharingKey) {
        fireAndForget(dispatch(actionsPdpa.updateStatus()));
        fireAndForget(dispatch(actionsCoLending.getLoanBorrowerCandidate()));
      }
      // Whoever has gone on to an order stays there.
      if (getCurrentRoute() !== routeBefore) return accepted;
      // Whoever goes back from there isn't asked again.
      goBack();
      navigate(consentKey === dataSharingKey ? 'colendingConsentAccepted' : getHomeScreenName());
      return accepted;
    },

  /** Loads the bank's candidate, by the first version of the query. */
  getLoanBorrowerCandidate:
    (): AppThunk<Promise<GetCoLendingCandidateQuery['my'] | undefined>> => async (dispatch, getState) => {
      const userId = selectUserId(getState());
      const businessId = getState().restaurant.value?.businessInformation?.id;
      if (!userId || !businessId) return undefined;
      const {my} = await dispatch(load(() => getGraphqlSdk().getCoLendingCandidate({userId, businessId})));
      dispatch(eventLoanBorrowerCandidate.setCoLending(my.loanBorrowerCandidate));
      return my;
    },

  /** Loads the candidates of both lenders. */
  getLoanBorrowerCandidate2:
    (): AppThunk<Promise<LoanBorrowerCandidateV2Query | undefined>> => async (dispatch, getState) => {
      const userId = selectUserId(getState());
      const businessId = getState().restaurant.value?.businessInformation?.id;
      if (!userId || !businessId) return undefined;
      const response = await dispatch(load(() => getGraphqlSdk().loanBorrowerCandidateV2({userId, businessId})));
      dispatch(eventLoanBorrowerCandidate.setLoanBorrowerCandidateV2(response.my.loanBorrowerCandidateV2));
      return response;
    },

  /** Loads what the business owes. The server keeps it from staff who may not see it. */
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

  /** Unused. Loads whether the home points out the cash loan. */
  showCashLoanToolTip:
    (
      restaurantId: number,
    ): AppThunk<Promise<AnswerPart<GetLoanFinanceInfoQuery, ['my', 'loanFinanceInfo']> | undefined>> =>
    async (dispatch, getState) => {
      const userId = selectUserId(getState());
      if (!userId) return undefined;
      const {my} = await failIfShopChanges(() => getGraphqlSdk().GetLoanFinanceInfo({userId, restaurantId}));
      const info = required(my.loanFinanceInfo);
      dispatch(eventCoLendingRepayment.setLoanFinanceInfo(info));
      return info;
    },

  /** The same for each lender, by the business's public id. */
  showCashLoanToolTipV2:
    (restaurantId: string): AppThunk<Promise<ResponseField<GetShouldShowCashLoanQuery, 'shouldShowCashLoan'>>> =>
    async (dispatch, getState) => {
      const userId = selectUserId(getState());
      if (!userId) return undefined;
      const {my} = await failIfShopChanges(() => getGraphqlSdk().getShouldShowCashLoan({userId, restaurantId}));
      if (my.shouldShowCashLoan) dispatch(eventCoLendingRepayment.setShouldShowCashLoan(my.shouldShowCashLoan));
      return my.shouldShowCashLoan;
    },

  /** Accepts the bank's terms. The caller tells why when the bank doesn't take it: `errorStatus`. */
  acceptCorviBkConsent:
    (candidateId: string, businessId: number): AppThunk<Promise<CreateCorviBkConsentMutation>> =>
    async dispatch => {
      const response = await getGraphqlSdk().createCorviBKConsent({in: {candidateId, businessId}});
      const accepted = response.createCorviBKConsent?.acceptedConsent;
      if (accepted && isManagedShop(businessId)) dispatch(eventTermOfService.setAcceptCorviBkConsent(accepted));
      return response;
    },

  /** Loads what is overdue with the platform's own lender. */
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

  /** Marks an announcement as read, and closes the popup that showed it. */
  setAcceptButton:
    (restaurantId: number, inboxMessageId: string): AppThunk<Promise<MarkAnnouncementAsReadMutation>> =>
    async (dispatch, getState) => {
      const getPopupInFront = () => getState().popup.list[0];
      const pressedPopup = getPopupInFront();
      const response = await getGraphqlSdk().markAnnouncementAsRead({in: {inboxMessageId, restaurantId}});
      // A second press, or the close button, may have brought the next one to the front.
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
