/*
 * Checks how the cart of an order under edit is priced, limited, changed, compared with its
 * earlier state and merged with a colleague's edit. Small builders make dishes, rows and whole
 * carts, so that a case lists only what matters to it. The merge tests pass three versions in a
 * fixed order: the cart as opened, as edited here, and as the colleague left it. The flags are
 * state that the tests share, so a test that depends on one sets or clears it before it adds a
 * dish.
 */
import type {OrderDetail} from '@/shared/orders/orderRecord';
import type {Business} from '@/store/business';
import {flagsOn} from '@/testing/session';

import {type Cart, getTotalPrice, isWithinLimit, type StructuredItem, toCart} from './cart';
import {addItem, addStructuredItem, changeAdditionalItem, changeQuantity} from './cartChanges';
import {toOrderItem, toStructuredOrderItem, withPricesFor} from './menuItems';
import {mergeCarts} from './mergeConcurrentEdits';
import {getRemovedOrReducedItems} from './reducedItems';

/**
 * Taken from the parameter of `toOrderItem`, so the type follows that signature.
 */
type MenuItem = Parameters<typeof toOrderItem>[0];

/**
 * Holds only the fields that these tests need, hence the cast. A test that needs options or
 * further prices spreads them over it.
 */
const dish = (id: string, price = 50) =>
  ({id, name: {primary: `Dish ${id}`}, price: {exact: price}, properties: []}) as unknown as MenuItem;

/**
 * Serves as the base of the other carts and is spread, not changed. Its keys also supply the list
 * names for a merge test below, so it needs each list of a cart.
 */
const empty: Cart = {items: [], structuredOrderItems: [], promotionItems: [], additionalItems: []};

/** Returns a dish with a single option and these choices, such as "egg". */
const withChoices = (quantity: number, ...choices: string[]): StructuredItem => ({
  ...toStructuredOrderItem(dish('7')),
  quantity,
  options: [
    {
      name: 'extra',
      displayName: 'Extra',
      values: choices.map(gid => ({name: gid, displayName: gid, unitPrice: 10, gid})),
    },
  ],
});
/**
 * Puts the rows into the list for dishes with choices and leaves the other lists empty.
 */
const ofDish = (...structuredOrderItems: StructuredItem[]): Cart => ({...empty, structuredOrderItems});

// Rows are compared by dish and choice, not by position or by the dish's total. Two with egg that
// become one with egg and one without still make two of dish 7, yet the dish is reported, because
// one egg is gone.
test.each<[string, Cart, Cart, string[]]>([
  ['is as before', ofDish(withChoices(2, 'egg'), withChoices(1)), ofDish(withChoices(2, 'egg'), withChoices(1)), []],
  [
    'has its rows in another order',
    ofDish(withChoices(2, 'egg'), withChoices(1)),
    ofDish(withChoices(1), withChoices(2, 'egg')),
    [],
  ],
  ['is ordered once less', ofDish(withChoices(2, 'egg'), withChoices(1)), ofDish(withChoices(2, 'egg')), ['7']],
  [
    'has egg only once instead of twice',
    ofDish(withChoices(2, 'egg')),
    ofDish(withChoices(1, 'egg'), withChoices(1)),
    ['7'],
  ],
  ['is ordered more often', ofDish(withChoices(1, 'egg')), ofDish(withChoices(3, 'egg')), []],
])(
  'getRemovedOrReducedItems finds a dish only if it is ordered less often: the dish %s',
  (_case, before, after, ids) => {
    // The drink is only in the later cart, so each case also shows that an added dish is not
    // reported.
    const withDrink = addItem(after, toOrderItem(dish('9')));
    expect(getRemovedOrReducedItems(before, withDrink)).toEqual({
      menuItems: [],
      structuredItems: ids,
      promotionItems: [],
    });
  },
);

