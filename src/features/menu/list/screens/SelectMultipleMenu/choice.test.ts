import {createUncategoryGroup} from '@/shared/menu/pseudoGroups';

import {type Choice, handOver, isWhole, itemsOf, joinLoaded, type KnownItem, toggleGroup, toggleItem} from './choice';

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
const lists = (all = groups) => all.map(each => itemsOf(each, known, each.id === 'soups'));

type Step = string | {group: string};

function take(ids: string[], steps: Step[]): Choice {
  const all = lists();
  return steps.reduce<Choice>(
    (choice, step) => {
      if (typeof step === 'string') return toggleItem(choice, step, all);
      const items = all.find(list => list.group.id === step.group);
      return items ? toggleGroup(choice, items, all) : choice;
    },
    {ids, wholeGroups: []},
  );
}

test.each<[string, string[], Step[], string[], string[]]>([
  ['ids keep the order of the ticks', ['gone', 'tofu'], ['plain', 'tofu'], ['gone', 'plain'], []],
  ['a group ticked item by item is whole', [], ['plain', 'fried'], [], ['rice: fried plain']],
  ['a group takes along what it hasn’t loaded', ['plain'], [{group: 'soups'}], ['plain'], ['soups: tom yum egg']],
  ['one unticked item leaves the others', [], [{group: 'soups'}, 'tom yum'], ['egg'], []],
  [
    'an item unticked in another group breaks both',
    ['wonton'],
    [{group: 'soups'}, {group: 'sides'}, 'egg'],
    ['wonton', 'tom yum', 'tofu'],
    [],
  ],
  [
    'a group is unticked with all that it has',
    ['wonton', 'plain'],
    [{group: 'soups'}, {group: 'soups'}],
    ['plain'],
    [],
  ],
])('%s', (_, ids, steps, single, whole) => {
  const handed = handOver(take(ids, steps), lists());
  expect(handed.ids).toEqual(single);
  expect(handed.fullGroups.map(({menuGroupId, menuGids}) => `${menuGroupId}: ${menuGids.join(' ')}`)).toEqual(whole);
});

test('what a whole group loads later is ticked, and stays so when the list begins anew', () => {
  const choice = take([], [{group: 'soups'}]);
  const later = joinLoaded(choice, [group('soups', ['tom yum', 'egg', 'wonton', 'miso'], 4)]);
  expect(later.ids).toEqual(['tom yum', 'egg', 'wonton', 'miso']);
  expect(joinLoaded(later, groups)).toBe(later);
});

test('a group counts as whole before it is loaded when the opener knows all its items', () => {
  const unloaded = itemsOf(group('soups', [], 2), known, false);
  expect(isWhole({ids: ['tom yum', 'wonton'], wholeGroups: []}, unloaded)).toBe(true);
  expect(isWhole({ids: ['tom yum'], wholeGroups: []}, unloaded)).toBe(false);
  expect(isWhole({ids: [], wholeGroups: []}, itemsOf(group('new', []), known, false))).toBe(false);
});
