import {createApi, fakeBaseQuery} from '@reduxjs/toolkit/query/react';

import {queryCacheSlot} from './queryCacheSlot';

/** The query cache (RTK Query). Each feature adds its endpoints with `baseApi.injectEndpoints`. */
export const baseApi = createApi({
  reducerPath: 'api',
  // Each endpoint loads its data with a `queryFn` of its own.
  baseQuery: fakeBaseQuery<unknown>(),
  tagTypes: ['CampaignRegistration', 'PromotionBundle', 'SuggestedPromotionBundle'],
  endpoints: () => ({}),
});
// Adds the cache to the store, which exists before this module loads.
queryCacheSlot.install(baseApi);
