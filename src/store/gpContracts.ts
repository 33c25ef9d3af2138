import {skipToken} from '@reduxjs/toolkit/query';

import {isServerUnavailable} from '@/services/graphql/errors';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {GpContractsQueryVariables} from '@/services/graphql/types.generated';

import {baseApi} from './baseApi';
import {useAppSelector} from './hooks';
import {outcome} from './outcome';
import {selectUserId} from './selectUserId';
import {useFreshQuery} from './useFreshQuery';
import {useRestaurantId} from './useRestaurant';

async function loadContracts(variables: GpContractsQueryVariables) {
  const {my} = await getGraphqlSdk().gpContracts(variables);
  return my?.business?.gpContracts ?? [];
}

export const gpContractsApi = baseApi.injectEndpoints({
  endpoints: build => ({
    getGpContractsList: build.query<Awaited<ReturnType<typeof loadContracts>>, GpContractsQueryVariables>({
      queryFn: variables => outcome(() => loadContracts(variables)),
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
 * For a page that goes by the contracts: asks for them whenever somebody looks, as the platform approves them when it likes.
 * Gives what asks again while the newest answer hasn't come. What the server refuses isn't for this user.
 */
export function useContractsRetry() {
  const query = useContracts();
  useFreshQuery(query);
  return query.isError && isServerUnavailable(query.error) ? query.refetch : undefined;
}

/** Whether the shop of the screen has a contract for self-pickup; nothing until it is known. Its first one decides. */
export function useIsFetchoGPEnabled(): boolean | undefined {
  const {currentData} = useContracts();
  if (!currentData) return undefined;
  const status = currentData.find(({type}) => type === 'PICKUP')?.status;
  return status === 'ACTIVE' || status === 'UPCOMING';
}
