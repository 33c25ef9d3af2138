/*
 * Adds a query for the wallet registration to the app's shared RTK Query API, and wraps it in a
 * hook that fills in the current user and shop. Components that use the hook with the same ids
 * share one cached result.
 */
import {skipToken} from '@reduxjs/toolkit/query/react';

import {useDigitalWalletBannerEnabled} from '@/config/flags';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {GetDigitalWalletStatusQueryVariables} from '@/services/graphql/types.generated';
import {baseApi} from '@/store/baseApi';
import {useRestaurantPublicId, useUserId} from '@/store/currentReaders';
import {toQueryResult} from '@/store/toQueryResult';

const walletApi = baseApi.injectEndpoints({
  endpoints: build => ({
    getDigitalWalletStatus: build.query({
      // A missing level in the response gives null, which differs from the undefined of a query
      // that hasn't answered yet.
      queryFn: (variables: GetDigitalWalletStatusQueryVariables) =>
        toQueryResult(
          async () => (await getGraphqlSdk().getDigitalWalletStatus(variables)).my?.kym?.registrationBanner ?? null,
        ),
    }),
  }),
});

export const {useGetDigitalWalletStatusQuery} = walletApi;

/**
 * Returns how far the shop's registration for the platform's wallet is. Use `currentData`, since `data` may still be of
 * another shop.
 */
export function useDigitalWalletStatus() {
  const isEnabled = useDigitalWalletBannerEnabled();
  const userId = useUserId();
  const publicId = useRestaurantPublicId();
  // With `skipToken`, no request is sent and the status stays undefined.
  return useGetDigitalWalletStatusQuery(isEnabled && userId && publicId ? {userId, restaurantId: publicId} : skipToken);
}
