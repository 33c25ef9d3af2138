import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import type {CoreGroupFieldsFragment, GetMenuUnitQuery, GetPopularItemsQuery} from '@/services/graphql/types.generated';
import {anotherShop} from '@/store/anotherShop';
import type {AnswerPart} from '@/store/answerPart';
import {fieldSetters} from '@/store/fieldSetters';

import {getGroupById, getMenuGroupIndex, getMenuItemsIndex, toggleListValue} from '../menuLists';
import type {MenuItem} from '../menuRecords';
import {isPseudoGroupId, PopularPicksId} from '../pseudoGroups';

/** `menuGids`: the items loaded so far, in the order in which they are shown. */
export type MenuGroup = CoreGroupFieldsFragment & {menuGids: string[]};

/**
 * `new`: made since the menu was loaded. What comes from a list has no options, groups and sales channels: whoever needs
 * them reads the item with `getSingleMenuItemById`.
 */
export type LoadedMenuItem = Omit<MenuItem, 'restaurantId'> & {restaurantId?: number; new?: boolean};

export type PopularPick = AnswerPart<GetPopularItemsQuery, ['my', 'menu', 'popularItems', 'data', number]>;
export type MenuUnit = AnswerPart<GetMenuUnitQuery, ['my', 'menu', 'availableUnits', number]>;

/** Where the paging of a group's items stands. */
type NextMenuItems = {groupId: string; isFetching: boolean; next?: string | null};

type State = {
  /** Whose menu this is, when a picker has asked for another one than that of the business being managed. */
  businessId?: number;
  value: {groups: MenuGroup[]; items: LoadedMenuItem[]; availableUnits?: MenuUnit[]};
  /** Whether the app's own groups were asked for since the menu was emptied. Only the menu tab does so. */
  isWhole: boolean;
  expandedMenuGroups: string[];
  /**
   * What was made while the app runs, the newest first, with the groups at whose head it stands. The server has it at
   * their end, until somebody puts them in order.
   */
  made: {id: string; groupIds: string[]}[];
  /** The item whose switch was just turned. */
  selectedMenuChangeStatus?: LoadedMenuItem;
  statusChangeFetchingMenuIds: string[];
  isFetching: boolean;
  /** Whether the groups didn't come when they were last asked for. */
  hasFailed: boolean;
  /** The token of the next page of groups. Null when all have come, undefined before the first. */
  nextGroup?: string | null;
  nextMenuItems: NextMenuItems[];
  popularPicks: PopularPick[];
  isPopularPicksFetching: boolean;
};

const initialState: State = {
  value: {groups: [], items: []},
  isWhole: false,
  expandedMenuGroups: [],
  made: [],
  statusChangeFetchingMenuIds: [],
  isFetching: false,
  hasFailed: false,
  nextMenuItems: [],
  popularPicks: [],
  isPopularPicksFetching: false,
};
const {set} = fieldSetters<State>();

function updatePaging({nextMenuItems}: State, groupId: string, change: Partial<NextMenuItems>) {
  const entry = nextMenuItems.find(next => next.groupId === groupId);
  if (entry) Object.assign(entry, change);
  else nextMenuItems.push({groupId, isFetching: false, ...change});
}

/** The app's own groups count nothing. */
function removeFromGroup(group: MenuGroup, id: string) {
  if (!group.menuGids.includes(id)) return;
  group.menuGids = group.menuGids.filter(menuGid => menuGid !== id);
  group.numberOfItems = Math.max(group.numberOfItems - 1, 0);
}

/** An item that isn't listed in its group may also be on a page that isn't loaded yet: then it stays there. */
function updateMembership(group: MenuGroup, {id, menuGroupIds}: LoadedMenuItem, before?: LoadedMenuItem) {
  if (menuGroupIds.length === 0) return;
  if (!menuGroupIds.includes(group.id)) {
    removeFromGroup(group, id);
    return;
  }
  const wasInGroup = group.menuGids.includes(id) || before?.menuGroupIds.includes(group.id);
  if (wasInGroup) return;
  group.menuGids.unshift(id);
  group.numberOfItems++;
}

