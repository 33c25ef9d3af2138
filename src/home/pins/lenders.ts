import {BannerOnboardingType, BannerState, type LoanCandidate} from '@/features/money/lending/bannerState';
import {selectBankLoanStatus, selectHasConsent, selectPlatformOffer} from '@/features/money/lending/offers';
import {TGenActionCode, TGenPartnerType, TGenStatusV2} from '@/services/graphql/enums';
import {dataSharingKey} from '@/store/state/pdpa';
import type {RootState} from '@/store/types';

type BannerOnboardingType = (typeof BannerOnboardingType)[keyof typeof BannerOnboardingType];

const {GENERIC_BANNER, CORVIBK_BANNER, BOTH_BANNER} = BannerOnboardingType;
const {Qt, CorviBk} = TGenPartnerType;
const {New, CandidateStatusWaitForProcess, CandidateProcessed} = TGenStatusV2;

const openStatuses: Partial<Record<TGenPartnerType, TGenStatusV2[]>> = {
  [Qt]: [New],
  [CorviBk]: [New, CandidateStatusWaitForProcess, CandidateProcessed],
};

const isEligible = ({partnerType, status, latestActionCode, hideBanner}: LoanCandidate) =>
  !hideBanner &&
  (latestActionCode === TGenActionCode.Create || latestActionCode === TGenActionCode.Update) &&
  Boolean(partnerType && status && openStatuses[partnerType]?.includes(status));

/** Which of the lenders the home speaks of. */
export function getOnboardingBanner(
  candidates: LoanCandidate[],
  isConsentAccepted = false,
): BannerOnboardingType | undefined {
  const [first, ...others] = candidates.filter(isEligible);
  if (!first) return undefined;
  if (others.length > 0) return isConsentAccepted ? BOTH_BANNER : GENERIC_BANNER;
  return first.partnerType === CorviBk ? CORVIBK_BANNER : GENERIC_BANNER;
}

/** The offers to the business being managed. */
function selectOffers(state: RootState) {
  const candidates = state.coLending.loanBorrowerCandidate.valueV2?.loanBorrowerCandidates ?? [];
  const bankState = selectBankLoanStatus(state);
  return {
    banner: getOnboardingBanner(candidates, selectHasConsent(dataSharingKey)(state)),
    corviBk: bankState !== undefined,
    qt: selectPlatformOffer(state)?.status === New,
    isReadyForApply: bankState === BannerState.PROCESSED,
  };
}

/** Whether the bank takes the application now. */
export const selectCanApplyForBankLoan = (state: RootState) => selectOffers(state).isReadyForApply;

type LoanPage = 'colendingPartnerSelection' | 'colendingQTOnboarding' | 'colendingDescription';

/** Where the loan pin leads. */
export function selectLoanPage(state: RootState): LoanPage | undefined {
  const {banner, qt, corviBk} = selectOffers(state);
  if (banner !== CORVIBK_BANNER && qt && corviBk) return 'colendingPartnerSelection';
  if (banner === GENERIC_BANNER || (banner === BOTH_BANNER && qt)) return 'colendingQTOnboarding';
  if (banner === CORVIBK_BANNER || (banner === BOTH_BANNER && corviBk)) return 'colendingDescription';
  return undefined;
}

export function selectIsLoanOffered(state: RootState): boolean {
  const {banner, qt, corviBk} = selectOffers(state);
  if (banner === BOTH_BANNER) return qt || corviBk;
  return (banner === GENERIC_BANNER && qt) || (banner === CORVIBK_BANNER && corviBk);
}
