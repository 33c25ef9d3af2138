import {skipToken} from '@reduxjs/toolkit/query';

import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {GetInternalOmxConfigQuery} from '@/services/graphql/types.generated';
import {baseApi} from '@/store/baseApi';
import {useUserId} from '@/store/currentReaders';
import type {ResponsePart} from '@/store/responsePart';
import {toQueryResult} from '@/store/toQueryResult';

type InternalConfig = ResponsePart<GetInternalOmxConfigQuery, ['my', 'getInternalOmxConfig']>;

export const {useGetInternalConfigQuery} = baseApi.injectEndpoints({
  endpoints: build => ({
    getInternalConfig: build.query<InternalConfig | null, {userId: number}>({
      queryFn: variables =>
        toQueryResult(async () => {
          const {my} = await getGraphqlSdk().getInternalOmxConfig(variables);
          return my?.getInternalOmxConfig ?? null;
        }),
    }),
  }),
});

/** Returns the place search's API key, and the fingerprint of the app's certificate. Empty until they are loaded. */
export function useInternalConfig() {
  const userId = useUserId();
  const {currentData} = useGetInternalConfigQuery(userId ? {userId} : skipToken);
  return {googlePlaceAPI: currentData?.googlePlaceAPI ?? '', sha1FingerPrint: currentData?.sha1FingerPrint ?? ''};
}

/** The same hook, under the name that the place search uses. */
export const useGoogleAPIConfig = useInternalConfig;
