import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import type {CoreGroupFieldsFragment, GetMenuUnitQuery, GetPopularItemsQuery} from '@/services/graphql/types.generated';
import {fieldSetters} from '@/store/fieldSetters';
import type {ResponsePart} from '@/store/responsePart';
import {shopChanged} from '@/store/shopChanged';

import {getGroupById, getMenuGroupIndex, getMenuItemsIndex, toggleListValue} from '../menuLists';
import type {MenuItem} from '../menuRecords';
import {isPseudoGroupId, PopularPicksId} from '../pseudoGroups';
import {type CreatedItem, removeFromGroup, updateCreatedItems, updateMembership} from './groupMembership';

/** `menuGids`: the ids of the group's items loaded so far, in the order of the list. */
export type MenuGroup = CoreGroupFieldsFragment & {menuGids: string[]};

/**
 * `new`: created since the menu was loaded. Items from a list lack their options, groups and sales channels: load the
 * full item with `getSingleMenuItemById`.
 */
export type LoadedMenuItem = Omit<MenuItem, 'restaurantId'> & {restaurantId?: number; new?: boolean};

export type PopularPick = ResponsePart<GetPopularItemsQuery, ['my', 'menu', 'popularItems', 'data', number]>;
export type MenuUnit = ResponsePart<GetMenuUnitQuery, ['my', 'menu', 'availableUnits', number]>;

/** `next`: the token of the next page of items. */
type GroupPaging = {groupId: string; isFetching: boolean; next?: string | null};

type State = {
  /** The id of the shop whose menu this is. Undefined for the managed shop. */
  businessId?: number;
  value: {groups: MenuGroup[]; items: LoadedMenuItem[]; availableUnits?: MenuUnit[]};
  /** Whether the menu tab has loaded the groups since the menu was emptied. */
  isTabLoaded: boolean;
  expandedMenuGroups: string[];
  /** Items created since the app started, newest first. */
  createdItems: CreatedItem[];
  /** The item that staff are switching off, while a dialog asks until when. */
  selectedMenuChangeStatus?: LoadedMenuItem;
  /** Ids of the items whose status is being changed. */
  statusChangeFetchingMenuIds: string[];
  isFetching: boolean;
  /** Whether the last request for the groups failed. */
  hasFailed: boolean;
  /** The token of the next page of groups: null after the last page, undefined before the first. */
  nextGroup?: string | null;
  /** How far the items of each group are loaded. */
  nextMenuItems: GroupPaging[];
  popularPicks: PopularPick[];
  isPopularPicksFetching: boolean;
};

const initialState: State = {
  value: {groups: [], items: []},
  isTabLoaded: false,
  expandedMenuGroups: [],
  createdItems: [],
  statusChangeFetchingMenuIds: [],
  isFetching: false,
  hasFailed: false,
  nextMenuItems: [],
  popularPicks: [],
  isPopularPicksFetching: false,
};
const {set} = fieldSetters<State>();

function updatePaging({nextMenuItems}: State, groupId: string, change: Partial<GroupPaging>) {
  const entry = nextMenuItems.find(next => next.groupId === groupId);
  if (entry) Object.assign(entry, change);
  else nextMenuItems.push({groupId, isFetching: false, ...change});
}

