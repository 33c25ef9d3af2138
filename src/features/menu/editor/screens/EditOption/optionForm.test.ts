import {store} from '@/app/store';
import {type EditPropertyValue, ValueCondition} from '../../state/editOptionPage';
import {signPrices} from '../EditProperty/choice';
import {toOptionInput} from './optionForm';

const choice: EditPropertyValue = {
  primaryName: {value: 'Large'},
  previousPrimaryName: 'Large',
  englishName: {value: 'Large'},
  autoEnglishName: 'Large',
  additionalPrice: {value: ''},
  selfPickupPrice: {value: ''},
  offlinePrice: {value: '0'},
  outOfStock: {value: false},
};
const form = {...store.getState().ui.editOptionPage, primaryName: {value: ' Size\u200B'}, values: [choice]};

test.each([
  ['0', '1', 'CHECKBOX'],
  ['1', '1', 'RADIO'],
  ['1', '2', 'CHECKBOX'],
])('from %s to %s choices make a %s', (min, max, type) => {
  const input = toOptionInput({...form, min: {value: min}, max: {value: max}}, {restaurantId: 7, isTranslated: true});
  expect(input).toMatchObject({type, name: {primary: 'Size', english: ''}});
  const [sent] = input.propertyValues;
  expect(sent).toMatchObject({name: {english: ''}, price: 0, selfPickupPrice: undefined, offlinePrice: 0});
});

test.each([
  ['own', 'Size', 'Portion', 'Portion'],
  ['automatic', 'Size', 'Size', ''],
  ['of an earlier name', 'Cup', 'Portion', ''],
])('an English name: %s', (_, previousPrimaryName, english, sent) => {
  const names = {
    primaryName: {value: 'Size'},
    previousPrimaryName,
    englishName: {value: english},
    autoEnglishName: 'Size',
  };
  expect(toOptionInput({...form, ...names}, {restaurantId: 7, isTranslated: true}).name.english).toBe(sent);
});

test.each([
  [ValueCondition.Default, ['0', '', '']],
  [ValueCondition.Increase, ['20', '', '5']],
  [ValueCondition.Decrease, ['-20', '', '-5']],
])('the prices under condition %s', (condition, expected) => {
  const prices = {additionalPrice: {value: '-20'}, selfPickupPrice: {value: ''}, offlinePrice: {value: '5'}};
  expect(Object.values(signPrices(prices, condition)).map(({value}) => value)).toEqual(expected);
});