const slice = createSlice({
  name: 'menu',
  initialState,
  reducers: {
    isFetching: set('isFetching'),
    setHasFailed: set('hasFailed'),
    isPopularPicksFetching: set('isPopularPicksFetching'),
    /** Those that come without their items load them anew, from the first page on. */
    setMenuGroups(state, {payload}: PayloadAction<MenuGroup[]>) {
      state.value.groups = payload;
      state.hasFailed = false;
      for (const entry of state.nextMenuItems) {
        if (!getGroupById(payload, entry.groupId)?.menuGids.length) entry.next = undefined;
      }
    },
    setIsWhole: set('isWhole'),
    addMenuGroups({value}, {payload}: PayloadAction<MenuGroup[]>) {
      value.groups.push(...payload);
    },
    setmenuItems({value}, {payload}: PayloadAction<LoadedMenuItem[]>) {
      value.items = payload;
    },
    setMenuByIndex({value}, {payload}: PayloadAction<{index: number; menu: LoadedMenuItem}>) {
      if (payload.index in value.items) value.items[payload.index] = payload.menu;
    },
    /** Files items as the server has saved them, in the groups to which they belong now. */
    setMenuGroupAndMenuItem({value, made}, {payload}: PayloadAction<{menus: LoadedMenuItem[]; isNew?: boolean}>) {
      for (const menu of payload.menus) {
        const entry = made.find(({id}) => id === menu.id);
        if (payload.isNew) made.unshift({id: menu.id, groupIds: menu.menuGroupIds});
        else if (entry && menu.menuGroupIds.length > 0) entry.groupIds = menu.menuGroupIds;
        const index = getMenuItemsIndex(value.items, menu.id);
        const before = value.items[index];
        if (before || payload.isNew) {
          for (const group of value.groups) updateMembership(group, menu, before);
        }
        if (before) value.items[index] = menu;
        else value.items.push(payload.isNew ? {...menu, new: true} : menu);
      }
    },
    removeMenuItem({value, made}, {payload: id}: PayloadAction<string>) {
      const index = made.findIndex(entry => entry.id === id);
      if (index >= 0) made.splice(index, 1);
      value.items = value.items.filter(item => item.id !== id);
      for (const group of value.groups) removeFromGroup(group, id);
    },
    setMenuGidsByGroupId({value}, {payload}: PayloadAction<{groupId: string; menuGids: string[]}>) {
      const group = value.groups[getMenuGroupIndex(value.groups, payload.groupId)];
      if (group) group.menuGids = payload.menuGids;
    },
    /** Staff have put the group in order: what is new to it has its place now. Its further pages may not be loaded yet. */
    sortMenuGids({value, made}, {payload}: PayloadAction<{groupId: string; menuGids: string[]}>) {
      for (const entry of made) entry.groupIds = entry.groupIds.filter(id => id !== payload.groupId);
      const group = value.groups[getMenuGroupIndex(value.groups, payload.groupId)];
      const loaded = new Set(value.items.map(({id}) => id));
      if (group) group.menuGids = payload.menuGids.filter(id => loaded.has(id));
    },
    createUpdateMenuGroupById({value}, {payload}: PayloadAction<{groupId: string; menuGroup: MenuGroup}>) {
      const index = value.groups.findIndex(({id}) => id === payload.groupId);
      if (index >= 0) value.groups[index] = payload.menuGroup;
      else if (isPseudoGroupId(payload.groupId)) value.groups.unshift(payload.menuGroup);
      else value.groups.push(payload.menuGroup);
    },
    removemenuGroupById({value}, {payload}: PayloadAction<{id: string}>) {
      const index = value.groups.findIndex(({id}) => id === payload.id);
      if (index >= 0) value.groups.splice(index, 1);
    },
    setNextGroup: set('nextGroup'),
    setNextMenuItemFetchingByGroupId(state, {payload}: PayloadAction<{groupId: string; isFetching: boolean}>) {
      updatePaging(state, payload.groupId, {isFetching: payload.isFetching});
    },
    updateNextMenuItemByGroupId(state, {payload}: PayloadAction<{groupId: string; next?: string | null}>) {
      updatePaging(state, payload.groupId, {next: payload.next});
    },
    toggleExpandedMenuGroup(state, {payload}: PayloadAction<string>) {
      state.expandedMenuGroups = toggleListValue(state.expandedMenuGroups, payload);
    },
    /** Unused. */
    expandPopularPicksGroup({expandedMenuGroups}) {
      if (!expandedMenuGroups.includes(PopularPicksId)) expandedMenuGroups.push(PopularPicksId);
    },
    resetToggleExpandMenuGroup(state) {
      state.expandedMenuGroups = [];
    },
    setSelectedMenuChangeStatus: set('selectedMenuChangeStatus'),
    addStatusChangeFetchingMenuId({statusChangeFetchingMenuIds: ids}, {payload}: PayloadAction<string>) {
      if (!ids.includes(payload)) ids.push(payload);
    },
    removeStatusChangeFetchingMenuId(state, {payload}: PayloadAction<string>) {
      state.statusChangeFetchingMenuIds = state.statusChangeFetchingMenuIds.filter(id => id !== payload);
    },
    setMenuUnit({value}, {payload}: PayloadAction<MenuUnit[] | null | undefined>) {
      if (payload) value.availableUnits = payload;
    },
    setPopularPicks: set('popularPicks'),
    /** Empties the menu, to hold that of the given business from now on. */
    resetMenuState: ({made}, {payload: businessId}: PayloadAction<number | undefined>) => ({
      ...initialState,
      made,
      businessId,
    }),
  },
  extraReducers: builder => builder.addCase(anotherShop, ({made}) => ({...initialState, made})),
});

export const eventMenu = slice.actions;
export default slice.reducer;
