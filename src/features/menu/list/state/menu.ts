/*
 * Keeps the loaded menu, and what the list needs to show it, in one slice. Groups and items are
 * separate lists: a group only refers to its items through `menuGids`, so changing one list leaves
 * the other as it is. Paging, open groups and running status changes are kept beside the menu, by
 * id, and outlast a replacement of the groups. The reducers only store what they are handed;
 * loading happens elsewhere. They may change the state in place, because Redux Toolkit runs them
 * on an Immer draft.
 */
import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import type {
  CoreGroupFieldsFragment,
  GetMenuItemByIdQuery,
  GetMenuUnitQuery,
  GetPopularItemsQuery,
} from '@/services/graphql/types.generated';
import type {AnswerPart} from '@/store/answerPart';
import {fieldSetters} from '@/store/fieldSetters';

import {getMenuGroupIndex, toggleListValue} from '../menuLists';
import {isPseudoGroupId, PopularPicksId} from '../pseudoGroups';

/** `menuGids`: the items loaded so far, in the order in which they are shown. */
export type MenuGroup = CoreGroupFieldsFragment & {menuGids: string[]};

/** `new`: made since the menu was loaded. */
export type LoadedMenuItem = Omit<
  AnswerPart<GetMenuItemByIdQuery, ['my', 'business', 'menu', 'item']>,
  'restaurantId'
> & {
  restaurantId?: number;
  new?: boolean;
};

export type PopularPick = AnswerPart<GetPopularItemsQuery, ['my', 'menu', 'popularItems', 'data', number]>;
export type MenuUnit = AnswerPart<GetMenuUnitQuery, ['my', 'menu', 'availableUnits', number]>;

/** Where the paging of a group's items stands. */
type NextMenuItems = {groupId: string; isFetching: boolean; next?: string | null};

type State = {
  value: {groups: MenuGroup[]; items: LoadedMenuItem[]; availableUnits?: MenuUnit[]};
  expandedMenuGroups: string[];
  /** The item whose switch was just turned. */
  selectedMenuChangeStatus?: LoadedMenuItem;
  /**
   * The ids of the items whose status change is still running. It is a list, since several can run
   * at once.
   */
  statusChangeFetchingMenuIds: string[];
  isFetching: boolean;
  /** The token of the next page of groups. */
  nextGroup?: string | null;
  /**
   * At most one entry per group, which `updateNext` ensures. A group without an entry has had no
   * paging recorded yet.
   */
  nextMenuItems: NextMenuItems[];
  popularPicks: PopularPick[];
  isPopularPicksFetching: boolean;
};

const initialState: State = {
  value: {groups: [], items: []},
  expandedMenuGroups: [],
  statusChangeFetchingMenuIds: [],
  isFetching: false,
  nextMenuItems: [],
  popularPicks: [],
  isPopularPicksFetching: false,
};
const {set} = fieldSetters<State>();

/**
 * Merges a change into the paging of a group, or adds an entry if there is none. Only the given
 * keys change: `{isFetching: true}` keeps the stored token. A key that is given as undefined does
 * overwrite, so `{next: undefined}` removes the token.
 */
function updateNext({nextMenuItems}: State, groupId: string, change: Partial<NextMenuItems>) {
  const entry = nextMenuItems.find(next => next.groupId === groupId);
  if (entry) Object.assign(entry, change);
  else nextMenuItems.push({groupId, isFetching: false, ...change});
}

const slice = createSlice({
  name: 'menu',
  initialState,
  reducers: {
    isFetching: set('isFetching'),
    isPopularPicksFetching: set('isPopularPicksFetching'),
    setMenuGroups({value}, {payload}: PayloadAction<MenuGroup[]>) {
      value.groups = payload;
    },
    setmenuItems({value}, {payload}: PayloadAction<LoadedMenuItem[]>) {
      value.items = payload;
    },
    // The index must already exist. Writing past the end, for example at 5 in a list of 3, would
    // leave holes in the array, so such a change is dropped.
    setMenuByIndex({value}, {payload}: PayloadAction<{index: number; menu: LoadedMenuItem}>) {
      if (payload.index in value.items) value.items[payload.index] = payload.menu;
    },
    // Replaces the whole list of ids, so a caller that adds a page must pass the earlier ids too.
    // Does nothing if the group isn't found.
    setMenuGidsByGroupId({value}, {payload}: PayloadAction<{groupId: string; menuGids: string[]}>) {
      const group = value.groups[getMenuGroupIndex(value.groups, payload.groupId)];
      if (group) group.menuGids = payload.menuGids;
    },
    // A group that is already there keeps its position. A new one goes last, except a pseudo
    // group, which goes first: with groups a and b, a new c gives a, b, c, but a new pseudo group
    // p gives p, a, b.
    createUpdateMenuGroupById({value}, {payload}: PayloadAction<{groupId: string; menuGroup: MenuGroup}>) {
      const index = value.groups.findIndex(({id}) => id === payload.groupId);
      if (index >= 0) value.groups[index] = payload.menuGroup;
      else if (isPseudoGroupId(payload.groupId)) value.groups.unshift(payload.menuGroup);
      else value.groups.push(payload.menuGroup);
    },
    // The check matters: `splice(-1, 1)` would remove the last group if the id is unknown. The
    // items of the group stay in `value.items`.
    removemenuGroupById({value}, {payload}: PayloadAction<{id: string}>) {
      const index = value.groups.findIndex(({id}) => id === payload.id);
      if (index >= 0) value.groups.splice(index, 1);
    },
    setNextGroup: set('nextGroup'),
    setNextMenuItemFetchingByGroupId(state, {payload}: PayloadAction<{groupId: string; isFetching: boolean}>) {
      updateNext(state, payload.groupId, {isFetching: payload.isFetching});
    },
    updateNextMenuItemByGroupId(state, {payload}: PayloadAction<{groupId: string; next?: string | null}>) {
      updateNext(state, payload.groupId, {next: payload.next});
    },
    toggleExpandedMenuGroup(state, {payload}: PayloadAction<string>) {
      state.expandedMenuGroups = toggleListValue(state.expandedMenuGroups, payload);
    },
    // Unlike a toggle, this can be repeated without closing the group again.
    expandPopularPicksGroup({expandedMenuGroups}) {
      if (!expandedMenuGroups.includes(PopularPicksId)) expandedMenuGroups.push(PopularPicksId);
    },
    resetToggleExpandMenuGroup(state) {
      state.expandedMenuGroups = [];
    },
    setSelectedMenuChangeStatus: set('selectedMenuChangeStatus'),
    // Adds an id once, even if it is reported twice. A single removal therefore ends the mark,
    // however often it was added.
    addStatusChangeFetchingMenuId({statusChangeFetchingMenuIds: ids}, {payload}: PayloadAction<string>) {
      if (!ids.includes(payload)) ids.push(payload);
    },
    removeStatusChangeFetchingMenuId(state, {payload}: PayloadAction<string>) {
      state.statusChangeFetchingMenuIds = state.statusChangeFetchingMenuIds.filter(id => id !== payload);
    },
    // An empty answer (null or undefined) keeps the units that were loaded before; an empty list
    // replaces them.
    setMenuUnit({value}, {payload}: PayloadAction<MenuUnit[] | null | undefined>) {
      if (payload) value.availableUnits = payload;
    },
    setPopularPicks: set('popularPicks'),
    // Also drops the paging, the open groups and the optional fields, which are absent from
    // `initialState`.
    resetMenuState: () => initialState,
  },
});

export const eventMenu = slice.actions;
export default slice.reducer;