// The ordered row has the number 9 as its `menuItemId`, while the row added again is built from
// the text "9". Both must count as the same dish, and the result gives the id as text.
test('A dish that is removed and added again does not count as removed', () => {
  const ordered = {...toOrderItem(dish('9')), menuItemId: 9};
  const before = {...empty, items: [ordered]};
  expect(getRemovedOrReducedItems(before, addItem(empty, toOrderItem(dish('9')))).menuItems).toEqual([]);
  expect(getRemovedOrReducedItems(before, empty).menuItems).toEqual(['9']);
});

test.each([
  ['exactly the limit', {cash: 100}],
  ['any amount without a limit', null],
])('A delivery may cost %s', (_what, deliveryCartSize) => {
  // 3 × 21.6 + 35.2 is exactly 100, the limit. Binary fractions can leave such a sum slightly off,
  // and that must not put the cart over the limit.
  const items = [{...toOrderItem(dish('7', 21.6)), quantity: 3}, toOrderItem(dish('9', 35.2))];
  const restaurant = {businessInformation: {deliveryCartSize}} as Business;
  expect(isWithinLimit({...empty, items}, {customerType: 'DELIVERY'} as OrderDetail, restaurant)).toBe(true);
});

test('A dish has the price for its customer type, and a promotion item its share of the total', () => {
  // Three different prices, so a mix-up of customer types shows in the result: 60 for delivery, 45
  // for pickup and 50 for eating in.
  const [price, selfPickupPrice, offlinePrice] = [60, 45, 50].map(exact => ({exact}));
  const options = [{code: 'size', name: {primary: 'Size'}, values: [{additionalPrice: 10, selfPickupPrice: 5}]}];
  const discount = {appliedSelfMenuPromotion: {discountPrice: 54, selfPickup: {discountPrice: 40}}};
  // Returns a pair for each customer type: the price of the dish and the extra price of its first
  // choice. `changes` goes last, so it can add a promotion to the same dish.
  const prices = (changes: object) =>
    ['DELIVERY', 'PICKUP', 'DINE_IN'].map(customerType => {
      const item = {...dish('7'), price, selfPickupPrice, offlinePrice, properties: options, ...changes};
      const priced = withPricesFor(customerType, item as unknown as MenuItem);
      return [toStructuredOrderItem(priced).basePrice, priced.properties[0]?.values[0]?.additionalPrice];
    });
  // Only pickup has a price of its own for the choice, 5 instead of 10.
  expect(prices({})).toEqual([
    [60, 10],
    [45, 5],
    [50, 10],
  ]);
  // The promotion lowers the delivery price from 60 to 54 and the pickup price from 45 to 40. It
  // has no price for eating in, which stays at 50.
  expect(prices(discount)).toEqual([
    [54, 10],
    [40, 5],
    [50, 10],
  ]);

  // Three items cost 100 together, so two cost 66.67. Going back to three must give 100 again;
  // calculating from the rounded 66.67 would give 100.005, so the rounded total can't be the
  // basis.
  const order = {...empty, promotionItems: [{quantity: 3, totalPrice: 100}]} as unknown as OrderDetail;
  const two = changeQuantity(toCart(order), 'promotionItems', 0, 2);
  expect([getTotalPrice(two), getTotalPrice(changeQuantity(two, 'promotionItems', 0, 3))]).toEqual([66.67, 100]);
});

test('A dish is added to the row of the same dish, but not to a row with a memo', () => {
  // The first addition finds only the row with the memo and starts a new one. The second addition
  // joins that new row, which then has the quantity 2.
  const spicy = {...toOrderItem(dish('9')), memo: 'spicy'};
  const once = addItem({...empty, items: [spicy]}, toOrderItem(dish('9')));
  const cart = addItem(once, toOrderItem(dish('9')));
  expect(cart.items.map(({memo, quantity}) => [memo, quantity])).toEqual([
    ['spicy', 1],
    [undefined, 2],
  ]);
});

