/*
 * Decides from the store's state whether the loan banner has to give way to another notice about
 * the shop. It looks at four independent reasons, and a single one is enough for a low priority.
 * Two of them, unpaid fees and an open addendum, count just for users who may see the finances.
 */
import {CONTRACT_STATE, E_CONTRACT_STATE} from '@/base/constants/businesses';
import {REJECT} from '@/shared/finance/contractStates';
import {hasPermissionInNamespace} from '@/store/permissionSelectors';
import type {RootState} from '@/store/types';

/**
 * The constant and the type share one name, so callers can import both at once.
 */
export const BannerPrority = {LOW: 'low', HIGH: 'high'} as const;
export type BannerPrority = (typeof BannerPrority)[keyof typeof BannerPrority];

/** States of a contract that the platform still has to check or approve. */
export const HAS_CONTRACT: readonly string[] = [
  CONTRACT_STATE.VALIDATING,
  CONTRACT_STATE.ACCOUNT_VALIDATING,
  CONTRACT_STATE.WAITING,
  E_CONTRACT_STATE.ACCOUNT_VALIDATING,
  E_CONTRACT_STATE.WAITING_APPROVAL,
  E_CONTRACT_STATE.INFORMATION_VALIDATING,
];

/** Returns "low" if another notice about the shop's money is more urgent. Then the loan's banner is small. */
export function determineBannerPriority(state: RootState): BannerPrority {
  const business = state.restaurant.value;
  const {gpContractStatus: addendum, gpContractVersion, checkAddendum} = state.ePayment.value;
  const maySeeFinances = hasPermissionInNamespace(state, 'FINANCE_FINANCE');
  const addendumState = addendum?.state ?? '';

  const isGovernmentCampaignOpen = business?.businessSetting?.governmentCampaignSettings?.isSignupBannerEnabled;
  // A missing shop or balance counts as 0, which means no debt. A balance of 1 is already enough.
  const owesFees = maySeeFinances && (business?.gpSummary?.outstandingBalance ?? 0) > 0;
  const hasNewContract = gpContractVersion?.show_banner;
  // Covers addendums that are still being checked as well as rejected ones. Any other state, such
  // as 'waiting_e_payment', doesn't count.
  const isAddendumOpen = [...HAS_CONTRACT, ...REJECT].includes(addendumState);
  const hasAddendum = maySeeFinances && checkAddendum.shouldShowAddendum && isAddendumOpen;

  // Can be undefined while the shop or the contract version isn't loaded, which leads to a high
  // priority.
  const hasUrgentNotice = isGovernmentCampaignOpen || owesFees || hasNewContract || hasAddendum;
  return hasUrgentNotice ? BannerPrority.LOW : BannerPrority.HIGH;
}
