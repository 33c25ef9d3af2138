/*
 * Stores what is known about loans from two lenders in five slices, which the default export
 * combines into one reducer. No request starts here: the reducers only write the server answers
 * and flags they are given. Most slices pair a flag for running requests with the data. The loan
 * offers, the repayment and the stopped deduction belong to one shop, so they go back to their
 * initial state on `shopChanged`. The two consents ignore that action and are emptied only by
 * their own reset actions.
 */
import {combineReducers, createSlice} from '@reduxjs/toolkit';
import type {
  AnnouncementFieldsFragment,
  CreateCorviBkConsentMutation,
  FindOutstandingBalanceByBusinessIdQuery,
  GetCoLendingCandidateQuery,
  GetLoanFinanceInfoQuery,
  GetLoanQtOverdueOfferQuery,
  GetShouldShowCashLoanQuery,
  LoanBorrowerCandidateV2Query,
} from '@/services/graphql/types.generated';
import {fieldSetters} from '@/store/fieldSetters';
import type {ResponsePart} from '@/store/responsePart';
import {shopChanged} from '@/store/shopChanged';
import type {ConsentState} from '@/store/userConsent';

// Loans by two lenders: the bank Corvi BK, and the platform's own lender (QT).

type CandidateState = {
  /**
   * One flag for both versions of the query. It doesn't tell which of them is running.
   */
  isFetching: boolean;
  /** Loan offer of the bank, from the query's first version. */
  value?: ResponsePart<GetCoLendingCandidateQuery, ['my', 'loanBorrowerCandidate']>;
  /** Loan offers of both lenders. */
  valueV2?: ResponsePart<LoanBorrowerCandidateV2Query, ['my', 'loanBorrowerCandidateV2']>;
  toastVisible: boolean;
};
/**
 * The initial state, the reset and the shop change share this object. Resetting a slice that is
 * still untouched therefore gives the same reference, and selectors see no change.
 */
const noCandidate: CandidateState = {isFetching: false, toastVisible: false};
const candidateSetters = fieldSetters<CandidateState>();

/**
 * The slice name is the prefix of the action types and must stay unique. Three slices here have an
 * `isFetching` action: with equal names, one dispatch would switch the flags of several slices.
 */
const loanBorrowerCandidate = createSlice({
  name: 'coLendingLoanBorrowerCandidate',
  initialState: noCandidate,
  reducers: {
    isFetching: candidateSetters.set('isFetching'),
    setCoLending: candidateSetters.setIfGiven('value'),
    setLoanBorrowerCandidateV2: candidateSetters.setIfGiven('valueV2'),
    setLoanToastVisible: candidateSetters.set('toastVisible'),
    // Drops both offers, the flag and the toast in one step, just as a shop change does.
    reset: () => noCandidate,
  },
  // Without this, the offers made to the former shop would still be shown for the new one.
  extraReducers: builder => builder.addCase(shopChanged, () => noCandidate),
});
export const eventLoanBorrowerCandidate = loanBorrowerCandidate.actions;

// These two consents belong to the user, so they stay when the shop changes.

const noConsent: ConsentState = {isFetching: false};
const consentSetters = fieldSetters<ConsentState>();

const dataSharingConsent = createSlice({
  name: 'coLendingDataSharingConsent',
  initialState: noConsent,
  reducers: {
    setDataSharingSuccess: consentSetters.setIfGiven('value'),
    setDataSharingFetching: consentSetters.set('isFetching'),
    // Nothing else empties this slice as a whole, since it doesn't listen to `shopChanged`.
    resetDataSharing: () => noConsent,
  },
});
export const eventDataSharingConsent = dataSharingConsent.actions;

/** `acceptedConsent`: the bank's record of the accepted terms. */
type TermOfServiceState = ConsentState & {
  /**
   * Written by its own action, apart from `value`, so either can be present without the other. Its
   * type admits null besides undefined, and readers must handle both.
   */
  acceptedConsent?: ResponsePart<CreateCorviBkConsentMutation, ['createCorviBKConsent', 'acceptedConsent']> | null;
};
const noTermOfService: TermOfServiceState = {isFetching: false};
const termsSetters = fieldSetters<TermOfServiceState>();

