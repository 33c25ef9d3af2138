import {BUSINESS_TYPE} from '@/base/constants/businesses';
import type {Business} from '@/store/business';
import {TBusinessTier} from '@/store/businessTier';
import {useHasPermission} from '@/store/currentReaders';
import {useAppSelector} from '@/store/hooks';
import {paysFees} from '@/store/paysFees';
import {useRestaurantPart} from '@/store/useRestaurant';

const strategicPartners: readonly (string | null | undefined)[] = [
  TBusinessTier.StrategicPartner,
  TBusinessTier.StrategicPartnerFranchise,
];

/** Only restaurants that pay the platform's fees can take part in campaigns. */
export const isRestaurantWithFees = (business?: Business): boolean =>
  business?.businessInformation?.uiMode !== BUSINESS_TYPE.MART && paysFees(business);

/**
 * True if the platform invites the shop to campaigns. Strategic partners aren't invited. `cashCollection`: the shop's
 * contract lets the platform collect the cost of discounts.
 */
export const isInvitedToCampaigns = (business?: Business): boolean =>
  isRestaurantWithFees(business) &&
  business?.cashCollection === true &&
  !strategicPartners.includes(business.businessInformation.tier);

/** True if the platform invites the shop that the page shows, and the user may register it. */
export function useBusinessEligibleForCampaigns(): boolean {
  const mayEdit = useHasPermission('PROMOTION_EDIT');
  return useRestaurantPart(isInvitedToCampaigns) && mayEdit;
}

/** True if the campaign is offered or recommended to the managed shop. */
export const useIsEligibleCampaign = (campaignId: string) =>
  useAppSelector(({campaign: {parentCampaigns, recommendedCampaigns}}) =>
    [...parentCampaigns, ...recommendedCampaigns].some(({id}) => id === campaignId),
  );