/**
 * Must equal the choice that `withChoices` builds for "egg", so that each case below differs from
 * the added dish in one respect only.
 */
const egg = {name: 'egg', displayName: 'egg', unitPrice: 10, gid: 'egg'};

// In the last case the choice and the displayed name of the option are the same. The option's
// `name` alone must keep the rows apart.
test.each<[what: string, ordered: Partial<StructuredItem>]>([
  ['another dish', {menuItemGid: '8'}],
  ['a memo', {memo: 'spicy'}],
  ['another choice', withChoices(1, 'ham')],
  ['another price of a choice', {options: [{name: 'extra', displayName: 'Extra', values: [{...egg, unitPrice: 5}]}]}],
  ['the same choice in another option', {options: [{name: 'soup', displayName: 'Extra', values: [egg]}]}],
])('A dish with choices is not added to a row with %s', (_what, ordered) => {
  // These rows must stay apart with the flag and without it.
  for (const isOn of [true, false]) {
    if (isOn) flagsOn.add('option-menus-check-is-able-to-merge');
    else flagsOn.clear();
    const cart = addStructuredItem(ofDish({...withChoices(1, 'egg'), ...ordered}), withChoices(1, 'egg'));
    expect(cart.structuredOrderItems).toHaveLength(2);
  }
});

// A removal wins over what the other side kept or added of the same dish. In the last case each
// side removed a different dish, so neither comes back.
test.each<[what: string, opened: string[], edited: string[], latest: string[], kept: string[]]>([
  ['a dish that was added here', ['tea'], ['tea', 'rice'], ['tea'], ['tea', 'rice']],
  [
    'no dish that the colleague has removed, even if it was added here once more',
    ['tea', 'rice'],
    ['tea', 'rice', 'tea'],
    ['rice'],
    ['rice'],
  ],
  [
    'nothing if staff here and the colleague have removed one of two dishes each',
    ['tea', 'rice'],
    ['tea'],
    ['rice'],
    [],
  ],
])('After an edit by a colleague, mergeCarts keeps %s', (_what, ...names) => {
  // Runs each case on each list of the cart. The items have only a name, so the merge has to
  // manage without ids here.
  for (const list of Object.keys(empty)) {
    const [opened, edited, latest, kept] = names.map(of => ({...empty, [list]: of.map(name => ({name}))}) as Cart);
    expect(mergeCarts(opened as Cart, edited as Cart, latest as Cart)).toEqual(kept);
  }
});

/** A row of one dish: its quantity, choice and memo. */
type Row = [quantity: number, choice: string, memo?: string];
const egg1: Row = [1, 'egg'];
const ham2: Row = [2, 'ham'];
/**
 * Has the same choice as `egg1`, so only the memo tells the two rows apart.
 */
const allergy1: Row = [1, 'egg', 'shrimp allergy'];

