import type {MyApprovedCampaignsQuery} from '@/services/graphql/types.generated';

import type {MyCampaign} from './state/campaign';

/** The campaigns of every group in one list, each with its group's type. The server leaves holes in its lists. */
export const toMyCampaigns = (my?: MyApprovedCampaignsQuery['my']): MyCampaign[] =>
  (my?.campaignBusinessRelation?.campaignBusinessRelationTypes ?? []).flatMap(group =>
    (group?.campaignBusinessRelationDetails ?? [])
      .filter(Boolean)
      .map(campaign => ({...campaign, relationType: group.type})),
  );
