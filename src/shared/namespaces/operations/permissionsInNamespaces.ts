import {getGraphqlSdk} from '@/services/graphql/sdk';
import {namespacePermissionsApi} from '@/store/permissionNamespace';
import {requireUserId} from '@/store/requireUserId';
import {eventPermissionsInNamespaces, type NamespacePermission, type Page} from '@/store/state/namespace';
import type {AppThunk} from '@/store/types';

import {loadWithRetry} from './loadWithRetry';

/** Page size. Further pages aren't loaded. */
const MAX_NAMESPACES = 500;

/** Fills the query cache, where shops read the permissions when they open. */
const cachePermissions = (userId: number, permissions: NamespacePermission[]) =>
  namespacePermissionsApi.util.upsertQueryEntries(
    permissions.map(({id, permissions: value}) => ({
      endpointName: 'getPermissionNamespace' as const,
      arg: {userId, id},
      value: value ?? [],
    })),
  );

/**
 * Reloads the user's permissions in all namespaces (groups of shops). A failure shows no error, and changes nothing.
 */
export const reloadPermissionsSilently =
  (): AppThunk<Promise<Page<NamespacePermission> | undefined>> => async (dispatch, getState) => {
    const userId = requireUserId(getState(), 'User id not found');
    const {my} = await getGraphqlSdk().getPermissionsInNamespaces({userId, page: {size: MAX_NAMESPACES}});
    const page = my?.namespaces ?? undefined;
    if (!page) return undefined;
    dispatch(eventPermissionsInNamespaces.setPermissionsInNamespaces(page));
    dispatch(cachePermissions(userId, page.data));
    return page;
  };

/** Like `reloadPermissionsSilently`, but after a failure, an error toast shows, and the request is retried. */
export const getPermissionsInNamespaces = loadWithRetry(
  eventPermissionsInNamespaces.setIsError,
  reloadPermissionsSilently(),
);
