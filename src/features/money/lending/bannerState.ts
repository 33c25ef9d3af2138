import {TGenActionCode, TGenStatus, TGenStatusV2} from '@/services/graphql/enums';
import type {GetCoLendingCandidateQuery, LoanBorrowerCandidateV2Query} from '@/services/graphql/types.generated';
import type {ResponsePart} from '@/store/responsePart';
import type {UserConsentRecord} from '@/store/state/pdpa';

export type LoanCandidate = ResponsePart<
  LoanBorrowerCandidateV2Query,
  ['my', 'loanBorrowerCandidateV2', 'loanBorrowerCandidates', number]
>;
/** The bank's record from the first version of the query. */
type CandidateV1 = ResponsePart<GetCoLendingCandidateQuery, ['my', 'loanBorrowerCandidate']>;

/** How far a shop's loan application with the bank is. */
export const BannerState = {
  /** The bank offers a loan. The user hasn't agreed yet to share the shop's data. */
  NEW: 'NEW',
  /** The platform sends the data to the bank, which takes a day or two. */
  WAIT_FOR_PROCESS: 'WAIT_FOR_PROCESS',
  /** The user can complete the application in the bank's app. */
  PROCESSED: 'PROCESSED',
} as const;
export type BannerState = (typeof BannerState)[keyof typeof BannerState];

export const BannerType = {
  /** A separate banner, normal or small. */
  PRIMARY: 'primary',
  /** Inside the description of the loan. */
  SECONDARY: 'secondary',
} as const;

/** Variants of the loan entry on the home. They depend on the lenders that have an offer. */
export const BannerOnboardingType = {
  GENERIC_BANNER: 'genericBanner',
  CORVIBK_BANNER: 'corviBkBanner',
  BOTH_BANNER: 'bothBanner',
} as const;

/** True if the user has given the consent. False if the user hasn't answered. */
export const getConsentStatus = (key: string, status: Pick<UserConsentRecord, 'key' | 'accepted'>[]): boolean =>
  status.find(consent => consent.key === key)?.accepted ?? false;

const statesWithConsent: Partial<Record<TGenStatus | TGenStatusV2, BannerState>> = {
  [TGenStatusV2.New]: BannerState.WAIT_FOR_PROCESS,
  [TGenStatusV2.CandidateStatusWaitForProcess]: BannerState.WAIT_FOR_PROCESS,
  [TGenStatusV2.CandidateProcessed]: BannerState.PROCESSED,
  [TGenStatus.WaitForProcess]: BannerState.WAIT_FOR_PROCESS,
  [TGenStatus.Processed]: BannerState.PROCESSED,
};

/**
 * Returns how far the bank's application is. `undefined` if none is open. `candidate`: the bank's record about the
 * shop, from either version of the query.
 */
export function getCoLendBannerState2(
  candidate: Pick<LoanCandidate | CandidateV1, 'status' | 'latestActionCode'> | null | undefined,
  isConsentAccepted = false,
): BannerState | undefined {
  const {status, latestActionCode} = candidate ?? {};
  const isOpen = latestActionCode === TGenActionCode.Create || latestActionCode === TGenActionCode.Update;
  const stateWithConsent = status && statesWithConsent[status];
  if (!isOpen || !stateWithConsent) return undefined;
  return isConsentAccepted ? stateWithConsent : BannerState.NEW;
}
