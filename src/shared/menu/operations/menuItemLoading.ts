import {execPromise} from '@/base/execPromise';
import {loadAllPages, loadFirstPages} from '@/base/pagedLists';
import {withoutNulls} from '@/base/withoutNulls';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {
  CoreMenuItemFieldsInListFragment,
  GetMenuItemsUncategoryQuery,
  GetMenuUnitQuery,
} from '@/services/graphql/types.generated';
import {requireUserId} from '@/store/requireUserId';
import type {ResponsePart} from '@/store/responsePart';
import {required} from '@/store/serverAnswer';
import type {AppDispatch, AppThunk, RootState} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {holdsMenuOf} from '../heldMenu';
import {findMenuItemById, getGroupById, getMenuItemsIndex, withNewItemsFirst, withoutRepeats} from '../menuLists';
import type {MenuItem, MenuOption} from '../menuRecords';
import {createUncategoryGroup, isPseudoGroupId, UncategorizedId} from '../pseudoGroups';
import {eventMenu, type LoadedMenuItem} from '../state/menu';
import {missingUserMessage} from './missingUserMessage';

type ItemPage = ResponsePart<GetMenuItemsUncategoryQuery, ['my', 'menu', 'itemsUncategory']>;
type Business = {userId: number; businessId: number};

const PAGE_SIZE = 20;
const MAX_PAGE_SIZE = 500;
const silent = {showDefaultAlert: false};

// The store has two lists: the loaded items, and the groups, which list the ids of their items. If staff change a value
// while a request is in flight, the value is newer than the response, and stays. For this, variables with "Before"
// in their names keep the values from before the request.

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

const idsOf = (items: readonly {id: string}[]) => items.map(({id}) => id);

const selectListedIds = ({menu}: RootState, groupId: string) =>
  getGroupById(menu.value.groups, groupId)?.menuGids ?? [];

/**
 * Returns the ids of the items in a group that were created since the app started. The server lists them on the last
 * pages.
 */
const selectNewIds = ({menu}: RootState, groupId: string) =>
  menu.createdItems.flatMap(({id, groupIds}) => (groupIds.includes(groupId) ? id : []));

const whileGroupLoads = <Result>(dispatch: AppDispatch, groupId: string, work: () => Promise<Result>) =>
  whileFetching(dispatch, isFetching => eventMenu.setNextMenuItemFetchingByGroupId({groupId, isFetching}), work);

