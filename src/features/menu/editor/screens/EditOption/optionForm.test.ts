/*
 * Checks the conversion between an option from the server, the texts in the form and the input
 * that saves it. Most cases spread a few changes over one shared form, taken from the initial
 * state of the store, and look at what `toOptionInput` would send. The price cases go the whole
 * way round, from server to form and back. The last table covers `signPrices` of the choice form.
 */
import {store} from '@/app/store';
import type {MenuOption} from '@/shared/menu/menuRecords';
import {type EditPropertyValue, ValueCondition} from '../../state/editOptionPage';
import {signPrices} from '../EditProperty/choiceForm';
import {toOptionForm, toOptionInput} from './optionForm';

/**
 * The English name equals its translation, so it is sent empty. The two kinds of missing price
 * differ as well: "" is sent as undefined, but "0" as 0.
 */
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
/**
 * The space and the zero-width space around the name must be gone from the input, which expects
 * "Size".
 */
const form = {...store.getState().ui.editOptionPage, primaryName: {value: ' Size\u200B'}, values: [choice]};

// All rows enter 2 and 3. With only "required" ticked, the maximum drops to 1 and pulls the
// minimum down to 1, which gives a radio option. With neither ticked, the limits are 0 and 1.
test.each([
  [false, false, 0, 1, 'CHECKBOX'],
  [true, false, 1, 1, 'RADIO'],
  [false, true, 0, 3, 'CHECKBOX'],
  [true, true, 2, 3, 'CHECKBOX'],
])('required %s, several %s: customers take %s to %s choices of a %s option', (isNeeded, isSeveral, min, max, type) => {
  const boxes = {needToChoose: {value: isNeeded}, mostToChoose: {value: isSeveral}};
  const input = toOptionInput(
    {...form, ...boxes, min: {value: '2'}, max: {value: '3'}},
    {restaurantId: 7, isTranslated: true},
  );
  expect(input).toMatchObject({min, max, type, name: {primary: 'Size', english: ''}});
  const [sent] = input.propertyValues;
  expect(sent).toMatchObject({name: {english: ''}, price: 0, selfPickupPrice: undefined, offlinePrice: 0});
});

/** The prices for delivery, self-pickup and dine-in. */
test.each([
  ['null', [5, null, 0], ['5', '', '0'], [6, undefined, 0]],
  ['0', [5, 0, 0], ['5', '', ''], [6, undefined, undefined]],
])(
  'a server that sends %s for a missing price gets the same back, until staff change a price',
  (_, stored, shown, changed) => {
    const [additionalPrice = 0, selfPickupPrice, offlinePrice] = stored;
    const value = {
      id: '1',
      name: {primary: 'Box'},
      additionalPrice,
      selfPickupPrice,
      offlinePrice,
      status: 'AVAILABLE',
    };
    // The cast allows an option with just the fields that the conversions need.
    const option = {id: '3', name: {primary: 'Size'}, min: 0, max: 1, values: [value]} as unknown as MenuOption;
    const page = {...form, ...toOptionForm(option, true)};
    const send = (values: EditPropertyValue[]) => {
      // The option must be in the context, because stored prices are found there by the id of the
      // choice.
      const [sent] = toOptionInput({...page, values}, {option, restaurantId: 7, isTranslated: true}).propertyValues;
      return [sent?.price, sent?.selfPickupPrice, sent?.offlinePrice];
    };
    const [filled] = page.values;
    if (!filled) throw new Error('The choice is missing');
    expect([filled.additionalPrice, filled.selfPickupPrice, filled.offlinePrice].map(price => price.value)).toEqual(
      shown,
    );
    // Null and undefined both leave as undefined, while a stored 0 stays 0.
    expect(send([filled])).toEqual(stored.map(price => price ?? undefined));
    // One changed price makes all three come from the form. In the second row the zeros were shown
    // as empty texts, so they now leave as undefined.
    expect(send([{...filled, additionalPrice: {value: '6'}}])).toEqual(changed);
  },
);

test.each([
  ['an entered name is sent', 'Size', 'Portion', 'Portion'],
  ['a translated name is left empty', 'Size', 'Size', ''],
  ['a name that was entered for an earlier name is left empty', 'Cup', 'Portion', ''],
])('English name: %s', (_, previousPrimaryName, english, sent) => {
  // The translation is "Size" in each row. "Portion" differs from it and is sent, unless the name
  // before was "Cup".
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
])('signPrices returns the prices for condition %s', (condition, expected) => {
  // The entered signs don't matter: -20 and 5 become 20 and 5, or -20 and -5. `Object.values`
  // relies on the order of the keys.
  const prices = {additionalPrice: {value: '-20'}, selfPickupPrice: {value: ''}, offlinePrice: {value: '5'}};
  expect(Object.values(signPrices(prices, condition)).map(({value}) => value)).toEqual(expected);
});
