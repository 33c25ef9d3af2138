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
export const permissionNamespaceApi = baseApi.injectEndpoints({
  endpoints: build => ({
    getPermissionNamespace: build.query<string[], Arguments>({
      queryFn: variables => outcome(() => loadPermissions(variables)),
    }),
  }),
});

export const {useGetPermissionNamespaceQuery} = permissionNamespaceApi;
