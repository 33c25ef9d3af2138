import {TGenActionCode, TGenStatus, TGenStatusV2} from '@/services/graphql/enums';
import type {GetCoLendingCandidateQuery, LoanBorrowerCandidateV2Query} from '@/services/graphql/types.generated';
import type {AnswerPart} from '@/store/answerPart';
import type {UserConsentRecord} from '@/store/state/pdpa';

export type LoanCandidate = AnswerPart<
  LoanBorrowerCandidateV2Query,
  ['my', 'loanBorrowerCandidateV2', 'loanBorrowerCandidates', number]
>;
type FirstCandidate = AnswerPart<GetCoLendingCandidateQuery, ['my', 'loanBorrowerCandidate']>;

/** How far a shop's application with the bank has come. */
export const BannerState = {
  /** The shop may apply, and has not yet agreed to share its data. */
  NEW: 'NEW',
  /** The bank looks at the data. */
  WAIT_FOR_PROCESS: 'WAIT_FOR_PROCESS',
  /** The bank takes the application. */
  PROCESSED: 'PROCESSED',
} as const;
export type BannerState = (typeof BannerState)[keyof typeof BannerState];

export const BannerType = {
  /** In its own form, normal or small. */
  PRIMARY: 'primary',
  /** Inside the description of the loan. */
  SECONDARY: 'secondary',
} as const;

/** The home's entry to the loans, by the lenders that have an offer. */
export const BannerOnboardingType = {
  GENERIC_BANNER: 'genericBanner',
  CORVIBK_BANNER: 'corviBkBanner',
  BOTH_BANNER: 'bothBanner',
} as const;

/** Whether the user has given a consent. One that was never answered isn't given. */
export const getConsentStatus = (key: string, status: Pick<UserConsentRecord, 'key' | 'accepted'>[]): boolean =>
  status.find(consent => consent.key === key)?.accepted ?? false;

const openStates: Partial<Record<TGenStatus | TGenStatusV2, BannerState>> = {
  [TGenStatusV2.New]: BannerState.WAIT_FOR_PROCESS,
  [TGenStatusV2.CandidateStatusWaitForProcess]: BannerState.WAIT_FOR_PROCESS,
  [TGenStatusV2.CandidateProcessed]: BannerState.PROCESSED,
  [TGenStatus.WaitForProcess]: BannerState.WAIT_FOR_PROCESS,
  [TGenStatus.Processed]: BannerState.PROCESSED,
};

/** Where the application of the bank's candidate stands, in either version of its record. Nothing when none is open. */
export function getCoLendBannerState2(
  candidate: Pick<LoanCandidate | FirstCandidate, 'status' | 'latestActionCode'> | null | undefined,
  isConsentAccepted = false,
): BannerState | undefined {
  const {status, latestActionCode} = candidate ?? {};
  const isOpen = latestActionCode === TGenActionCode.Create || latestActionCode === TGenActionCode.Update;
  const state = status && openStates[status];
  if (!isOpen || !state) return undefined;
  return isConsentAccepted ? state : BannerState.NEW;
}
