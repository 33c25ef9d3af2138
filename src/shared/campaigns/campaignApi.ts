/*
 * Adds the campaign queries and mutations to the shared RTK Query API and exports their React
 * hooks. The endpoints call the GraphQL SDK inside toQueryResult, and the queries unwrap the `my`
 * part of the answer. The lists of registered and approved campaigns share one tag, which a
 * registration invalidates, so lists in use load again after it. Accepting terms invalidates no
 * tag, so it leaves those lists as they are.
 */
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {
  AcceptCampaignTermsMutation,
  AcceptCampaignTermsMutationVariables,
  CampaignRegisterMutation,
  CampaignRegisterMutationVariables,
  MyApprovedCampaignsQuery,
  MyApprovedCampaignsQueryVariables,
  MyRegisteredCampaignsQuery,
  MyRegisteredCampaignsQueryVariables,
  ParentCampaignQuery,
  ParentCampaignQueryVariables,
} from '@/services/graphql/types.generated';
import {baseApi} from '@/store/baseApi';
import {required} from '@/store/serverAnswer';
import {toQueryResult} from '@/store/toQueryResult';

const campaignApi = baseApi.injectEndpoints({
  endpoints: build => ({
    /** A "parent campaign" is a campaign that shops can join. */
    getParentCampaign: build.query<ParentCampaignQuery['my'], ParentCampaignQueryVariables>({
      queryFn: variables => toQueryResult(async () => (await getGraphqlSdk().parentCampaign(variables)).my),
    }),

    getMyRegisteredCampaigns: build.query<MyRegisteredCampaignsQuery['my'], MyRegisteredCampaignsQueryVariables>({
      // The variables are the cache key, so each shop and each list of statuses has its own entry.
      queryFn: variables => toQueryResult(async () => (await getGraphqlSdk().myRegisteredCampaigns(variables)).my),
      providesTags: ['CampaignRegistration'],
    }),

    getMyApprovedCampaigns: build.query<MyApprovedCampaignsQuery['my'], MyApprovedCampaignsQueryVariables>({
      queryFn: variables => toQueryResult(async () => (await getGraphqlSdk().myApprovedCampaigns(variables)).my),
      providesTags: ['CampaignRegistration'],
    }),

    registerCampaign: build.mutation<
      NonNullable<CampaignRegisterMutation['campaignRegister']>,
      CampaignRegisterMutationVariables
    >({
      // The field can be null in the answer, but the result type above rules null out, hence
      // `required`.
      queryFn: variables =>
        toQueryResult(async () => required((await getGraphqlSdk().campaignRegister(variables)).campaignRegister)),
      // Also after a failure, since the server may have registered the shop before a timeout.
      invalidatesTags: ['CampaignRegistration'],
    }),

    acceptCampaignTerms: build.mutation<AcceptCampaignTermsMutation, AcceptCampaignTermsMutationVariables>({
      queryFn: variables =>
        toQueryResult(async () => {
          const response = await getGraphqlSdk().acceptCampaignTerms(variables);
          // An answer without this field must not pass for accepted terms, so it throws, as a
          // failed request would.
          if (!response.userTermsAndConditionsCreate) throw new Error('No data returned from mutation');
          return response;
        }),
    }),
  }),
});

export const {
  useGetMyRegisteredCampaignsQuery,
  useGetParentCampaignQuery,
  useRegisterCampaignMutation,
  useAcceptCampaignTermsMutation,
  useGetMyApprovedCampaignsQuery,
} = campaignApi;
