/*
 * Checks the path from a group and its sources to a split selection. `toGroupItems` first turns
 * each group into its known ids and a flag for completeness, then `splitSelection` or
 * `isGroupSelected` compares these with the selected ids. The cases differ mainly in how much of a
 * group is loaded, since that decides which count the selection must reach.
 */
import {createUncategoryGroup} from '@/shared/menu/pseudoGroups';

import {findSelectedIds, isGroupSelected, type KnownItem, splitSelection, toGroupItems} from './selection';

/**
 * `numberOfItems` defaults to the count of loaded items, so a group passes as fully loaded unless
 * a test gives a higher number or says that there is a next page.
 */
const group = (id: string, menuGids: string[], numberOfItems = menuGids.length) => ({
  ...createUncategoryGroup(menuGids),
  id,
  gid: id,
  numberOfItems,
});

/** "soups" has more pages: two of its four items are loaded. "egg" is also among the "sides". */
const groups = [
  group('rice', ['fried', 'plain']),
  group('soups', ['tom yum', 'egg'], 4),
  group('sides', ['egg', 'tofu']),
];
const known: KnownItem[] = [
  {gid: 'tom yum', menuGroupIds: ['soups']},
  {gid: 'wonton', menuGroupIds: ['soups']},
];
const soups = ['tom yum', 'egg', 'wonton', 'miso'];
/**
 * Only "soups" is paged, so only it gets `allIds`. Without them its known ids are "tom yum", "egg"
 * and "wonton": three of four, which can't make it whole.
 */
const toGroups = (allIds?: string[]) =>
  groups.map(each => {
    const isPaged = each.id === 'soups';
    return toGroupItems(each, {known, hasNextPage: isPaged, allIds: isPaged ? allIds : undefined});
  });

// The columns are the title, the selected ids, `allIds` of "soups", the expected single ids, and
// the expected whole groups as "id: gids".
test.each<[string, string[], string[] | undefined, string[], string[]]>([
  ['single items keep the order in which they were selected', ['gone', 'plain'], undefined, ['gone', 'plain'], []],
  ['a group is whole if each of its items was selected', ['plain', 'fried'], undefined, [], ['rice: fried plain']],
  [
    'a whole group includes items that are not loaded',
    ['plain', ...soups],
    soups,
    ['plain'],
    ['soups: tom yum egg wonton miso'],
  ],
  [
    'a whole group may have fewer items than it says, after a colleague has removed some',
    ['tom yum', 'egg'],
    ['tom yum', 'egg'],
    [],
    ['soups: tom yum egg'],
  ],
  ['a group without one of its items is not whole', ['egg', 'wonton', 'miso'], soups, ['egg', 'wonton', 'miso'], []],
  [
    'an item can be in two whole groups',
    ['tofu', ...soups],
    soups,
    [],
    ['soups: tom yum egg wonton miso', 'sides: egg tofu'],
  ],
])('%s', (_, ticked, allIds, single, full) => {
  const handed = splitSelection(ticked, toGroups(allIds));
  expect(handed.ids).toEqual(single);
  expect(handed.fullGroups.map(({menuGroupId, menuGids}) => `${menuGroupId}: ${menuGids.join(' ')}`)).toEqual(full);
});

// With no `allIds`, the selected count must equal `numberOfItems`: 2 of 2 is whole, 1 of 2 isn't.
// An empty group has 0 of 0, but a whole group needs at least one selected item.
test('a group that is not loaded counts as whole if all its items are known and selected', () => {
  const unloaded = toGroupItems(group('soups', [], 2), {known, hasNextPage: false});
  expect(isGroupSelected(['tom yum', 'wonton'], unloaded)).toBe(true);
  expect(isGroupSelected(['tom yum'], unloaded)).toBe(false);
  expect(isGroupSelected([], toGroupItems(group('new', []), {known, hasNextPage: false}))).toBe(false);
  expect(findSelectedIds(['tom yum', 'gone'], unloaded)).toEqual(['tom yum']);
});

test('a new item in a group that is not loaded is not the whole group', () => {
  // One loaded id against a count of 40 keeps the group incomplete, so 1 is compared with 40 and
  // "new" stays a single item.
  const closed = toGroupItems(group('soups', ['new'], 40), {
    known: [{gid: 'new', menuGroupIds: ['soups']}],
    hasNextPage: false,
  });
  expect(splitSelection(['new'], [closed])).toEqual({ids: ['new'], fullGroups: []});
});
