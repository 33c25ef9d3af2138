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
      // If the query fails, the shop opens without permissions, and staff can't open most pages. So the request is
      // retried in the background. The shop doesn't wait for the retries, and they show no further error toast.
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
