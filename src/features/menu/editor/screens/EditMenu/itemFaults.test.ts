import {store} from '@/app/store';
import type {MenuItem} from '@/shared/menu/menuRecords';
import {toItemInput} from '../../itemInput';
import type {EditMenuPage} from '../../state/editMenuPage';
import {findFaults, findWrongPart} from './itemFaults';

const shop = {isMart: false, lacksPickup: false, posEnabled: true, highestPrice: 1000};

test.each<[string, Partial<EditMenuPage>, string[]]>([
  ['an item', {}, ['storeFrontChannelPrice']],
  ['an item left empty', {offlinePrice: {value: ''}}, ['storeFrontChannelPrice']],
  ['an item sold as delivered', {offlinePrice: {value: ''}, onlinePrice: {value: '50'}}, []],
  ['a combo', {isComboMenu: true}, ['onlinePrice']],
  ['a bundle', {isBundleMenu: true}, ['onlinePrice']],
])('with the point of sale, the missing price of %s is marked where it is entered', (_title, change, marked) => {
  const page = {
    ...store.getState().ui.editMenuPage,
    primaryName: {value: 'ชาเย็น'},
    menuGroupIds: {value: ['1']},
    offlinePrice: {value: '0'},
    storeFrontChannelPrice: {currentPrice: '0', active: true},
    ...change,
  };
  const faults = findFaults(toItemInput(101, 1001, page), page, shop);
  expect(Object.keys(faults ?? {})).toEqual(marked);
});

const ways = {deliveryAvailable: false, selfPickupAvailable: true, offlineAvailable: false};

/** Other programs make items that this app refuses, and a shop may end self-pickup. */
test.each<[string, Partial<EditMenuPage>, Partial<EditMenuPage>, string[] | undefined]>([
  ['whose description is changed', {}, {primaryDescription: {value: 'ใหม่'}}, undefined],
  ['whose name is changed', {}, {primaryName: {value: 'ชา ร้อน/เย็น'}}, []],
  ['that is taken off a way of selling', {offlineAvailable: true}, {offlineAvailable: false}, undefined],
  ['that is sold in one way more', {}, {offlineAvailable: true}, ['onlinePrice']],
  ['without a price, and is new', {params: undefined}, {}, ['onlinePrice']],
  ['for self-pickup only', ways, {primaryDescription: {value: 'ใหม่'}}, undefined],
  [
    'that is left for self-pickup only',
    {selfPickupAvailable: true},
    {deliveryAvailable: false},
    ['salesChannelErrorMessage'],
  ],
  ["that customers don't find, as it is in no group", {menuGroupIds: {value: []}}, {}, ['menuGroupIds']],
])('an old item is judged by what was changed: one %s', (_title, stored, change, marked) => {
  const opened = {
    ...store.getState().ui.editMenuPage,
    params: {item: {id: '5'} as MenuItem},
    primaryName: {value: 'กาแฟ ร้อน/เย็น'},
    menuGroupIds: {value: ['1']},
    onlinePrice: {value: '0'},
    ...stored,
  };
  const page = {...opened, ...change};
  const faults = findFaults(
    toItemInput(101, 1001, page),
    page,
    {...shop, posEnabled: false, lacksPickup: true},
    opened,
  );
  expect(faults && Object.keys(faults)).toEqual(marked);
});

test.each<[ReturnType<typeof findWrongPart>, Partial<EditMenuPage>]>([
  [undefined, {}],
  ['names', {photo: {errorMessage: 'missing'}, menuGroupIds: {value: [], errorMessage: 'missing'}}],
  ['names', {thaiName: {value: 'a/b'}}],
  ['names', {englishName: {value: 'a/b'}}],
  ['prices', {menuMultiChannelPrices: [{currentPrice: '', active: true, errorMessage: 'missing'}]}],
  ['discount', {smpPromotionError: {errStartDate: false, errNumber: true}}],
])('after a refusal the form shows its %s', (part, change) => {
  expect(findWrongPart({...store.getState().ui.editMenuPage, ...change})).toBe(part);
});
