import {execPromise} from '@/base/execPromise';
import {isSame} from '@/base/mergeChanges';
import {findInPages, loadAllPages, loadFirstPages} from '@/base/pagedLists';
import {withoutNulls} from '@/base/withoutNulls';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {
  CoreGroupFieldsFragment,
  CoreMenuItemFieldsInListFragment,
  GetMenuItemsUncategoryQuery,
  GetMenuUnitQuery,
  GetPopularItemsQuery,
} from '@/services/graphql/types.generated';
import type {AnswerPart} from '@/store/answerPart';
import {requireUserId} from '@/store/requireUserId';
import {required} from '@/store/serverAnswer';
import type {AppDispatch, AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {holdsMenuOf} from '../heldMenu';
import {menuGroupSelectors} from '../menuGroupSelectors';
import {findMenuItemById, getGroupById, getMenuItemsIndex, justMadeFirst, withoutRepeats} from '../menuLists';
import type {MenuItem, MenuOption} from '../menuRecords';
import {
  createPopularPicksGroup,
  createUncategoryGroup,
  isPseudoGroupId,
  PopularPicksId,
  UncategorizedId,
} from '../pseudoGroups';
import {eventMenu, type LoadedMenuItem, type MenuGroup, type PopularPick} from '../state/menu';

type ItemPage = AnswerPart<GetMenuItemsUncategoryQuery, ['my', 'menu', 'itemsUncategory']>;
type Business = {userId: number; businessId: number};

export const missingUserMessage = 'User id not found';

const PAGE_SIZE = 20;
const LARGEST_PAGE = 500;
const silent = {showDefaultAlert: false};

/** The page of groups that is on its way. Several screens list them: each learns what becomes of it. */
let nextGroupsRequest: {businessId: number; token: string; newGroups: Promise<MenuGroup[]>} | undefined;

const fromList = (item: CoreMenuItemFieldsInListFragment): LoadedMenuItem => ({
  ...item,
  properties: [],
  menuGroupIds: [],
  multiChannels: [],
});

export const optionWithoutNulls = <Option extends MenuOption>(option: Option): Option => ({
  ...option,
  values: withoutNulls(option.values),
});

const itemWithoutNulls = (item: MenuItem): MenuItem => ({
  ...item,
  properties: withoutNulls(item.properties).map(optionWithoutNulls),
  menuGroupIds: withoutNulls(item.menuGroupIds),
  multiChannels: withoutNulls(item.multiChannels),
});

export const withoutItems = (group: CoreGroupFieldsFragment): MenuGroup => ({...group, menuGids: []});

const idsOf = (items: readonly {id: string}[]) => items.map(({id}) => id);

/** Photographed dishes sell themselves: the others come first, to get a photo. */
function sortPicks(picks: PopularPick[]): PopularPick[] {
  const bySeq = [...picks].sort((one, other) => one.seq - other.seq);
  const hasPhoto = ({item}: PopularPick) => Boolean(item.image?.smallUrl);
  return [...bySeq.filter(pick => !hasPhoto(pick)), ...bySeq.filter(hasPhoto)];
}

const whileGroupLoads = <Result>(dispatch: AppDispatch, groupId: string, work: () => Promise<Result>) =>
  whileFetching(dispatch, isFetching => eventMenu.setNextMenuItemFetchingByGroupId({groupId, isFetching}), work);

async function loadGroups({userId, businessId}: Business, token?: string) {
  const {my} = await getGraphqlSdk().getMenuGroups({userId, businessId, groupPage: {size: PAGE_SIZE, token}});
  return required(my.business?.menu?.groups);
}

/** A page of the items of a group, or of those without one. */
async function loadPage(
  {userId, businessId}: Business,
  groupId: string,
  page: {size: number; token?: string},
): Promise<ItemPage> {
  if (groupId === UncategorizedId) {
    const {my} = await getGraphqlSdk().getMenuItemsUncategory({userId, businessId, page, excludeTerminated: true});
    return required(my.menu?.itemsUncategory);
  }
  const {my} = await getGraphqlSdk().getMenuItemsByGroupId({userId, businessId, groupId, page});
  const {items: data, nextPage} = required(my.menu?.itemsPageByGroup);
  return {data, nextPage};
}

/** The same from the first on, in as few pages as it takes to have that many items. */
function loadFirst(business: Business, groupId: string, count: number): Promise<ItemPage> {
  const size = Math.min(Math.max(PAGE_SIZE, count), LARGEST_PAGE);
  return loadFirstPages(
    token => loadPage(business, groupId, {size, token}),
    () => count,
  );
}

/** What was made lately and lies behind the loaded pages of its group, as the server has it now. */
async function readNewItems({userId, businessId}: Business, groupId: string, ids: string[]): Promise<ItemPage['data']> {
  // Of hundreds, as after an import, the others wait for their page.
  const responses = await Promise.all(
    ids
      .slice(0, PAGE_SIZE)
      .map(menuId => execPromise(getGraphqlSdk().getMenuItemById({userId, businessId, menuId}, silent))),
  );
  const items = responses.flatMap(([response]) => response?.my.business?.menu?.item ?? []);
  return items.filter(({menuGroupIds}) => withoutNulls(menuGroupIds).includes(groupId));
}

/** Items as the server had them when it was asked: what was changed since stays. `known`: the items at that time. */
const storeItems =
  (page: ItemPage, itemsBefore: LoadedMenuItem[]): AppThunk =>
  (dispatch, getState) => {
    const {items} = getState().menu.value;
    const unchanged = new Set(itemsBefore);
    const changed = items.filter(item => !unchanged.has(item));
    const newIds = new Set(idsOf(items.filter(item => item.new)));
    const loaded = page.data.map(fromList).map(item => (newIds.has(item.id) ? {...item, new: true} : item));
    dispatch(eventMenu.setmenuItems(withoutRepeats([...changed, ...loaded, ...items])));
  };

/** Loads the menu into the store, as far as the screens show it. Lists that fail to load stay as they were. */
export const actionsMenuLoading = {
  /**
   * Loads the first groups, or all that were there anew. They keep the items that they have, and the app's own groups stay.
   */
  getMenuGroup:
    (businessId: number): AppThunk<Promise<MenuGroup[]>> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState(), missingUserMessage);
      return whileFetching(dispatch, eventMenu.isFetching, async () => {
        const getStoredGroups = () => menuGroupSelectors.getMenuGroups(getState()).map(withoutItems);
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
        // What staff have changed since is newer than the answer.
        if (!isSame(getStoredGroups(), groupsBefore)) return dispatch(actionsMenuLoading.getMenuGroup(businessId));
        const {groups: stored} = getState().menu.value;
        const groups = page.data.map(group => ({...group, menuGids: getGroupById(stored, group.id)?.menuGids ?? []}));
        dispatch(eventMenu.setMenuGroups([...stored.filter(({id}) => isPseudoGroupId(id)), ...groups]));
        dispatch(eventMenu.setNextGroup(page.nextPage ?? null));
        return groups;
      });
    },

  /** Resolves with the groups that are new to the list. */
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
        // The list has begun anew, or belongs to another business by now.
        if (nextGroup !== token || !holdsMenuOf(getState(), businessId)) return [];
        const groups = page.data.filter(({id}) => !getGroupById(value.groups, id)).map(withoutItems);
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

  /** A group as the server has it now; nothing where it is gone. It can't be asked for by itself. */
  readMenuGroup:
    (businessId: number, groupId: string): AppThunk<Promise<MenuGroup | undefined>> =>
    async (_dispatch, getState) => {
      const userId = requireUserId(getState(), missingUserMessage);
      const group = await findInPages([token => loadGroups({userId, businessId}, token)], ({id}) => id === groupId);
      return group && withoutItems(group);
    },

  /** All groups as the server has them now, for those who are about to change some. The store keeps its own. */
  readMenuGroups:
    (businessId: number): AppThunk<Promise<MenuGroup[]>> =>
    async (_dispatch, getState) => {
      const userId = requireUserId(getState(), missingUserMessage);
      const groups = await loadAllPages(token => loadGroups({userId, businessId}, token));
      return groups.map(withoutItems);
    },

  /** The same for the items of a group. */
  readMenuItems:
    (businessId: number, groupId: string): AppThunk<Promise<ItemPage['data']>> =>
    async (_dispatch, getState) => {
      const userId = requireUserId(getState(), missingUserMessage);
      return loadAllPages(token => loadPage({userId, businessId}, groupId, {size: LARGEST_PAGE, token}));
    },

  /** The same for the items of a group, in the server's order. What staff have just made stands at its head. */
  getMenuItemByGroupId:
    (businessId: number, groupId: string): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const paging = getState().menu.nextMenuItems.find(next => next.groupId === groupId);
      if (isPseudoGroupId(groupId) || paging?.isFetching) return;
      const userId = requireUserId(getState(), missingUserMessage);
      const getListedIds = () => getGroupById(getState().menu.value.groups, groupId)?.menuGids ?? [];
      const getNewIds = () => getState().menu.made.flatMap(({id, groupIds}) => (groupIds.includes(groupId) ? id : []));
      await whileGroupLoads(dispatch, groupId, async () => {
        const {items: itemsBefore} = getState().menu.value;
        const listedBefore = getListedIds();
        const newBefore = new Set(getNewIds());
        const count = listedBefore.filter(id => !newBefore.has(id)).length;
        const page = await loadFirst({userId, businessId}, groupId, count);
        const pageIds = new Set(idsOf(page.data));
        const newIdsOnLaterPages = getNewIds().filter(id => !pageIds.has(id));
        const newItems = await readNewItems({userId, businessId}, groupId, newIdsOnLaterPages);
        if (!holdsMenuOf(getState(), businessId)) return;
        const data = justMadeFirst([...page.data, ...newItems.toReversed()], getState().menu.made, groupId);
        const ids = new Set(idsOf(data));
        // If the list has changed since the request, because staff have sorted it, its order is newer than the response.
        const listedNow = getListedIds();
        const newerOrder = listedNow === listedBefore ? [] : listedNow;
        const menuGids = [...new Set([...newerOrder, ...ids])].filter(id => ids.has(id));
        dispatch(eventMenu.setMenuGidsByGroupId({groupId, menuGids}));
        dispatch(storeItems({...page, data}, itemsBefore));
        dispatch(eventMenu.updateNextMenuItemByGroupId({groupId, next: page.nextPage ?? undefined}));
      });
    },

  loadmoreMenuItem:
    (businessId: number, groupId: string): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const getNextToken = () => getState().menu.nextMenuItems.find(next => next.groupId === groupId)?.next;
      const token = getNextToken();
      if (!token) return;
      const userId = requireUserId(getState(), missingUserMessage);
      await whileGroupLoads(dispatch, groupId, async () => {
        const {items: itemsBefore} = getState().menu.value;
        const page = await loadPage({userId, businessId}, groupId, {size: PAGE_SIZE, token});
        // After a new start of the list, a later page would stand in the place of the first.
        if (!page.data.length || getNextToken() !== token || !holdsMenuOf(getState(), businessId)) return;
        const listed = getGroupById(getState().menu.value.groups, groupId)?.menuGids ?? [];
        const menuGids = [...new Set([...listed, ...idsOf(page.data)])];
        dispatch(eventMenu.setMenuGidsByGroupId({groupId, menuGids}));
        dispatch(storeItems(page, itemsBefore));
        dispatch(eventMenu.updateNextMenuItemByGroupId({groupId, next: page.nextPage ?? undefined}));
      });
    },

  /** Loads an item with all that belongs to it. */
  getSingleMenuItemById:
    (menuId: string, businessId: number): AppThunk<Promise<MenuItem>> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState(), missingUserMessage);
      const getStatus = () => findMenuItemById(getState().menu.value.items, menuId)?.availableStatus;
      const statusBefore = getStatus();
      const {my} = await getGraphqlSdk().getMenuItemById({userId, businessId, menuId});
      const loaded = itemWithoutNulls(required(my.business?.menu?.item));
      const status = getStatus();
      // It may have been switched while the answer was on its way.
      const menu = status && status !== statusBefore ? {...loaded, availableStatus: status} : loaded;
      dispatch(eventMenu.setMenuByIndex({index: getMenuItemsIndex(getState().menu.value.items, menuId), menu}));
      return menu;
    },

  /** Loads the first items without a group into a group of the app's own, which is there only while it has some. */
  getMenuItemsUncategory:
    ({userId, businessId}: Business): AppThunk<Promise<ItemPage>> =>
    (dispatch, getState) =>
      whileFetching(dispatch, eventMenu.isFetching, async () => {
        const {groups, items: itemsBefore} = getState().menu.value;
        const listed = getGroupById(groups, UncategorizedId)?.menuGids ?? [];
        const [page, failure] = await execPromise(loadFirst({userId, businessId}, UncategorizedId, listed.length));
        if (!page) throw failure;
        if (!holdsMenuOf(getState(), businessId)) return page;
        if (page.data.length === 0) {
          dispatch(eventMenu.removemenuGroupById({id: UncategorizedId}));
          return page;
        }
        const menuGroup = createUncategoryGroup(idsOf(page.data));
        dispatch(eventMenu.createUpdateMenuGroupById({groupId: UncategorizedId, menuGroup}));
        dispatch(storeItems(page, itemsBefore));
        const next = page.nextPage ?? undefined;
        dispatch(eventMenu.updateNextMenuItemByGroupId({groupId: UncategorizedId, next}));
        return page;
      }),

  /** The same for what customers order most. Only businesses with a checker have that counted. */
  getPopularMenuPick:
    ({
      userId,
      businessId,
      businessChecker,
      size,
    }: {
      userId?: number;
      businessId: number;
      businessChecker?: string | null;
      size: number;
    }): AppThunk<Promise<AnswerPart<GetPopularItemsQuery, ['my', 'menu', 'popularItems']> | undefined>> =>
    async (dispatch, getState) => {
      if (!userId || !businessChecker) return;
      return whileFetching(dispatch, eventMenu.isPopularPicksFetching, async () => {
        const [response, failure] = await execPromise(
          getGraphqlSdk().getPopularItems({userId, businessId, businessChecker, size}),
        );
        const popularItems = response?.my.menu?.popularItems;
        if (holdsMenuOf(getState(), businessId)) {
          if (popularItems?.data.length) {
            const menuGroup = createPopularPicksGroup(popularItems.data.map(({item}) => item.id));
            dispatch(eventMenu.createUpdateMenuGroupById({groupId: PopularPicksId, menuGroup}));
            dispatch(eventMenu.setPopularPicks(sortPicks(popularItems.data)));
          } else {
            dispatch(eventMenu.removemenuGroupById({id: PopularPicksId}));
          }
        }
        if (failure) throw failure;
        return required(popularItems);
      });
    },

  /** Loads the units in which a grocery shop sells. */
  getMenuUnitInfo:
    (businessId: number): AppThunk<Promise<GetMenuUnitQuery['my']>> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState(), missingUserMessage);
      const {my} = await getGraphqlSdk().getMenuUnit({userId, businessId});
      if (holdsMenuOf(getState(), businessId)) dispatch(eventMenu.setMenuUnit(my.menu?.availableUnits));
      return my;
    },
};
