/*
 * Checks how a selection is split into whole groups and single ids. `lists` turns the sample
 * groups into their known items, and `handOver` splits the ticked ids over them. The last two
 * tests cover groups that aren't loaded yet, where the number of items decides whether a group is
 * whole.
 */
import {createUncategoryGroup} from '@/shared/menu/pseudoGroups';

import {handOver, isWhole, itemsOf, type KnownItem, tickedIn} from './choice';

/**
 * By default a group counts exactly the items it lists. A higher `numberOfItems` stands for a
 * group that is only partly loaded.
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
/**
 * "wonton" is known from here although its group doesn't list it. "miso" is in neither place, only
 * in `soups`.
 */
const known: KnownItem[] = [
  {gid: 'tom yum', menuGroupIds: ['soups']},
  {gid: 'wonton', menuGroupIds: ['soups']},
];
const soups = ['tom yum', 'egg', 'wonton', 'miso'];
/**
 * `whole` goes to "soups" alone, the one group with another page.
 */
const lists = (whole?: string[]) =>
  groups.map(each => {
    const isPaged = each.id === 'soups';
    return itemsOf(each, {known, hasNextPage: isPaged, whole: isPaged ? whole : undefined});
  });

// Each row has a title, the ticked ids, all ids of "soups" if they were loaded, the expected
// single ids and the expected full groups. In the colleague's case, the loaded list of two ids
// outweighs the group's count of four.
test.each<[string, string[], string[] | undefined, string[], string[]]>([
  ['ids keep the order of the ticks', ['gone', 'plain'], undefined, ['gone', 'plain'], []],
  ['a group ticked item by item is whole', ['plain', 'fried'], undefined, [], ['rice: fried plain']],
  [
    'a group is whole with what isn’t loaded',
    ['plain', ...soups],
    soups,
    ['plain'],
    ['soups: tom yum egg wonton miso'],
  ],
  ['so it is when a colleague has taken one out', ['tom yum', 'egg'], ['tom yum', 'egg'], [], ['soups: tom yum egg']],
  ['without one of them it isn’t', ['egg', 'wonton', 'miso'], soups, ['egg', 'wonton', 'miso'], []],
  [
    'an item can be in two groups',
    ['tofu', ...soups],
    soups,
    [],
    ['soups: tom yum egg wonton miso', 'sides: egg tofu'],
  ],
])('%s', (_, ticked, whole, single, full) => {
  const handed = handOver(ticked, lists(whole));
  expect(handed.ids).toEqual(single);
  expect(handed.fullGroups.map(({menuGroupId, menuGids}) => `${menuGroupId}: ${menuGids.join(' ')}`)).toEqual(full);
});

test('a group counts as whole before it is loaded when the opener knows all its items', () => {
  // The group lists nothing but counts two items, and two are known. Both ticked make it whole,
  // one doesn't.
  const unloaded = itemsOf(group('soups', [], 2), {known, hasNextPage: false});
  expect(isWhole(['tom yum', 'wonton'], unloaded)).toBe(true);
  expect(isWhole(['tom yum'], unloaded)).toBe(false);
  // An empty group must not count as whole, although none of its items is unticked.
  expect(isWhole([], itemsOf(group('new', []), {known, hasNextPage: false}))).toBe(false);
  expect(tickedIn(['tom yum', 'gone'], unloaded)).toEqual(['tom yum']);
});

test('a dish that was filed in a group that is still closed is not all that the group holds', () => {
  // The group lists one item out of 40. Even without a next page, one ticked item isn't the whole
  // group, so "new" stays a single id.
  const closed = itemsOf(group('soups', ['new'], 40), {
    known: [{gid: 'new', menuGroupIds: ['soups']}],
    hasNextPage: false,
  });
  expect(handOver(['new'], [closed])).toEqual({ids: ['new'], fullGroups: []});
});
