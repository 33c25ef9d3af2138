/*
 * Checks the rules of the reward form: which fields count as wrong with and without the
 * point-of-sale service, when a discount is too high, and what is sent for a valid form. The cases
 * spread a few changes over `emptyForm`, so a field that a case doesn't mention keeps its empty
 * default.
 */
import {RedeemableItemType} from '@/shared/promotions/kinds';

import {emptyForm, fillPeriod, findFaults, hasExcessiveDiscount, type RewardForm, toRewardInput} from './rewardForm';

const {Menu, Discount, Bill} = RedeemableItemType;
const named = {name: 'Reward', point: '10'};
/**
 * The cast allows an item with just its ids. The checks count the items, and `toRewardInput` reads
 * `gid`.
 */
const menuItems = [{id: '1', gid: 'g1'}] as RewardForm['menuItems'];

it.each<[string, Partial<RewardForm>, boolean, string[]]>([
  [
    'without the point-of-sale service, a photo, a name and points are required',
    {},
    false,
    ['imageUrl', 'name', 'point'],
  ],
  [
    'without the point-of-sale service, points may have decimals',
    {...named, point: '1.5', imageUrl: 'a.jpg'},
    false,
    [],
  ],
  [
    'with the point-of-sale service, points must be whole numbers',
    {...named, point: '1.5', rewardRule: Menu, menuItems},
    true,
    ['point'],
  ],
  ['with the point-of-sale service, a rule is required', named, true, ['rewardRule']],
  ['a free item needs a menu item', {...named, rewardRule: Menu}, true, ['menuItems']],
  [
    'a discount on items needs an amount and menu items',
    {...named, rewardRule: Discount},
    true,
    ['discount', 'menuItems'],
  ],
  ['a discount of "." is invalid', {...named, rewardRule: Bill, discount: {amount: '.'}}, true, ['discount']],
  ['a quota needs its number', {...named, rewardRule: Menu, menuItems, isLimited: true}, true, ['numberOfQuota']],
])('%s', (_, changes, isPosForm, faults) => {
  // `toEqual` compares arrays by position, so the expected names follow the order of the keys in
  // the form's checks.
  expect(findFaults({...emptyForm, ...changes}, isPosForm)).toEqual(faults);
});

// 100 is above the delivery price 65 but fits the counter price 200, so it passes. 60 fits 65, so
// the lower counter price 50 doesn't matter.
it.each([
  [100, 200, false],
  [100, undefined, true],
  [60, 50, false],
])(
  'a discount of %d on an item with delivery price 65 and counter price %s is too high: %s',
  (off, exact, expected) => {
    const dish = {price: {exact: 65}, offlinePrice: exact && {exact}} as RewardForm['menuItems'][number];
    const form = {...emptyForm, discount: {rule: 'AMOUNT', amount: `${off}`} as const, menuItems: [dish]};
    expect(hasExcessiveDiscount(form)).toBe(expected);
  },
);

it('a reward is sent with the fields of its rule, and with whole days', () => {
  const day = new Date(2026, 4, 9, 15, 30);
  // Only the last day is given, so `fillPeriod` must supply the first. The quota of 50 is left out
  // below because `isLimited` is still false.
  const form = {...emptyForm, ...named, ...fillPeriod({endDate: day}), menuItems, numberOfQuota: '50'};
  // `toEqual` ignores keys that are undefined, here `discountAmount`, `quotaLimit` and `photoId`.
  expect(toRewardInput({...form, rewardRule: Menu}, true)).toEqual({
    name: 'Reward',
    description: '',
    point: 10,
    type: 'MENU',
    discountType: 'EMPTY',
    color: '787F83ff',
    startDate: new Date(2026, 4, 9).getTime(),
    endDate: new Date(2026, 4, 9, 23, 59, 59).getTime(),
    menuGroupIds: [],
    menuItemIds: ['g1'],
    active: true,
  });
  const discount = {rule: 'AMOUNT', amount: '50'} as const;
  const bill = {...form, rewardRule: Bill, discount, menuItems: [], color: '#6483B1ff', isLimited: true};
  expect(toRewardInput(bill, true)).toMatchObject({
    type: 'BILL',
    discountType: 'AMOUNT',
    discountAmount: 50,
    color: '6483B1ff',
    menuItemIds: [],
    quotaLimit: 50,
  });
  // Without the service the key is missing altogether, although the form has a rule.
  expect(toRewardInput(bill, false)).not.toHaveProperty('type');
});