const termOfService = createSlice({
  name: 'coLendingTermOfService',
  initialState: noTermOfService,
  reducers: {
    setTermOfServiceSuccess: termsSetters.setIfGiven('value'),
    setTermOfServiceFetching: termsSetters.set('isFetching'),
    setAcceptCorviBkConsent: termsSetters.set('acceptedConsent'),
    // Clears the consent, the bank's record and the flag together, so no record is left without
    // its consent.
    resetsetTermOfService: () => noTermOfService,
  },
});
export const eventTermOfService = termOfService.actions;

/**
 * Five answers that arrive independently, each through its own action. A reader can find the
 * balance present while the finance info is still undefined, and must also expect null in each of
 * them.
 */
type RepaymentState = {
  isFetching: boolean;
  /** The outstanding balance. */
  value?: ResponsePart<FindOutstandingBalanceByBusinessIdQuery, ['my', 'findOutstandingBalanceByBusinessID']> | null;
  financeInfo?: ResponsePart<GetLoanFinanceInfoQuery, ['my', 'loanFinanceInfo']> | null;
  /** Announcement that the repayment starts. */
  popup?: AnnouncementFieldsFragment | null;
  /** By lender. */
  shouldShowCashLoan?: ResponsePart<GetShouldShowCashLoanQuery, ['my', 'shouldShowCashLoan']> | null;
  overdueOffers?: ResponsePart<GetLoanQtOverdueOfferQuery, ['my', 'loanQtOverdueOffer']> | null;
};
const noRepayment: RepaymentState = {isFetching: false};
const repaymentSetters = fieldSetters<RepaymentState>();

/**
 * Has no reset action, unlike the loan offers: only a shop change empties it as a whole.
 */
const coLendingRepayment = createSlice({
  name: 'coLendingRepayment',
  initialState: noRepayment,
  reducers: {
    isFetching: repaymentSetters.set('isFetching'),
    setOutStandingBalance: repaymentSetters.set('value'),
    setLoanFinanceInfo: repaymentSetters.set('financeInfo'),
    setLoanStartRepaymentPopup: repaymentSetters.set('popup'),
    setShouldShowCashLoan: repaymentSetters.set('shouldShowCashLoan'),
    setQTOverdueOffers: repaymentSetters.set('overdueOffers'),
  },
  // All answers must go together. A balance left from the former shop would otherwise stand beside
  // the finance info of the new one.
  extraReducers: builder => builder.addCase(shopChanged, () => noRepayment),
});
export const eventCoLendingRepayment = coLendingRepayment.actions;

/** `value`: announcement that automatic repayments have stopped. */
type StopDeductionState = {isFetching: boolean; value?: AnnouncementFieldsFragment | null};
const noStopDeduction: StopDeductionState = {isFetching: false};
const stopDeductionSetters = fieldSetters<StopDeductionState>();

const coLendingStopDeduction = createSlice({
  name: 'coLendingStopDeduction',
  initialState: noStopDeduction,
  reducers: {
    isFetching: stopDeductionSetters.set('isFetching'),
    setLoanStopDeductionPopup: stopDeductionSetters.set('value'),
  },
  extraReducers: builder => builder.addCase(shopChanged, () => noStopDeduction),
});
export const eventCoLendingStopDeduction = coLendingStopDeduction.actions;

/**
 * These keys are the paths by which selectors find the slices, so renaming one breaks its readers.
 */
export default combineReducers({
  loanBorrowerCandidate: loanBorrowerCandidate.reducer,
  dataSharingConsent: dataSharingConsent.reducer,
  termOfService: termOfService.reducer,
  coLendingRepayment: coLendingRepayment.reducer,
  coLendingStopDeduction: coLendingStopDeduction.reducer,
});
