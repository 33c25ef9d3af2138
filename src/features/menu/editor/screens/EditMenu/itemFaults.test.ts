import {store} from '@/app/store';
import {toItemInput} from '../../itemInput';
import type {EditMenuPage} from '../../state/editMenuPage';
import {findFaults, findWrongPart} from './itemFaults';

const shop = {isMart: false, posEnabled: true, highestPrice: 1000};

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
