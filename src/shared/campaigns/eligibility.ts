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

/** Campaigns are for restaurants that pay the platform's fees. */
export const isRestaurantWithFees = (business?: Business): boolean =>
  business?.businessInformation?.uiMode !== BUSINESS_TYPE.MART && paysFees(business);

/** Whether the platform invites the business. Its strategic partners agree on campaigns by themselves. */
export const isInvited = (business?: Business): boolean =>
  isRestaurantWithFees(business) &&
  business?.cashCollection === true &&
  !strategicPartners.includes(business.businessInformation.tier);

/** Whether the user may sign up the screen's shop for campaigns. */
export function useBusinessEligibleForCampaigns(): boolean {
  const mayEdit = useHasPermission('PROMOTION_EDIT');
  return useRestaurantPart(isInvited) && mayEdit;
}

/** Whether a campaign is open to the business being managed. */
export const useIsEligibleCampaign = (campaignId: string) =>
  useAppSelector(({campaign: {parentCampaigns, recommendedCampaigns}}) =>
    [...parentCampaigns, ...recommendedCampaigns].some(({id}) => id === campaignId),
  );
