import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {actionsErrorPopup} from '@/services/api/operations/errorPopup';
import {defaultAlert} from '@/services/graphql/defaultAlert';
import {mapErrorToAlert, THandleErrorResponse} from '@/services/graphql/errors';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {GetBusinessesByNamespaceIdQuery, NamespaceQueryQuery} from '@/services/graphql/types.generated';
import {actionsAlert} from '@/store/operations/alert';
import {requireUserId} from '@/store/requireUserId';
import {required} from '@/store/serverAnswer';
import {eventChain} from '@/store/state/chain';
import {
  eventNamespaceList,
  eventPermissionsInNamespaces,
  getNamespaceById,
  type Namespace,
  type NamespacePermission,
  type Page,
} from '@/store/state/namespace';
import {eventRestaurant} from '@/store/state/restaurant';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';

const isWithoutOwner = (failure: unknown) =>
  failure instanceof THandleErrorResponse &&
  /restaurant ids \[\d+(,\s*\d+)*\] will not have an owner/.test(failure.errorMessage);

/** Says why the user can't leave: a shop needs somebody who owns it. */
const showLeaveFailure =
  (failure: unknown): AppThunk =>
  dispatch => {
    if (isWithoutOwner(failure)) {
      const {title, description, acknowledge} = leaveNoOwnerAlert;
      dispatch(actionsAlert.setCustomAlert(t(title), t(description), [{text: t(acknowledge)}]));
    } else if (failure instanceof THandleErrorResponse) {
      dispatch(actionsErrorPopup.showApiErrorPopup(mapErrorToAlert(failure)));
    }
  };

const leaveNoOwnerAlert = {
  title: 'namespace.leaveNoOwnerAlert.title',
  description: 'namespace.leaveNoOwnerAlert.description',
  acknowledge: 'namespace.leaveNoOwnerAlert.acknowledge',
} as const;

/** Opens what the user has left: the list of businesses, the only one, or an empty start. */
const openRest = (): AppThunk => (dispatch, getState) => {
  const [business, ...others] = getState().chain.value?.data ?? [];
  if (others.length > 0) {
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

/** The namespace whose staff is managed follows the list. */
const updateCurrent =
  (permissions: NamespacePermission[]): AppThunk =>
  (dispatch, getState) => {
    const {current, value} = getState().namespace.namespaceList;
    const listed = current && getNamespaceById(value.data, current.id);
    const loaded = listed && getNamespaceById(permissions, listed.id);
    if (loaded) dispatch(eventNamespaceList.setCurrentNamespace({...listed, permissions: loaded.permissions}));
  };

/** Namespaces, their businesses, employees, roles, invitations and permissions. */
export const actionsNamespace = {
  /** Loads the first page of the user's namespaces. A failure leaves the loaded ones in place. */
  getNamespace: (): AppThunk<Promise<NamespaceQueryQuery>> => async (dispatch, getState) => {
    const userId = requireUserId(getState(), 'User id not found');
    dispatch(eventNamespaceList.setIsError(false));
    dispatch(eventNamespaceList.isFetching(true));
    try {
      const answer = await getGraphqlSdk().namespaceQuery({userId}, defaultAlert());
      if (answer.my) dispatch(eventNamespaceList.setNamespace(answer.my.namespaces));
      return answer;
    } catch (failure) {
      dispatch(eventNamespaceList.setIsError(true));
      throw failure;
    } finally {
      dispatch(eventNamespaceList.isFetching(false));
    }
  },

  loadMoreNamespace: (): AppThunk<Promise<Page<Namespace> | undefined>> => async (dispatch, getState) => {
    const {value, isFetching} = getState().namespace.namespaceList;
    const token = value.nextPage;
    if (!token || isFetching) return undefined;
    const userId = requireUserId(getState(), 'User id not found');
    return whileFetching(dispatch, eventNamespaceList.isFetching, async () => {
      const page = (await getGraphqlSdk().namespaceQuery({userId, token}, defaultAlert())).my?.namespaces;
      dispatch(eventNamespaceList.setLoadMoreNamespace(page));
      return page ?? undefined;
    });
  },

  /** Adds the next businesses of a namespace to its entry in the list. */
  loadMoreBusiness:
    ({id, businesses}: Namespace): AppThunk<Promise<GetBusinessesByNamespaceIdQuery | undefined>> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState(), 'User id not found');
      const token = businesses?.nextPage;
      if (!id || !token || getState().namespace.namespaceList.isFetching) return undefined;
      return whileFetching(dispatch, eventNamespaceList.isFetching, async () => {
        const answer = await getGraphqlSdk().getBusinessesByNamespaceId({userId, id, businessPage: {size: 20, token}});
        const page = answer.my?.namespace?.businesses;
        const {value, current} = getState().namespace.namespaceList;
        const entry = getNamespaceById(value.data, id);
        if (!page || !entry) return answer;
        const data = [...(entry.businesses?.data ?? []), ...page.data];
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
    async (dispatch, getState) => {
      try {
        const answer = await getGraphqlSdk().employeeLeave({in: {namespaceId}}, {showDefaultAlert: false});
        required(answer.employeeLeave);
      } catch (failure) {
        dispatch(showLeaveFailure(failure));
        throw failure;
      }
      dispatch(eventNamespaceList.removeNamespaceById(namespaceId));
      const left = getState().chain.value?.data.filter(({namespace}) => namespace?.id === namespaceId) ?? [];
      dispatch(eventChain.removeBusinessByIds(left.map(({id}) => id)));
      dispatch(openRest());
      return namespaceId;
    },

  /** Loads what the user may do in each namespace. Gives nothing when the server says nothing about it. */
  getPermissionsInNamespaces:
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
    },
};
