/*
 * Tests the menu slice through the app's real store: each test dispatches actions and compares the
 * resulting state, or what the selectors return for it. The tests share this store, so it is reset
 * before each one. Otherwise groups and paging entries from one test would show up in the next.
 */
import {store} from '@/app/store';

import {menuGroupSelectors} from '../menuGroupSelectors';
import {createPopularPicksGroup, createUncategoryGroup, PopularPicksId, UncategorizedId} from '../pseudoGroups';
import {eventMenu, type LoadedMenuItem, type MenuGroup} from './menu';

const {dispatch} = store;
/**
 * Reads the state anew at each call. A result kept in a variable stays as it was, since reducers
 * produce new state.
 */
const menu = () => store.getState().menu;
/**
 * Starts from a complete group, so that tests name only the fields they care about. `change` comes
 * last and wins.
 */
const group = (id: string, change: Partial<MenuGroup> = {}): MenuGroup => ({
  ...createUncategoryGroup(),
  id,
  gid: id,
  numberOfItems: 1,
  ...change,
});
const idsOf = (groups: MenuGroup[]) => groups.map(({id}) => id);

beforeEach(() => {
  dispatch({type: 'RESET'});
});

it('puts the groups that the app creates itself first, and each selector leaves out other groups', () => {
  const groups = [group('a', {recommended: true}), group('b'), group('c', {numberOfItems: 0})];
  dispatch(eventMenu.setMenuGroups(groups));
  const put = (menuGroup: MenuGroup) =>
    dispatch(eventMenu.createUpdateMenuGroupById({groupId: menuGroup.id, menuGroup}));
  put(createUncategoryGroup(['1']));
  put(createPopularPicksGroup(['2']));
  // Replaces the first "Uncategorized" group where it stands, at index 1, because "Popular picks"
  // was put in front of it. Hence the ids `['3']` below.
  put(createUncategoryGroup(['3']));
  put(group('d'));
  expect(idsOf(menu().value.groups)).toEqual([PopularPicksId, UncategorizedId, 'a', 'b', 'c', 'd']);
  expect(menu().value.groups[1]?.menuGids).toEqual(['3']);

  const state = store.getState();
  const {sortMenuGroupUncatAndPopularPicks, getNonEmptyMenuGroups, getMenuGroupsWithoutUncatAndRecommend} =
    menuGroupSelectors;
  expect(idsOf(sortMenuGroupUncatAndPopularPicks(state))).toEqual([
    UncategorizedId,
    PopularPicksId,
    'a',
    'b',
    'c',
    'd',
  ]);
  expect(idsOf(getNonEmptyMenuGroups(state))).toEqual(['a', 'b', 'd']);
  // 'a' is left out as recommended, while 'c' stays although it is empty.
  expect(idsOf(getMenuGroupsWithoutUncatAndRecommend(state))).toEqual(['b', 'c', 'd']);
});

it('ignores changes of groups and items that the store does not have', () => {
  dispatch(eventMenu.setMenuGroups([group('a')]));
  const before = menu();
  dispatch(eventMenu.setMenuGidsByGroupId({groupId: 'x', menuGids: ['1']}));
  // The index is -1 here. Without the check in the reducer, `splice(-1, 1)` would remove the last
  // group, 'a'.
  dispatch(eventMenu.removemenuGroupById({id: 'x'}));
  dispatch(eventMenu.setMenuByIndex({index: -1, menu: {id: '1'} as LoadedMenuItem}));
  dispatch(eventMenu.removeStatusChangeFetchingMenuId('1'));
  expect(menu()).toEqual(before);
});

it('keeps the paging state of each group', () => {
  dispatch(eventMenu.updateNextMenuItemByGroupId({groupId: 'a', next: 'token'}));
  dispatch(eventMenu.setNextMenuItemFetchingByGroupId({groupId: 'a', isFetching: true}));
  // 'b' gets an entry of its own, while the second change to 'a' was merged into its entry and
  // kept the token.
  dispatch(eventMenu.setNextMenuItemFetchingByGroupId({groupId: 'b', isFetching: true}));
  expect(menu().nextMenuItems).toEqual([
    {groupId: 'a', isFetching: true, next: 'token'},
    {groupId: 'b', isFetching: true},
  ]);
});

it('lists expanded groups and busy items only once', () => {
  // The list goes from `['a']` to `['a', 'b']`, `['b']` and `['b', 'a']`: a group opened again
  // moves to the end.
  for (const id of ['a', 'b', 'a', 'a']) dispatch(eventMenu.toggleExpandedMenuGroup(id));
  dispatch(eventMenu.expandPopularPicksGroup());
  dispatch(eventMenu.expandPopularPicksGroup());
  dispatch(eventMenu.addStatusChangeFetchingMenuId('1'));
  dispatch(eventMenu.addStatusChangeFetchingMenuId('1'));
  expect(menu()).toMatchObject({
    expandedMenuGroups: ['b', 'a', PopularPicksId],
    statusChangeFetchingMenuIds: ['1'],
  });
});