// The opened cart is `egg1`, `ham2`, `allergy1` in each case. Edits of different properties are
// combined: a quantity of 4 set here and the colleague's tofu give four with tofu. If both changed
// the same quantity, the one from here wins. A change made here is dropped if its row is gone, and
// isn't moved to a row the colleague added at the end.
test.each<[what: string, edited: Row[], latest: Row[], merged: Row[]]>([
  ['removed another row', [egg1, [4, 'ham'], allergy1], [ham2, allergy1], [[4, 'ham'], allergy1]],
  [
    'removed the same row, and changed the quantity of the next one',
    [[4, 'egg'], ham2, allergy1],
    [[3, 'ham'], allergy1],
    [[3, 'ham'], allergy1],
  ],
  [
    'changed the choice of the same row',
    [[4, 'egg'], ham2, allergy1],
    [[1, 'tofu'], ham2, allergy1],
    [[4, 'tofu'], ham2, allergy1],
  ],
  [
    'removed a row, and changed the choice of the same row',
    [egg1, ham2, [4, 'egg', 'shrimp allergy']],
    [ham2, [1, 'tofu', 'shrimp allergy']],
    [ham2, [4, 'tofu', 'shrimp allergy']],
  ],
  [
    'exchanged the same row for another choice',
    [[4, 'egg'], ham2, allergy1],
    [ham2, allergy1, [1, 'tofu']],
    [ham2, allergy1, [1, 'tofu']],
  ],
  [
    'exchanged the same row for a row without the memo',
    [egg1, ham2, [4, 'egg', 'shrimp allergy']],
    [egg1, ham2, [1, 'tofu']],
    [egg1, ham2, [1, 'tofu']],
  ],
  [
    'changed the same quantity',
    [egg1, [4, 'ham'], allergy1],
    [egg1, [3, 'ham'], allergy1],
    [egg1, [4, 'ham'], allergy1],
  ],
  [
    'changed the quantity of a row whose choice was changed here',
    [[1, 'tofu'], ham2, allergy1],
    [[3, 'egg'], ham2, allergy1],
    [[3, 'tofu'], ham2, allergy1],
  ],
  ['removed the only row that is left here', [ham2], [egg1, allergy1], []],
  [
    'added the dish with another choice',
    [egg1, ham2, allergy1, [1, 'tofu']],
    [egg1, ham2, allergy1, [1, 'pork']],
    [egg1, ham2, allergy1, [1, 'tofu'], [1, 'pork']],
  ],
])('Changes stay at their row of the same dish if a colleague has %s', (_what, edited, latest, merged) => {
  // All rows are of dish 7, so the dish itself can't tell the merge which row is which.
  const toRows = (rows: Row[]) =>
    ofDish(...rows.map(([quantity, choice, memo = '']) => ({...withChoices(quantity, choice), memo})));
  expect(mergeCarts(toRows([egg1, ham2, allergy1]), toRows(edited), toRows(latest))).toEqual(toRows(merged));
});

const ham1: Row = [1, 'ham'];

// With equal rows, their order and their neighbours have to tell which one a change belongs to. If
// one of two is left, it takes the quantity 3 set here. With ham between them, a latest cart of
// ham and egg shows that the first egg is gone, so the 3 goes with it.
test.each<[what: string, opened: Row[], edited: Row[], latest: Row[], merged: Row[]]>([
  ['removed the second one', [egg1, egg1], [[3, 'egg'], egg1], [egg1], [[3, 'egg']]],
  [
    'changed the quantity of the second one',
    [egg1, egg1],
    [[4, 'egg'], egg1],
    [egg1, [5, 'egg']],
    [
      [4, 'egg'],
      [5, 'egg'],
    ],
  ],
  ['made another row equal', [egg1, ham1], [[3, 'egg'], ham1], [ham1, ham1], [[3, 'ham'], ham1]],
  ['removed the first one', [egg1, ham1, egg1], [[3, 'egg'], ham1, egg1], [ham1, egg1], [ham1, egg1]],
  [
    'changed the choice of one, and the quantity of the other',
    [egg1, egg1],
    [[3, 'egg'], egg1],
    [
      [1, 'tofu'],
      [5, 'egg'],
    ],
    [
      [3, 'tofu'],
      [5, 'egg'],
    ],
  ],
])('Changes stay at their row of two equal ones if a colleague has %s', (_what, ...versions) => {
  const [opened, edited, latest, merged] = versions.map(rows =>
    ofDish(...rows.map(([quantity, choice]) => withChoices(quantity, choice))),
  ) as [Cart, Cart, Cart, Cart];
  expect(mergeCarts(opened, edited, latest)).toEqual(merged);
});

