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
import {askUntilThere} from './askUntilThere';
import {employeeChanges} from './employees';
import {getPermissionsInNamespaces, renewPermissions} from './permissionsInNamespaces';
import {roleChanges} from './roles';
import {showStaffFailure} from './withoutOwner';

/** Opens what the user has left: the list of businesses, the only one, or an empty start. */
const openRest = (): AppThunk => (dispatch, getState) => {
  const page = getState().chain.value ?? {data: []};
  // The mode and the branch may still be those of a shop that is gone.
  fireAndForget(dispatch(actionsChain.checkBusiness(page)));
  const [business, ...others] = page.data;
  if (others.length > 0) {
    // The home may still lie below, and would go on asking for its shop.
    if (!page.data.some(({id}) => id === getState().restaurant.value?.id)) dispatch(eventRestaurant.resetRestaurant());
    navigate('chainRestaurant');
  } else if (business) {
    dispatch(eventRestaurant.setRestaurant(business));
    navigate('homepage', {screen: 'manageBranch'});
  } else {
    dispatch(eventRestaurant.resetRestaurant());
    // The stack has this screen only once it is drawn for a user without businesses.
    setTimeout(() => navigate('mainMenu'));
  }
};

/** The user works in a namespace no more: goes on to what is left. */
export const forgetNamespace =
  (namespaceId: string): AppThunk =>
  (dispatch, getState) => {
    dispatch(eventNamespaceList.removeNamespaceById(namespaceId));
    const left = getState().chain.value?.data.filter(({namespace}) => namespace?.id === namespaceId) ?? [];
    dispatch(eventChain.removeBusinessByIds(left.map(({id}) => id)));
    dispatch(openRest());
  };

/** Namespaces, their businesses, employees, roles, invitations and permissions. */
export const actionsNamespace = {
  ...actionsStaffLists,
  ...employeeChanges,
  ...roleChanges,
  getPermissionsInNamespaces,
  renewPermissions,

  /** Loads the first page of the user's namespaces. A failure leaves the loaded ones in place. */
  getNamespace: askUntilThere(eventNamespaceList.setIsError, (dispatch, getState): Promise<NamespaceQueryQuery> => {
    const userId = requireUserId(getState(), 'User id not found');
    return whileFetching(dispatch, eventNamespaceList.isFetching, async () => {
      const answer = await getGraphqlSdk().namespaceQuery({userId});
      if (answer.my) dispatch(eventNamespaceList.setNamespace(answer.my.namespaces));
      return answer;
    });
  }),

  loadMoreNamespace: (): AppThunk<Promise<Page<Namespace> | undefined>> => async (dispatch, getState) => {
    const selectToken = () => getState().namespace.namespaceList.value.nextPage;
    const token = selectToken();
    if (!token) return undefined;
    const userId = requireUserId(getState(), 'User id not found');
    return whileFetching(dispatch, eventNamespaceList.isFetching, async () => {
      const page = (await getGraphqlSdk().namespaceQuery({userId, token})).my?.namespaces;
      // The list may have begun anew, or have this page already.
      if (!page || selectToken() !== token) return undefined;
      dispatch(eventNamespaceList.setLoadMoreNamespace(page));
      return page;
    });
  },

  /** Adds the next businesses of a namespace to its entry in the list. */
  loadMoreBusiness:
    ({id}: Namespace): AppThunk<Promise<GetBusinessesByNamespaceIdQuery | undefined>> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState(), 'User id not found');
      const selectEntry = () => getNamespaceById(getState().namespace.namespaceList.value.data, id ?? '');
      const token = selectEntry()?.businesses.nextPage;
      if (!id || !token) return undefined;
      return whileFetching(dispatch, eventNamespaceList.isFetching, async () => {
        const answer = await getGraphqlSdk().getBusinessesByNamespaceId({userId, id, businessPage: {size: 20, token}});
        const page = answer.my?.namespace?.businesses;
        const {value, current} = getState().namespace.namespaceList;
        const entry = selectEntry();
        if (!page || entry?.businesses.nextPage !== token) return answer;
        const data = [...entry.businesses.data, ...page.data];
        const longer = {...entry, businesses: {...entry.businesses, data, nextPage: page.nextPage}};
        dispatch(
          eventNamespaceList.setNamespace({...value, data: value.data.map(each => (each === entry ? longer : each))}),
        );
        if (current?.id === id) dispatch(eventNamespaceList.setCurrentNamespace(longer));
        return answer;
      });
    },

  /** Names a group of businesses. */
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

  /** Gives up the user's access to all businesses of a namespace, and goes where there are others. */
  leaveNamespace:
    (namespaceId: string): AppThunk<Promise<string>> =>
    async dispatch => {
      try {
        const answer = await getGraphqlSdk().employeeLeave({in: {namespaceId}}, {showDefaultAlert: false});
        required(answer.employeeLeave);
      } catch (failure) {
        dispatch(showStaffFailure(failure, 'leaving'));
        throw failure;
      }
      dispatch(forgetNamespace(namespaceId));
      return namespaceId;
    },
};
