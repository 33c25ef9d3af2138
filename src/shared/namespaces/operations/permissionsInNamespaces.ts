import {getGraphqlSdk} from '@/services/graphql/sdk';
import {permissionNamespaceApi} from '@/store/permissionNamespace';
import {requireUserId} from '@/store/requireUserId';
import {
  eventNamespaceList,
  eventPermissionsInNamespaces,
  getNamespaceById,
  type NamespacePermission,
  type Page,
} from '@/store/state/namespace';
import type {AppThunk} from '@/store/types';

import {askUntilThere} from './askUntilThere';

/** What the list of namespaces says of the user's rights is as old as that list. The one whose staff is managed follows it. */
const updateNamespaces =
  (permissions: NamespacePermission[]): AppThunk =>
  (dispatch, getState) => {
    const {current, value} = getState().namespace.namespaceList;
    const data = value.data.map(entry => ({...entry, ...getNamespaceById(permissions, entry.id)}));
    dispatch(eventNamespaceList.setNamespace({...value, data}));
    const listed = current && getNamespaceById(data, current.id);
    if (listed) dispatch(eventNamespaceList.setCurrentNamespace(listed));
  };

/** A shop that opens looks for its rights there, and would ask for them again. */
const shareWithShops = (userId: number, permissions: NamespacePermission[]) =>
  permissionNamespaceApi.util.upsertQueryEntries(
    permissions.map(({id, permissions: value}) => ({
      endpointName: 'getPermissionNamespace' as const,
      arg: {userId, id},
      value: value ?? [],
    })),
  );

/** Loads what the user may do in each namespace. Gives nothing when the server says nothing about it. */
export const getPermissionsInNamespaces = askUntilThere(
  eventPermissionsInNamespaces.setIsError,
  async (dispatch, getState): Promise<Page<NamespacePermission> | undefined> => {
    const userId = requireUserId(getState(), 'User id not found');
    const {my} = await getGraphqlSdk().getPermissionsInNamespaces({userId, page: {size: 500}});
    const page = my?.namespaces ?? undefined;
    if (!page) return undefined;
    dispatch(eventPermissionsInNamespaces.setPermissionsInNamespaces(page));
    dispatch(updateNamespaces(page.data));
    dispatch(shareWithShops(userId, page.data));
    return page;
  },
);
