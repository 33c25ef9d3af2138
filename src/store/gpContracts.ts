import {skipToken} from '@reduxjs/toolkit/query';

import {isServerUnavailable} from '@/services/graphql/errors';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {GpContractsQueryVariables} from '@/services/graphql/types.generated';

import {baseApi} from './baseApi';
import {useAppSelector} from './hooks';
import {selectUserId} from './selectUserId';
import {toQueryResult} from './toQueryResult';
import {useRefetchEachVisit} from './useRefetchEachVisit';
import {useRestaurantId} from './useRestaurant';

async function loadContracts(variables: GpContractsQueryVariables) {
  const {my} = await getGraphqlSdk().gpContracts(variables);
  return my?.business?.gpContracts ?? [];
}

export const gpContractsApi = baseApi.injectEndpoints({
  endpoints: build => ({
    getGpContractsList: build.query<Awaited<ReturnType<typeof loadContracts>>, GpContractsQueryVariables>({
      queryFn: variables => toQueryResult(() => loadContracts(variables)),
    }),
  }),
});

export const {useGetGpContractsListQuery} = gpContractsApi;

function useContracts() {
  const userId = useAppSelector(selectUserId);
  const businessId = useRestaurantId();
  return useGetGpContractsListQuery(userId && businessId ? {userId, businessId} : skipToken);
}

/**
 * Reloads the contracts about the shop's fees (GP) each time staff come to the page, since the platform may approve one
 * at any time. Returns a retry function if the load has failed, unless the server refuses it.
 */
export function useLoadContracts() {
  const query = useContracts();
  useRefetchEachVisit(query);
  return query.isError && isServerUnavailable(query.error) ? query.refetch : undefined;
}

/** True if the shop's contract for self-pickup (Fetcho) is active, or will be. `undefined` until it is loaded. */
export function useIsFetchoGPEnabled(): boolean | undefined {
  const {currentData} = useContracts();
  if (!currentData) return undefined;
  const status = currentData.find(({type}) => type === 'PICKUP')?.status;
  return status === 'ACTIVE' || status === 'UPCOMING';
}
