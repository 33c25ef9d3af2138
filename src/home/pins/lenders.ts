import {BannerOnboardingType, BannerState, type LoanCandidate} from '@/features/money/lending/bannerState';
import {selectBankLoanStatus, selectHasConsent, selectPlatformOffer} from '@/features/money/lending/offers';
import {TGenActionCode, TGenPartnerType, TGenStatusV2} from '@/services/graphql/enums';
import {dataSharingKey} from '@/store/state/pdpa';
import type {RootState} from '@/store/types';

type BannerOnboardingType = (typeof BannerOnboardingType)[keyof typeof BannerOnboardingType];

const {GENERIC_BANNER, CORVIBK_BANNER, BOTH_BANNER} = BannerOnboardingType;
const {Qt, CorviBk} = TGenPartnerType;
const {New, CandidateStatusWaitForProcess, CandidateProcessed} = TGenStatusV2;

/** By lender: the statuses in which its offer is open to the shop. */
const openStatuses: Partial<Record<TGenPartnerType, TGenStatusV2[]>> = {
  [Qt]: [New],
  [CorviBk]: [New, CandidateStatusWaitForProcess, CandidateProcessed],
};

const isOpen = ({partnerType, status, latestActionCode, hideBanner}: LoanCandidate) =>
  !hideBanner &&
  (latestActionCode === TGenActionCode.Create || latestActionCode === TGenActionCode.Update) &&
  Boolean(partnerType && status && openStatuses[partnerType]?.includes(status));

/**
 * Returns which lenders the loan pin offers:
 * - "corviBkBanner": the bank, if only its offer is open.
 * - "bothBanner": both lenders, if both offers are open, and the user has agreed to share the shop's data
 *   (`isConsentAccepted`).
 * - "genericBanner": any other open offer.
 */
export function getOnboardingBanner(
  candidates: LoanCandidate[],
  isConsentAccepted = false,
): BannerOnboardingType | undefined {
  const [first, ...others] = candidates.filter(isOpen);
  if (!first) return undefined;
  if (others.length > 0) return isConsentAccepted ? BOTH_BANNER : GENERIC_BANNER;
  return first.partnerType === CorviBk ? CORVIBK_BANNER : GENERIC_BANNER;
}

/** `pinVariant` leaves out offers that the platform hides on the home. The other fields count them. */
function selectOffers(state: RootState) {
  const candidates = state.coLending.loanBorrowerCandidate.valueV2?.loanBorrowerCandidates ?? [];
  const bankState = selectBankLoanStatus(state);
  return {
    pinVariant: getOnboardingBanner(candidates, selectHasConsent(dataSharingKey)(state)),
    hasBankOffer: bankState !== undefined,
    hasPlatformOffer: selectPlatformOffer(state)?.status === New,
    canApplyAtBank: bankState === BannerState.PROCESSED,
  };
}

/** True if the bank accepts an application now. */
export const selectCanApplyForBankLoan = (state: RootState) => selectOffers(state).canApplyAtBank;

type LoanPage = 'colendingPartnerSelection' | 'colendingQTOnboarding' | 'colendingDescription';

/** Returns the page that the home's loan pin opens: the choice of a lender, or the page of one lender. */
export function selectLoanPage(state: RootState): LoanPage | undefined {
  const {pinVariant, hasBankOffer, hasPlatformOffer} = selectOffers(state);
  if (pinVariant === CORVIBK_BANNER) return 'colendingDescription';
  if (hasBankOffer && hasPlatformOffer) return 'colendingPartnerSelection';
  switch (pinVariant) {
    // Two offers and a lone bank offer have returned above, so this is the offer of the platform's own lender.
    case GENERIC_BANNER:
      return 'colendingQTOnboarding';
    case BOTH_BANNER:
      if (hasPlatformOffer) return 'colendingQTOnboarding';
      return hasBankOffer ? 'colendingDescription' : undefined;
    default:
      return undefined;
  }
}

/** True if the home shows the loan pin. Hidden offers alone don't show it. */
export function selectIsLoanOffered(state: RootState): boolean {
  const {pinVariant, hasBankOffer, hasPlatformOffer} = selectOffers(state);
  switch (pinVariant) {
    case CORVIBK_BANNER:
      return hasBankOffer;
    case GENERIC_BANNER:
      return hasPlatformOffer;
    case BOTH_BANNER:
      return hasBankOffer || hasPlatformOffer;
    default:
      return false;
  }
}
