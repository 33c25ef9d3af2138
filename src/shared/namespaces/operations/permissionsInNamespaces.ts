import {defaultAlert} from '@/services/graphql/defaultAlert';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import {requireUserId} from '@/store/requireUserId';
import {
  eventNamespaceList,
  eventPermissionsInNamespaces,
  getNamespaceById,
  type NamespacePermission,
  type Page,
} from '@/store/state/namespace';
import type {AppThunk} from '@/store/types';

/** The namespace whose staff is managed follows the list. */
const updateCurrent =
  (permissions: NamespacePermission[]): AppThunk =>
  (dispatch, getState) => {
    const {current, value} = getState().namespace.namespaceList;
    const listed = current && getNamespaceById(value.data, current.id);
    const loaded = listed && getNamespaceById(permissions, listed.id);
    if (loaded) dispatch(eventNamespaceList.setCurrentNamespace({...listed, permissions: loaded.permissions}));
  };

/** Loads what the user may do in each namespace. Gives nothing when the server says nothing about it. */
export const getPermissionsInNamespaces =
  (): AppThunk<Promise<Page<NamespacePermission> | undefined>> => async (dispatch, getState) => {
    const userId = requireUserId(getState(), 'User id not found');
    dispatch(eventPermissionsInNamespaces.setIsError(false));
    try {
      const {my} = await getGraphqlSdk().getPermissionsInNamespaces({userId, page: {size: 500}}, defaultAlert());
      const page = my?.namespaces ?? undefined;
      if (!page) return undefined;
      dispatch(eventPermissionsInNamespaces.setPermissionsInNamespaces(page));
      dispatch(updateCurrent(page.data));
      return page;
    } catch (failure) {
      dispatch(eventPermissionsInNamespaces.setIsError(true));
      throw failure;
    }
  };
