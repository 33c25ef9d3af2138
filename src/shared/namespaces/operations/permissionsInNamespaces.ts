import {getGraphqlSdk} from '@/services/graphql/sdk';
import {namespacePermissionsApi} from '@/store/permissionNamespace';
import {requireUserId} from '@/store/requireUserId';
import {eventPermissionsInNamespaces, type NamespacePermission, type Page} from '@/store/state/namespace';
import type {AppThunk} from '@/store/types';

import {askUntilThere} from './askUntilThere';

/** A shop that opens looks for its rights there, and would ask for them again. */
const shareWithShops = (userId: number, permissions: NamespacePermission[]) =>
  namespacePermissionsApi.util.upsertQueryEntries(
    permissions.map(({id, permissions: value}) => ({
      endpointName: 'getPermissionNamespace' as const,
      arg: {userId, id},
      value: value ?? [],
    })),
  );

/** For who has them already, and may have been given others since. When that fails, nobody is told that they lack any. */
export const renewPermissions =
  (): AppThunk<Promise<Page<NamespacePermission> | undefined>> => async (dispatch, getState) => {
    const userId = requireUserId(getState(), 'User id not found');
    const {my} = await getGraphqlSdk().getPermissionsInNamespaces({userId, page: {size: 500}});
    const page = my?.namespaces ?? undefined;
    if (!page) return undefined;
    dispatch(eventPermissionsInNamespaces.setPermissionsInNamespaces(page));
    dispatch(shareWithShops(userId, page.data));
    return page;
  };

/** Loads what the user may do in each namespace. Gives nothing when the server says nothing about it. */
export const getPermissionsInNamespaces = askUntilThere(eventPermissionsInNamespaces.setIsError, renewPermissions());
