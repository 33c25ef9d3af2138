/*
 * Builds forms from the store's `editMenuPage`, runs `findFaults` on them and compares validity
 * and the keys of `marks`. The first table passes no opened form, so no earlier value excuses a
 * fault. The second passes one, so unchanged names and prices may stay wrong.
 */
import {store} from '@/app/store';
import type {MenuItem} from '@/shared/menu/menuRecords';
import {toItemInput} from '../../itemInput';
import type {ItemForm} from '../../state/editMenuPage';
import {findFaults} from './itemFaults';

const shop = {isMart: false, lacksPickup: false, posEnabled: true, highestPrice: 1000};

// A store front price of 0 is a fault in itself, but an empty one passes if another price is above
// 0, here 50. Combos and bundles skip that check, so `onlinePrice` is marked instead.
test.each<[string, Partial<ItemForm>, string[]]>([
  ['the store front price of an item is 0', {}, ['storeFrontChannelPrice']],
  ['an item has no price at all', {offlinePrice: {value: ''}}, ['storeFrontChannelPrice']],
  [
    'an item without a store front price has a delivery price',
    {offlinePrice: {value: ''}, onlinePrice: {value: '50'}},
    [],
  ],
  ['a combo has no price', {isComboMenu: true}, ['onlinePrice']],
  ['a bundle has no price', {isBundleMenu: true}, ['onlinePrice']],
])('findFaults in a shop with a point of sale: %s', (_title, change, marked) => {
  // The name and group are filled so that only prices can fail. Without `storeFrontChannelPrice`,
  // the store front check would mark nothing.
  const page = {
    ...store.getState().ui.editMenuPage,
    primaryName: {value: 'ชาเย็น'},
    menuGroupIds: {value: ['1']},
    offlinePrice: {value: '0'},
    storeFrontChannelPrice: {currentPrice: '0', active: true},
    ...change,
  };
  const {isValid, marks} = findFaults(toItemInput(101, 1001, page), page, shop);
  expect(Object.keys(marks)).toEqual(marked);
  expect(isValid).toBe(marked.length === 0);
});

/**
 * Under `lacksPickup` this item can't be ordered, yet it passes while its three switches stay as
 * opened.
 */
const pickupOnly = {deliveryAvailable: false, selfPickupAvailable: true, offlineAvailable: false};

/** Other programs allow names and prices that this app refuses. `lacksPickup`: the shop has ended self-pickup. */
test.each<[string, Partial<ItemForm>, Partial<ItemForm>, string[] | undefined]>([
  [
    'staff may change the description of an item with a wrong name',
    {},
    {primaryDescription: {value: 'ใหม่'}},
    undefined,
  ],
  ['staff may not change the name to another wrong one', {}, {primaryName: {value: 'ชา ร้อน/เย็น'}}, []],
  [
    'staff may end the dine-in sale of an item without a price',
    {offlineAvailable: true},
    {offlineAvailable: false},
    undefined,
  ],
  ['staff may not start the dine-in sale of an item without a price', {}, {offlineAvailable: true}, ['onlinePrice']],
  ['staff may not create an item without a price', {params: undefined}, {}, ['onlinePrice']],
  [
    'staff may change the description of an item that can’t be ordered',
    pickupOnly,
    {primaryDescription: {value: 'ใหม่'}},
    undefined,
  ],
  [
    'staff may not end the last way to order an item',
    {selfPickupAvailable: true},
    {deliveryAvailable: false},
    ['salesChannelErrorMessage'],
  ],
  ['staff may not save an item without a group', {menuGroupIds: {value: []}}, {}, ['menuGroupIds']],
])('validation: %s', (_title, stored, change, marked) => {
  // `params.item` makes the opened prices the baseline. With `params: undefined` the item counts
  // as new, so its price of 0 is marked.
  const opened = {
    ...store.getState().ui.editMenuPage,
    params: {item: {id: '5'} as MenuItem},
    primaryName: {value: 'กาแฟ ร้อน/เย็น'},
    menuGroupIds: {value: ['1']},
    onlinePrice: {value: '0'},
    ...stored,
  };
  const page = {...opened, ...change};
  const {isValid, marks} = findFaults(
    toItemInput(101, 1001, page),
    page,
    {...shop, posEnabled: false, lacksPickup: true},
    opened,
  );
  // `undefined` stands for a valid form. An empty list means invalid without marks, as for a wrong
  // name.
  expect(isValid ? undefined : Object.keys(marks)).toEqual(marked);
});
