import {skipToken} from '@reduxjs/toolkit/query';

import {TGenCampaignBusinessRelationType} from '@/services/graphql/enums';
import {useUserId} from '@/store/currentReaders';
import {useAppSelector} from '@/store/hooks';
import {useRefetchEachVisit} from '@/store/useRefetchEachVisit';
import {useRestaurantId} from '@/store/useRestaurant';

import {
  useGetMyApprovedCampaignsQuery,
  useGetMyRegisteredCampaignsQuery,
  useGetParentCampaignQuery,
} from './campaignApi';
import {AlL_REGISTRATION_STATUESE, type CampaignStatus, RELATION_TYPE_MAPPING} from './campaignStatus';
import {useBusinessEligibleForCampaigns} from './eligibility';
import {toMyCampaigns} from './toMyCampaigns';

/** Returns the ids for the queries below, or undefined if the user can't register the shop for campaigns. */
function useEligibleIds() {
  const userId = useUserId();
  const businessId = useRestaurantId();
  const isEligible = useBusinessEligibleForCampaigns();
  return isEligible && userId && businessId ? {userId, businessId} : undefined;
}

/** Data for another shop or campaign don't count. */
const isLoadingWithoutData = ({isFetching, currentData}: {isFetching: boolean; currentData?: unknown}) =>
  isFetching && currentData === undefined;

export function useParentCampaign(id: string) {
  const ids = useEligibleIds();
  const query = useGetParentCampaignQuery(ids ? {userId: ids.userId, id} : skipToken);
  return {
    parentCampaign: query.currentData?.parentCampaign ?? undefined,
    isLoading: isLoadingWithoutData(query),
    error: query.error,
    load: query.refetch,
  };
}

const allTypes = Object.values(TGenCampaignBusinessRelationType);

/**
 * Returns the shop's current and past campaigns. Refetches at each visit, since shops can also register on web pages.
 */
export function useMyCampaigns() {
  const ids = useEligibleIds();
  const query = useGetMyApprovedCampaignsQuery(
    ids
      ? {userId: ids.userId, in: {businessId: ids.businessId, type: allTypes, isIncludedHiddenCampaign: true}}
      : skipToken,
  );
  useRefetchEachVisit(query);
  return toMyCampaigns(query.currentData);
}

/** Returns the query of the shop's registration. `data`: undefined if there is none. */
export function useCampaignRegistration(campaignId: string) {
  const ids = useEligibleIds();
  const query = useGetMyRegisteredCampaignsQuery(ids ? {...ids, status: AlL_REGISTRATION_STATUESE} : skipToken);
  useRefetchEachVisit(query);
  const registrations = query.currentData?.campaignRegistrations?.entities;
  return {
    ...query,
    data: registrations?.find(registration => registration?.parentCampaign?.id === campaignId),
    isLoading: isLoadingWithoutData(query),
  };
}

export const useIsPendingTermsCampaign = (campaignId: string) =>
  useAppSelector(({campaign}) => campaign.pendingCampaigns.some(({id}) => id === campaignId));

/** Returns `isRegistered`, and the registration if there is one. Rejected registrations count, too. */
export function useIsRegisteredCampaign(campaignId: string) {
  const isMyCampaign = useMyCampaigns().some(({parentCampaignId}) => parentCampaignId === campaignId);
  const isPendingTerms = useIsPendingTermsCampaign(campaignId);
  const {data: registration, isLoading} = useCampaignRegistration(campaignId);
  return {isRegistered: isMyCampaign || isPendingTerms || registration !== undefined, isLoading, registration};
}

/** Returns whether the shop's participation is active, upcoming, ended or left. */
export function useApprovedCampaignRelation(campaignId: string): CampaignStatus | undefined {
  const relationType = useMyCampaigns().find(({parentCampaignId}) => parentCampaignId === campaignId)?.relationType;
  return relationType ? RELATION_TYPE_MAPPING[relationType] : undefined;
}

/** True while shops can still register. `endTime`: in seconds since 1970. */
export const isRegisterTimeLeft = (endTime?: number | null) => Boolean(endTime) && Date.now() / 1000 < Number(endTime);