const slice = createSlice({
  name: 'menu',
  initialState,
  reducers: {
    isFetching: set('isFetching'),
    setHasFailed: set('hasFailed'),
    setIsTabLoaded: set('isTabLoaded'),
    /** Empties the menu. Afterwards it belongs to the given shop, or else to the managed one. */
    resetMenuState: ({createdItems}, {payload: businessId}: PayloadAction<number | undefined>) => ({
      ...initialState,
      createdItems,
      businessId,
    }),
    setMenuUnit({value}, {payload}: PayloadAction<MenuUnit[] | null | undefined>) {
      if (payload) value.availableUnits = payload;
    },

    // Groups
    /**
     * Stores the groups. For groups without items, forgets the token of the next page, so that their first page loads
     * again.
     */
    setMenuGroups(state, {payload}: PayloadAction<MenuGroup[]>) {
      state.value.groups = payload;
      state.hasFailed = false;
      for (const entry of state.nextMenuItems) {
        if (!getGroupById(payload, entry.groupId)?.menuGids.length) entry.next = undefined;
      }
    },
    addMenuGroups({value}, {payload}: PayloadAction<MenuGroup[]>) {
      value.groups.push(...payload);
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

    // The items that each group lists
    setMenuGidsByGroupId({value}, {payload}: PayloadAction<{groupId: string; menuGids: string[]}>) {
      const group = value.groups[getMenuGroupIndex(value.groups, payload.groupId)];
      if (group) group.menuGids = payload.menuGids;
    },
    /** Stores the order that staff have given to a group. `menuGids` also has items that aren't loaded. */
    sortMenuGids({value, createdItems}, {payload}: PayloadAction<{groupId: string; menuGids: string[]}>) {
      for (const entry of createdItems) {
        if (!payload.menuGids.includes(entry.id)) continue;
        entry.groupIds = entry.groupIds.filter(id => id !== payload.groupId);
        entry.sortedGroupIds.push(payload.groupId);
      }
      const group = value.groups[getMenuGroupIndex(value.groups, payload.groupId)];
      const loaded = new Set(value.items.map(({id}) => id));
      if (group) group.menuGids = payload.menuGids.filter(id => loaded.has(id));
    },
    setNextMenuItemFetchingByGroupId(state, {payload}: PayloadAction<{groupId: string; isFetching: boolean}>) {
      updatePaging(state, payload.groupId, {isFetching: payload.isFetching});
    },
    updateNextMenuItemByGroupId(state, {payload}: PayloadAction<{groupId: string; next?: string | null}>) {
      updatePaging(state, payload.groupId, {next: payload.next});
    },

    // Items
    setmenuItems({value}, {payload}: PayloadAction<LoadedMenuItem[]>) {
      value.items = payload;
    },
    setMenuByIndex({value}, {payload}: PayloadAction<{index: number; menu: LoadedMenuItem}>) {
      if (payload.index in value.items) value.items[payload.index] = payload.menu;
    },
    /** Stores saved items, and updates the groups that list them. `isNew`: the items were just created. */
    setMenuGroupAndMenuItem(
      {value, createdItems},
      {payload: {menus, isNew}}: PayloadAction<{menus: LoadedMenuItem[]; isNew?: boolean}>,
    ) {
      for (const item of menus) {
        updateCreatedItems(createdItems, item, isNew);
        const index = getMenuItemsIndex(value.items, item.id);
        const oldItem = value.items[index];
        // If the item wasn't loaded before, its old groups are unknown, so leave the groups alone.
        if (oldItem || isNew) {
          for (const group of value.groups) updateMembership(group, item, oldItem);
        }
        if (oldItem) value.items[index] = item;
        else value.items.push(isNew ? {...item, new: true} : item);
      }
    },
    removeMenuItem({value, createdItems}, {payload: id}: PayloadAction<string>) {
      const index = createdItems.findIndex(entry => entry.id === id);
      if (index >= 0) createdItems.splice(index, 1);
      value.items = value.items.filter(item => item.id !== id);
      for (const group of value.groups) removeFromGroup(group, id);
    },

    // Switching an item off and on
    setSelectedMenuChangeStatus: set('selectedMenuChangeStatus'),
    addStatusChangeFetchingMenuId({statusChangeFetchingMenuIds: ids}, {payload}: PayloadAction<string>) {
      if (!ids.includes(payload)) ids.push(payload);
    },
    removeStatusChangeFetchingMenuId(state, {payload}: PayloadAction<string>) {
      state.statusChangeFetchingMenuIds = state.statusChangeFetchingMenuIds.filter(id => id !== payload);
    },

    // Open groups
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

    // Popular picks
    isPopularPicksFetching: set('isPopularPicksFetching'),
    setPopularPicks: set('popularPicks'),
  },
  extraReducers: builder => builder.addCase(shopChanged, ({createdItems}) => ({...initialState, createdItems})),
});

export const eventMenu = slice.actions;
export default slice.reducer;
