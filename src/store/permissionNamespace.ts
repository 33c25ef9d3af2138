import {execPromise} from '@/base/execPromise';
import {retryWithBackoff} from '@/services/graphql/retryWithBackoff';
import {getGraphqlSdk} from '@/services/graphql/sdk';

import {baseApi} from './baseApi';
import {outcome} from './outcome';

type Arguments = {userId: number; id: string};

async function loadPermissions(variables: Arguments): Promise<string[]> {
  const {my} = await getGraphqlSdk().permissionNamespace(variables);
  if (!my) return [];
  if (!my.namespace) throw new Error(`The server knows no namespace ${variables.id} of this user`);
  return my.namespace.permissions ?? [];
}

/** What the user may do in one namespace, in the query cache. */
export const namespacePermissionsApi = baseApi.injectEndpoints({
  endpoints: build => ({
    getPermissionNamespace: build.query<string[], Arguments>({
      queryFn: variables => outcome(() => loadPermissions(variables)),
      // Staff lack most pages without them, so they are asked for until they come. The query stays failed meanwhile: a shop
      // that opens doesn't wait for more than one answer, and the notice of it isn't raised anew by each attempt.
      onQueryStarted: async (variables, {dispatch, getCacheEntry, queryFulfilled, requestId}) => {
        const [, rejection] = await execPromise<unknown, {error: unknown}>(queryFulfilled);
        if (!rejection) return;
        // Somebody else may have asked since, and what no screen reads any more leaves the cache.
        const isMissing = () => {
          const entry = getCacheEntry();
          return entry.isError && entry.requestId === requestId;
        };
        const [permissions] = await execPromise(
          retryWithBackoff(rejection.error, () => loadPermissions(variables), isMissing),
        );
        if (!permissions || !isMissing()) return;
        dispatch(namespacePermissionsApi.util.upsertQueryData('getPermissionNamespace', variables, permissions));
      },
    }),
  }),
});

export const {useGetPermissionNamespaceQuery} = namespacePermissionsApi;
