/*
 * Adds a query for the wallet registration's banner to the shared baseApi and wraps it in a hook
 * that supplies the ids. The answer is cached per pair of user and restaurant.
 */
import {skipToken} from '@reduxjs/toolkit/query/react';

import {execPromise} from '@/base/execPromise';
import {useDigitalWalletBannerEnabled} from '@/config/flags';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {GetDigitalWalletStatusQueryVariables} from '@/services/graphql/types.generated';
import {baseApi} from '@/store/baseApi';
import {useRestaurantPublicId, useUserId} from '@/store/currentReaders';

const walletApi = baseApi.injectEndpoints({
  endpoints: build => ({
    getDigitalWalletStatus: build.query({
      queryFn: async (variables: GetDigitalWalletStatusQueryVariables) => {
        const [answer, error] = await execPromise(getGraphqlSdk().getDigitalWalletStatus(variables));
        // Null stands for an answer without a banner, which is different from a failed request.
        return answer ? {data: answer.my?.kym?.registrationBanner ?? null} : {error};
      },
    }),
  }),
});

export const {useGetDigitalWalletStatusQuery} = walletApi;

/** How far the restaurant's registration for the platform's wallet has come; `currentData` is that of this restaurant. */
export function useDigitalWalletStatus() {
  const isEnabled = useDigitalWalletBannerEnabled();
  const userId = useUserId();
  const restaurantId = useRestaurantPublicId();
  // While the flag is off or an id is missing, skipToken holds the request back; it goes out once
  // all three are there.
  return useGetDigitalWalletStatusQuery(isEnabled && userId && restaurantId ? {userId, restaurantId} : skipToken);
}
