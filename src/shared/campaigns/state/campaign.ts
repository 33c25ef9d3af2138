/*
 * Holds what the app knows about campaigns for the managed shop. Loaders write each part through
 * its own setter, and screens such as `CampaignRegister` read the parts and the shared loading
 * flag. All of it belongs to one shop, so a change of shop puts back the initial state.
 */
import {createSlice} from '@reduxjs/toolkit';

import type {TGenGroup} from '@/services/graphql/enums';
import type {
  GetHighlightedParentCampaignQuery,
  MyApprovedCampaignsQuery,
  ParentCampaignFragment,
  PendingCampaignFragment,
  RecommendedParentCampaignFragment,
  ReportCampaignListQuery,
} from '@/services/graphql/types.generated';
import {fieldSetters} from '@/store/fieldSetters';
import type {ResponsePart} from '@/store/responsePart';
import {shopChanged} from '@/store/shopChanged';

/**
 * `number` in the path stands for an element of the array, so this is one group of campaigns.
 */
type RelationType = ResponsePart<
  MyApprovedCampaignsQuery,
  ['my', 'campaignBusinessRelation', 'campaignBusinessRelationTypes', number]
>;
/**
 * The server groups campaigns by relation. `toMyCampaigns` flattens the groups and copies each
 * group's type into its campaigns, so the relation isn't lost.
 */
export type MyCampaign = ResponsePart<RelationType, ['campaignBusinessRelationDetails', number]> & {
  relationType: RelationType['type'];
};

type State = {
  /** Campaigns with new terms that the shop has to accept. */
  pendingCampaigns: PendingCampaignFragment[];
  /** Campaigns that the shop can join. */
  parentCampaigns: ParentCampaignFragment[];
  /** Campaigns that the shop has joined. */
  myCampaigns: MyCampaign[];
  /**
   * Tells a shop without campaigns from one whose list hasn't loaded: `myCampaigns` is an empty
   * array in both cases.
   */
  myCampaignsLoaded: boolean;
  recommendedCampaigns: RecommendedParentCampaignFragment[];
  /** The shop's group in the experiment about recommended campaigns. */
  campaignGroup: TGenGroup;
  highlightedCampaign?: ResponsePart<GetHighlightedParentCampaignQuery, ['my', 'highlightedParentCampaign']>;
  /**
   * One flag for the whole slice, not for each list. `CampaignRegister` disables its buttons while
   * it is true.
   */
  isFetching: boolean;
  campaignReportList: ResponsePart<ReportCampaignListQuery, ['my', 'reportCampaignList']>;
};

const initialState: State = {
  pendingCampaigns: [],
  parentCampaigns: [],
  myCampaigns: [],
  myCampaignsLoaded: false,
  recommendedCampaigns: [],
  campaignGroup: 'UNSPECIFIED',
  isFetching: false,
  campaignReportList: [],
};
const {set} = fieldSetters<State>();

const slice = createSlice({
  name: 'campaign',
  initialState,
  reducers: {
    isFetching: set('isFetching'),
    setPendingCampaigns: set('pendingCampaigns'),
    setParentCampaigns: set('parentCampaigns'),
    setMyCampaigns: set('myCampaigns'),
    setMyCampaignsLoaded: set('myCampaignsLoaded'),
    setHighlightedCampaign: set('highlightedCampaign'),
    setCampaignReportList: set('campaignReportList'),
    setRecommendedCampaigns: set('recommendedCampaigns'),
    setCampaignGroup: set('campaignGroup'),
    resetCampaign: () => initialState,
  },
  // Drops every field at once, so the campaigns of the previous shop can't appear under the next
  // one.
  extraReducers: builder => builder.addCase(shopChanged, () => initialState),
});

export const eventCampaign = slice.actions;
export default slice.reducer;
