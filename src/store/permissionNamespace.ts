import {execPromise} from '@/base/execPromise';
import {retryWithBackoff} from '@/services/graphql/retryWithBackoff';
import {getGraphqlSdk} from '@/services/graphql/sdk';

import {baseApi} from './baseApi';
import {toQueryResult} from './toQueryResult';

type Variables = {userId: number; id: string};

async function requestPermissions(variables: Variables): Promise<string[]> {
  const {my} = await getGraphqlSdk().permissionNamespace(variables);
  if (!my) return [];
  if (!my.namespace) throw new Error(`The server knows no namespace ${variables.id} of this user`);
  return my.namespace.permissions ?? [];
}

/** Loads the user's permissions in one namespace (a group of shops) into the query cache. */
export const namespacePermissionsApi = baseApi.injectEndpoints({
  endpoints: build => ({
    getPermissionNamespace: build.query<string[], Variables>({
      queryFn: variables => toQueryResult(() => requestPermissions(variables)),
      // Without permissions, staff can't open most pages, so a failed query is retried in the background. The query
      // itself fails after the first try: so a shop opens without waiting for the retries, and the error toast only
      // shows once.
      onQueryStarted: async (variables, {dispatch, getCacheEntry, queryFulfilled, requestId}) => {
        const [, rejection] = await execPromise<unknown, {error: unknown}>(queryFulfilled);
        if (!rejection) return;
        const firstFailure = rejection.error;
        // False once there is a newer query, or the cache has dropped the entry. Then the retries end.
        const isStillFailed = () => {
          const entry = getCacheEntry();
          return entry.isError && entry.requestId === requestId;
        };
        const [permissions] = await execPromise(
          retryWithBackoff(firstFailure, () => requestPermissions(variables), isStillFailed),
        );
        if (!permissions || !isStillFailed()) return;
        dispatch(namespacePermissionsApi.util.upsertQueryData('getPermissionNamespace', variables, permissions));
      },
    }),
  }),
});

export const {useGetPermissionNamespaceQuery} = namespacePermissionsApi;
