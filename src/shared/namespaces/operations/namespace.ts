import {fireAndForget} from '@/base/fireAndForget';
import {navigate} from '@/base/navigate';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {GetBusinessesByNamespaceIdQuery, NamespaceQueryQuery} from '@/services/graphql/types.generated';
import {actionsChain} from '@/store/operations/chain';
import {requireUserId} from '@/store/requireUserId';
import {required} from '@/store/serverAnswer';
import {eventChain} from '@/store/state/chain';
import {eventNamespaceList, getNamespaceById, type Namespace, type Page} from '@/store/state/namespace';
import {eventRestaurant} from '@/store/state/restaurant';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {actionsStaffLists} from './actionsStaffLists';
import {employeeChanges} from './employees';
import {loadWithRetry} from './loadWithRetry';
import {getPermissionsInNamespaces, reloadPermissionsSilently} from './permissionsInNamespaces';
import {roleChanges} from './roles';
import {showStaffFailure} from './showStaffFailure';

/**
 * Opens the list of the user's remaining shops. If only one is left, opens its home. If none is left, opens the start
 * screen.
 */
const openRemainingShops = (): AppThunk => (dispatch, getState) => {
  const page = getState().chain.value ?? {data: []};
  // The app's mode and the branch may belong to a removed shop. `checkBusiness` updates them.
  fireAndForget(dispatch(actionsChain.checkBusiness(page)));
  const [business, ...others] = page.data;
  if (others.length > 0) {
    // The shop's home screen stays open under the list. It may show the removed shop, and would go on loading it.
    if (!page.data.some(({id}) => id === getState().restaurant.value?.id)) dispatch(eventRestaurant.resetRestaurant());
    navigate('chainRestaurant');
  } else if (business) {
    dispatch(eventRestaurant.setRestaurant(business));
    navigate('homepage', {screen: 'manageBranch'});
  } else {
    dispatch(eventRestaurant.resetRestaurant());
    // The start screen `mainMenu` only exists after the next render.
    setTimeout(() => navigate('mainMenu'));
  }
};

/** Removes a namespace, which the user has left, with its shops. Opens the remaining shops. */
export const forgetNamespace =
  (namespaceId: string): AppThunk =>
  (dispatch, getState) => {
    dispatch(eventNamespaceList.removeNamespaceById(namespaceId));
    const removed = getState().chain.value?.data.filter(({namespace}) => namespace?.id === namespaceId) ?? [];
    dispatch(eventChain.removeBusinessByIds(removed.map(({id}) => id)));
    dispatch(openRemainingShops());
  };

/** Replaces a namespace in the list, and the current one if that is the same namespace. */
const replaceNamespace =
  (old: Namespace, changed: Namespace): AppThunk =>
  (dispatch, getState) => {
    const {value, current} = getState().namespace.namespaceList;
    const data = value.data.map(each => (each === old ? changed : each));
    dispatch(eventNamespaceList.setNamespace({...value, data}));
    if (current?.id === changed.id) dispatch(eventNamespaceList.setCurrentNamespace(changed));
  };

/**
 * Namespaces are groups of shops with the same staff. Loads and changes them, with their employees, roles and
 * permissions.
 */
export const actionsNamespace = {
  ...actionsStaffLists,
  ...employeeChanges,
  ...roleChanges,
  getPermissionsInNamespaces,
  reloadPermissionsSilently,

  /** Loads the first page of the user's namespaces. If that fails, retries in the background. */
  getNamespace: loadWithRetry(eventNamespaceList.setIsError, (dispatch, getState): Promise<NamespaceQueryQuery> => {
    const userId = requireUserId(getState(), 'User id not found');
    return whileFetching(dispatch, eventNamespaceList.isFetching, async () => {
      const response = await getGraphqlSdk().namespaceQuery({userId});
      if (response.my) dispatch(eventNamespaceList.setNamespace(response.my.namespaces));
      return response;
    });
  }),

  loadMoreNamespace: (): AppThunk<Promise<Page<Namespace> | undefined>> => async (dispatch, getState) => {
    const selectToken = () => getState().namespace.namespaceList.value.nextPage;
    const token = selectToken();
    if (!token) return undefined;
    const userId = requireUserId(getState(), 'User id not found');
    return whileFetching(dispatch, eventNamespaceList.isFetching, async () => {
      const page = (await getGraphqlSdk().namespaceQuery({userId, token})).my?.namespaces;
      // The list may have been reloaded, or have this page already.
      if (!page || selectToken() !== token) return undefined;
      dispatch(eventNamespaceList.setLoadMoreNamespace(page));
      return page;
    });
  },

  /** Loads more shops of a namespace in the list. */
  loadMoreBusiness:
    ({id}: Namespace): AppThunk<Promise<GetBusinessesByNamespaceIdQuery | undefined>> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState(), 'User id not found');
      const selectNamespace = () => getNamespaceById(getState().namespace.namespaceList.value.data, id ?? '');
      const token = selectNamespace()?.businesses.nextPage;
      if (!id || !token) return undefined;
      return whileFetching(dispatch, eventNamespaceList.isFetching, async () => {
        const response = await getGraphqlSdk().getBusinessesByNamespaceId({
          userId,
          id,
          businessPage: {size: 20, token},
        });
        const page = response.my?.namespace?.businesses;
        const namespace = selectNamespace();
        // The list may have been reloaded, or have this page already.
        if (!page || namespace?.businesses.nextPage !== token) return response;
        const data = [...namespace.businesses.data, ...page.data];
        dispatch(
          replaceNamespace(namespace, {
            ...namespace,
            businesses: {...namespace.businesses, data, nextPage: page.nextPage},
          }),
        );
        return response;
      });
    },

  editNamespaceName:
    (namespaceId: string, name: string): AppThunk<Promise<void>> =>
    (dispatch, getState) =>
      whileFetching(dispatch, eventNamespaceList.isFetching, async () => {
        required((await getGraphqlSdk().editNamespaceName({in: {namespaceId, name}})).namespaceUpdate);
        const {value} = getState().namespace.namespaceList;
        const data = value.data.map(entry =>
          entry.id === namespaceId ? {...entry, namespace: {...entry.namespace, name}} : entry,
        );
        dispatch(eventNamespaceList.setNamespace({...value, data}));
      }),

  /** Takes the user off the staff, and opens the remaining shops. If that fails, an alert says why. */
  leaveNamespace:
    (namespaceId: string): AppThunk<Promise<string>> =>
    async dispatch => {
      try {
        const response = await getGraphqlSdk().employeeLeave({in: {namespaceId}}, {showDefaultAlert: false});
        required(response.employeeLeave);
      } catch (failure) {
        dispatch(showStaffFailure(failure, 'leaving'));
        throw failure;
      }
      dispatch(forgetNamespace(namespaceId));
      return namespaceId;
    },
};
