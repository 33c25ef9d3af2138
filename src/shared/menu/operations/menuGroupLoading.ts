import {execPromise} from '@/base/execPromise';
import {hasEqualContent} from '@/base/mergeChanges';
import {findInPages, loadAllPages, loadFirstPages} from '@/base/pagedLists';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {CoreGroupFieldsFragment} from '@/services/graphql/types.generated';
import {requireUserId} from '@/store/requireUserId';
import {required} from '@/store/serverAnswer';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {holdsMenuOf} from '../heldMenu';
import {menuGroupSelectors} from '../menuGroupSelectors';
import {getGroupById} from '../menuLists';
import {isPseudoGroupId} from '../pseudoGroups';
import {eventMenu, type MenuGroup} from '../state/menu';
import {missingUserMessage} from './missingUserMessage';

const PAGE_SIZE = 20;

/** The request in flight for the next page of groups. Several lists can wait for it. */
let nextGroupsRequest: {businessId: number; token: string; newGroups: Promise<MenuGroup[]>} | undefined;

export const asUnloadedGroup = (group: CoreGroupFieldsFragment): MenuGroup => ({...group, menuGids: []});

async function loadGroups({userId, businessId}: {userId: number; businessId: number}, token?: string) {
  const {my} = await getGraphqlSdk().getMenuGroups({userId, businessId, groupPage: {size: PAGE_SIZE, token}});
  return required(my.business?.menu?.groups);
}

/** Load the menu's groups. `get…` and `load…` put them into the store, `read…` only return them. */
export const menuGroupLoading = {
  /** Loads the first page of groups, or as many groups as the store has. The items in the groups stay. */
  getMenuGroup:
    (businessId: number): AppThunk<Promise<MenuGroup[]>> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState(), missingUserMessage);
      return whileFetching(dispatch, eventMenu.isFetching, async () => {
        const getStoredGroups = () => menuGroupSelectors.getMenuGroups(getState()).map(asUnloadedGroup);
        const groupsBefore = getStoredGroups();
        const [page, failure] = await execPromise(
          loadFirstPages(
            token => loadGroups({userId, businessId}, token),
            () => groupsBefore.length,
          ),
        );
        if (!holdsMenuOf(getState(), businessId)) return [];
        if (!page) {
          dispatch(eventMenu.setHasFailed(true));
          throw failure;
        }
        // If staff have changed a group since the request, the response is stale.
        if (!hasEqualContent(getStoredGroups(), groupsBefore))
          return dispatch(menuGroupLoading.getMenuGroup(businessId));
        const {groups: stored} = getState().menu.value;
        const groups = page.data.map(group => ({...group, menuGids: getGroupById(stored, group.id)?.menuGids ?? []}));
        dispatch(eventMenu.setMenuGroups([...stored.filter(({id}) => isPseudoGroupId(id)), ...groups]));
        dispatch(eventMenu.setNextGroup(page.nextPage ?? null));
        return groups;
      });
    },

  /** Loads the next page of groups, and returns the groups that the store didn't have. */
  loadMoreMenuGroup:
    (businessId: number): AppThunk<Promise<MenuGroup[]>> =>
    async (dispatch, getState) => {
      const {nextGroup: token} = getState().menu;
      if (!token) return [];
      const inFlight = nextGroupsRequest;
      if (inFlight?.businessId === businessId && inFlight.token === token) return inFlight.newGroups;
      const userId = requireUserId(getState(), missingUserMessage);
      const newGroups = whileFetching(dispatch, eventMenu.isFetching, async () => {
        const page = await loadGroups({userId, businessId}, token);
        const {value, nextGroup} = getState().menu;
        // If the list was reloaded since the request, or belongs to another shop, this page is stale.
        if (nextGroup !== token || !holdsMenuOf(getState(), businessId)) return [];
        const groups = page.data.filter(({id}) => !getGroupById(value.groups, id)).map(asUnloadedGroup);
        dispatch(eventMenu.addMenuGroups(groups));
        dispatch(eventMenu.setNextGroup(page.nextPage ?? null));
        return groups;
      });
      const request = {businessId, token, newGroups};
      nextGroupsRequest = request;
      try {
        return await newGroups;
      } finally {
        if (nextGroupsRequest === request) nextGroupsRequest = undefined;
      }
    },

  /** Returns a group from the server, or undefined if it was deleted. No query returns a single group. */
  readMenuGroup:
    (businessId: number, groupId: string): AppThunk<Promise<MenuGroup | undefined>> =>
    async (_dispatch, getState) => {
      const userId = requireUserId(getState(), missingUserMessage);
      const group = await findInPages([token => loadGroups({userId, businessId}, token)], ({id}) => id === groupId);
      return group && asUnloadedGroup(group);
    },

  readMenuGroups:
    (businessId: number): AppThunk<Promise<MenuGroup[]>> =>
    async (_dispatch, getState) => {
      const userId = requireUserId(getState(), missingUserMessage);
      const groups = await loadAllPages(token => loadGroups({userId, businessId}, token));
      return groups.map(asUnloadedGroup);
    },
};
