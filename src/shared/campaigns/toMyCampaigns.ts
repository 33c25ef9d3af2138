import type {MyApprovedCampaignsQuery} from '@/services/graphql/types.generated';

import type {MyCampaign} from './state/campaign';

/** Returns the campaigns of all groups as one list. `relationType`: the type of the group. */
export const toMyCampaigns = (my?: MyApprovedCampaignsQuery['my']): MyCampaign[] =>
  (my?.campaignBusinessRelation?.campaignBusinessRelationTypes ?? []).flatMap(group =>
    (group?.campaignBusinessRelationDetails ?? [])
      .filter(Boolean)
      .map(campaign => ({...campaign, relationType: group.type})),
  );
