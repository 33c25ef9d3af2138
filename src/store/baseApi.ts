import {createApi, fakeBaseQuery} from '@reduxjs/toolkit/query/react';

import {queryCacheSlot} from './queryCacheSlot';

/** The cache of server data. Features add their endpoints with `injectEndpoints` when they load. */
export const baseApi = createApi({
  reducerPath: 'api',
  baseQuery: fakeBaseQuery<unknown>(),
  tagTypes: ['CampaignRegistration', 'PromotionBundle', 'SuggestedPromotionBundle'],
  endpoints: () => ({}),
});
queryCacheSlot.moveIn(baseApi);