async function loadItemPage(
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

/** Loads the first `count` items of a group or more, in as few pages as possible. */
function loadFirstItems(business: Business, groupId: string, count: number): Promise<ItemPage> {
  const size = Math.min(Math.max(PAGE_SIZE, count), MAX_PAGE_SIZE);
  return loadFirstPages(
    token => loadItemPage(business, groupId, {size, token}),
    () => count,
  );
}

/** Loads new items one by one, since they are on the last pages of the group. Drops those that left the group. */
async function readMissingNewItems(
  {userId, businessId}: Business,
  groupId: string,
  newIds: string[],
  loaded: ItemPage['data'],
): Promise<ItemPage['data']> {
  const loadedIds = new Set(idsOf(loaded));
  const missingIds = newIds.filter(id => !loadedIds.has(id));
  // After an import, there may be hundreds of new items, so only load the newest. The others load with their page.
  const responses = await Promise.all(
    missingIds
      .slice(0, PAGE_SIZE)
      .map(menuId => execPromise(getGraphqlSdk().getMenuItemById({userId, businessId, menuId}, silent))),
  );
  const items = responses.flatMap(([response]) => response?.my.business?.menu?.item ?? []);
  return items.filter(({menuGroupIds}) => withoutNulls(menuGroupIds).includes(groupId));
}

/** Returns how many items of the group the store lists, without the new ones. */
function countOldItems(state: RootState, groupId: string): number {
  const newIds = new Set(selectNewIds(state, groupId));
  return selectListedIds(state, groupId).filter(id => !newIds.has(id)).length;
}

/**
 * Returns the loaded ids. If staff have sorted the group since the request, the newer order of the store stays: the
 * store then has another array.
 */
function withNewerOrder(loaded: string[], listedBefore: string[], listedNow: string[]): string[] {
  const loadedIds = new Set(loaded);
  const newerOrder = listedNow === listedBefore ? [] : listedNow;
  return [...new Set([...newerOrder, ...loaded])].filter(id => loadedIds.has(id));
}

/** Stores loaded items, except those that have changed since the request. */
const storeItems =
  (page: ItemPage, itemsBefore: LoadedMenuItem[]): AppThunk =>
  (dispatch, getState) => {
    const {items: stored} = getState().menu.value;
    const unchanged = new Set(itemsBefore);
    const changed = stored.filter(item => !unchanged.has(item));
    const newIds = new Set(idsOf(stored.filter(item => item.new)));
    const loaded = page.data.map(fromList).map(item => (newIds.has(item.id) ? {...item, new: true} : item));
    // Of several copies of an item, the first stays.
    dispatch(eventMenu.setmenuItems(withoutRepeats([...changed, ...loaded, ...stored])));
  };

/** Load the menu's items. `get…` and `load…` put them into the store, `read…` only return them. */
export const menuItemLoading = {
  readMenuItems:
    (businessId: number, groupId: string): AppThunk<Promise<ItemPage['data']>> =>
    async (_dispatch, getState) => {
      const userId = requireUserId(getState(), missingUserMessage);
      return loadAllPages(token => loadItemPage({userId, businessId}, groupId, {size: MAX_PAGE_SIZE, token}));
    },

  /** Loads the first page of a group's items, or as many as the store lists. New items come first. */
  getMenuItemByGroupId:
    (businessId: number, groupId: string): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const paging = getState().menu.nextMenuItems.find(next => next.groupId === groupId);
      if (isPseudoGroupId(groupId) || paging?.isFetching) return;
      const userId = requireUserId(getState(), missingUserMessage);
      await whileGroupLoads(dispatch, groupId, async () => {
        const {items: itemsBefore} = getState().menu.value;
        const listedIdsBefore = selectListedIds(getState(), groupId);
        const business = {userId, businessId};
        const page = await loadFirstItems(business, groupId, countOldItems(getState(), groupId));
        const newItems = await readMissingNewItems(business, groupId, selectNewIds(getState(), groupId), page.data);
        if (!holdsMenuOf(getState(), businessId)) return;
        const inServerOrder = [...page.data, ...newItems.toReversed()];
        const data = withNewItemsFirst(inServerOrder, getState().menu.createdItems, groupId);
        const menuGids = withNewerOrder(idsOf(data), listedIdsBefore, selectListedIds(getState(), groupId));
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
        const page = await loadItemPage({userId, businessId}, groupId, {size: PAGE_SIZE, token});
        // If the group was reloaded since the request, this page no longer follows its last item.
        if (!page.data.length || getNextToken() !== token || !holdsMenuOf(getState(), businessId)) return;
        const menuGids = [...new Set([...selectListedIds(getState(), groupId), ...idsOf(page.data)])];
        dispatch(eventMenu.setMenuGidsByGroupId({groupId, menuGids}));
        dispatch(storeItems(page, itemsBefore));
        dispatch(eventMenu.updateNextMenuItemByGroupId({groupId, next: page.nextPage ?? undefined}));
      });
    },

  /**
   * Updates which items of a group are sold out. Colleagues' other changes, such as deleted items and longer texts, would
   * move the rows, so they only appear when the group reloads.
   */
  refreshMenuItems:
    (businessId: number, groupId: string): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const {items: itemsBefore} = getState().menu.value;
      const loaded = await dispatch(menuItemLoading.readMenuItems(businessId, groupId));
      if (!holdsMenuOf(getState(), businessId)) return;
      const {items} = getState().menu.value;
      const data = loaded.flatMap(newest => {
        const {id, availableStatus, isOptionSoldOut} = newest;
        const item = findMenuItemById(items, id);
        return item && availableStatus !== 'TERMINATED' ? {...newest, ...item, availableStatus, isOptionSoldOut} : [];
      });
      dispatch(storeItems({data}, itemsBefore));
    },

  /** Loads an item with its options, groups and sales channels. */
  getSingleMenuItemById:
    (menuId: string, businessId: number): AppThunk<Promise<MenuItem>> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState(), missingUserMessage);
      const getStatus = () => findMenuItemById(getState().menu.value.items, menuId)?.availableStatus;
      const statusBefore = getStatus();
      const {my} = await getGraphqlSdk().getMenuItemById({userId, businessId, menuId});
      const loaded = itemWithoutNulls(required(my.business?.menu?.item));
      const status = getStatus();
      // If staff have switched the item since the request, the stored status is newer than the response.
      const item = status && status !== statusBefore ? {...loaded, availableStatus: status} : loaded;
      // Changes nothing if the store doesn't have the item.
      dispatch(eventMenu.setMenuByIndex({index: getMenuItemsIndex(getState().menu.value.items, menuId), menu: item}));
      return item;
    },

  /** Loads the items without a group into the group "Uncategorized", which only exists while it has items. */
  getMenuItemsUncategory:
    ({userId, businessId}: Business): AppThunk<Promise<ItemPage>> =>
    (dispatch, getState) =>
      whileFetching(dispatch, eventMenu.isFetching, async () => {
        const {items: itemsBefore} = getState().menu.value;
        const {length: count} = selectListedIds(getState(), UncategorizedId);
        const [page, failure] = await execPromise(loadFirstItems({userId, businessId}, UncategorizedId, count));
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

  /** Loads the units of grocery shops, such as litres. */
  getMenuUnitInfo:
    (businessId: number): AppThunk<Promise<GetMenuUnitQuery['my']>> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState(), missingUserMessage);
      const {my} = await getGraphqlSdk().getMenuUnit({userId, businessId});
      if (holdsMenuOf(getState(), businessId)) dispatch(eventMenu.setMenuUnit(my.menu?.availableUnits));
      return my;
    },
};