// The new option has no values, so it must not look like a changed choice. The quantity 4 set here
// for ham, the second row when opened, has to reach ham in the first row, and the new option
// stays.
test('Changes stay at their row if the edit of a colleague has added an option without a choice', () => {
  const withSoup = (quantity: number, choice: string) => {
    const row = withChoices(quantity, choice);
    return {...row, options: [...row.options, {name: 'soup', displayName: 'Soup', values: []}]};
  };
  const opened = ofDish(withChoices(1, 'egg'), withChoices(2, 'ham'), withChoices(1, 'tofu'));
  const edited = changeQuantity(opened, 'structuredOrderItems', 1, 4);
  const latest = ofDish(withSoup(2, 'ham'), withSoup(1, 'tofu'));
  expect(mergeCarts(opened, edited, latest)).toEqual(ofDish(withSoup(4, 'ham'), withSoup(1, 'tofu')));
});

/**
 * Both items are called "Extra", so only the price and the place tell them apart.
 */
const extra = (price: number) => ({name: 'Extra', price});
const promotionItem = (quantity: number, memo: string) => ({name: 'Tea', promotionId: 1, quantity, memo});

// The price 15 was set here for the first item, which the colleague removed; it must not land on
// the remaining item at 20. For the promotion item, the text after the ✎ is unchanged, so "iced"
// still counts as the former "hot" row and takes the quantity 3.
test.each<[what: string, list: keyof Cart, opened: object[], edited: object[], latest: object[], merged: object[]]>([
  [
    'removed an item of the same name',
    'additionalItems',
    [extra(10), extra(20)],
    [extra(15), extra(20)],
    [extra(20)],
    [extra(20)],
  ],
  [
    'changed the choice in front of the memo',
    'promotionItems',
    [promotionItem(1, 'hot ✎no sugar')],
    [promotionItem(3, 'hot ✎no sugar')],
    [promotionItem(1, 'iced ✎no sugar')],
    [promotionItem(3, 'iced ✎no sugar')],
  ],
])('Changes stay at their item if a colleague has %s, in %s', (_what, list, ...versions) => {
  const [opened, edited, latest, merged] = versions.map(items => ({...empty, [list]: items}) as Cart);
  expect(mergeCarts(opened as Cart, edited as Cart, latest as Cart)).toEqual(merged);
});

test.each([
  [true, '', [2]],
  [false, undefined, [1, 1]],
])(
  'With the flag %s, a dish with the memo %j and a renamed choice is in rows with the quantities %j',
  (isOn, memo, quantities) => {
    if (isOn) flagsOn.add('option-menus-check-is-able-to-merge');
    else flagsOn.clear();
    const renamed = withChoices(1, 'egg');
    // Only the displayed name changes; the `gid` and the price stay. With the flag that is still
    // the same choice, without it the rows stay apart. `withChoices` builds new objects on each
    // call, so the dish added next keeps its old name.
    for (const {values} of renamed.options) for (const value of values) value.displayName = 'Fried egg';
    const cart = addStructuredItem(ofDish({...renamed, memo}), withChoices(1, 'egg'));
    expect(cart.structuredOrderItems.map(({quantity}) => quantity)).toEqual(quantities);
  },
);

// Covers a row whose memo is null instead of left out; it must not count as a memo that keeps the
// dishes apart.
test('A dish is added to the row of the same dish if the memo there is null', () => {
  const ordered = {...withChoices(1, 'egg'), memo: null};
  const cart = addStructuredItem(ofDish(ordered), withChoices(1, 'egg'));
  expect(cart.structuredOrderItems.map(({quantity}) => quantity)).toEqual([2]);
});

test.each([
  ['12.5', 12],
  ['', ''],
  ['.', 3],
])('The typed price "%s" becomes %j', (text, price) => {
  // The empty cart has no row 0, so typing "3" creates it. Then "12.5" loses its fraction and
  // becomes 12, while a lone "." is no number and leaves the 3 in place.
  const cart = changeAdditionalItem(changeAdditionalItem(empty, 0, 'price', '3'), 0, 'price', text);
  expect(cart.additionalItems).toMatchObject([{name: '', price}]);
});
