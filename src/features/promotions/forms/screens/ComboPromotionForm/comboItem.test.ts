/*
 * Checks the texts and prices that `toComboItem` builds from a main item, partner items and a
 * partner's settings. The expected texts are exact down to each blank, because combos are
 * recognized by them. Flags are switched on inside the tests that need them.
 */
import {changeLanguage} from '@/i18n/i18n';
import type {MenuItem} from '@/shared/menu/menuRecords';
import type {ComboPart} from '@/shared/promotions/state/comboPromotionPage';
import type {PartnerComboConfig} from '@/shared/promotions/state/partnerPromotion';
import {flagsOn} from '@/testing/session';
import {toComboItem} from './comboItem';

const partner = {
  keywordMenuItem: {th: 'คอมโบ', en: 'COMBO'},
  additionalMenuDescription: {th: 'หมด', en: 'The end'},
} as PartnerComboConfig;

/**
 * An omitted price becomes `{exact: undefined}`, which counts as missing.
 */
const part = (name: string, price?: number, pickup?: number): ComboPart => ({
  name: {primary: name},
  price: {exact: price},
  selfPickupPrice: {exact: pickup},
  selfPickupAvailable: true,
});
const burger = {...part('Burger', 40, 50), id: '1', menuGroupIds: ['7']} as MenuItem;

beforeEach(async () => {
  // The set of flags is shared by the tests, so a flag left on would change the next result.
  flagsOn.clear();
  await changeLanguage('en');
});

// Names that are whole numbers come first, in ascending order, because JavaScript orders object
// keys that way: Cola, 7, 12, 7 becomes 7 twice, then 12, then Cola. The others keep their order
// of first appearance. A count of 1 is left out of the name but its blank stays, hence the blank
// before a single Cola.
test.each([
  [['Cola', 'Cola', 'Fries'], '2 Cola + Fries ', '2x Cola\n1x Fries\n'],
  [['Fries', 'Cola', 'Cola'], ' Fries +2 Cola ', '1x Fries\n2x Cola\n'],
  [['Cola'], ' Cola ', '1x Cola\n'],
  [['Cola', '7', '12', '7'], '2 7 + 12 + Cola ', '2x 7\n1x 12\n1x Cola\n'],
])('a combo with %s has "%s" in its name', (names, named, lines) => {
  const combo = toComboItem(
    burger,
    names.map(name => part(name, 10)),
    partner,
  );
  // With the flag off, the Thai name has the English keyword too. `primary` has one more blank at
  // its end than the other two names.
  const name = `COMBO Burger + ${named}`;
  expect(combo.name).toEqual({primary: `${name} `, thai: name, english: name});
  const description = `1x Burger \n${lines} The end`;
  // The English text differs from the Thai one by a single blank after the first line break.
  const english = `1x Burger \n ${lines} The end`;
  expect(combo.description).toEqual({primary: description, thai: description, english});
  expect([combo.id, combo.menuGroupIds]).toEqual(['1', ['7']]);
});

test('with the flag for correct prefixes, Thai names have the Thai keyword, and English texts are empty', () => {
  flagsOn.add('coke-combo-correct-prefix');
  const {name, description} = toComboItem(burger, [part('Cola', 10)], partner);
  expect(name).toEqual({primary: 'คอมโบ Burger +  Cola  ', thai: 'คอมโบ Burger +  Cola ', english: ''});
  expect([description?.thai, description?.english]).toEqual(['1x Burger \n1x Cola\n The end', '']);
});

// In the first row, delivery is 40 + 15 + 20 = 75, and pickup is 50 + 15 + 5 = 70, as the item
// without a pickup price counts with its delivery price. Decimals must give exactly 0.3, where a
// plain sum of 0.1 and 0.2 gives slightly more. A price of 0 stays 0, though the pickup price
// still grows from 30 to 45.
test.each([
  ['prices for each item', burger, [part('a', 15), part('b', 20, 5)], 75, 70],
  ['a partner item without a price', burger, [part('a', 15), part('b')], 55, 65],
  ['decimals in the prices', part('x', 0.1), [part('a', 0.2)], 0.3, undefined],
  ['a free dish', part('x', 0, 30), [part('a', 15)], 0, 45],
])('the prices of a combo are right for %s', (_, menu, parts, price, pickup) => {
  // Comes before the flag is switched on: without it, the main item's pickup price is passed on
  // unchanged.
  expect(toComboItem(menu as MenuItem, parts, partner).selfPickupPrice).toBe(menu.selfPickupPrice);
  flagsOn.add('combo-promotion-multichannel-price');
  const combo = toComboItem(menu as MenuItem, parts, partner);
  expect([combo.price?.exact, combo.selfPickupPrice?.exact]).toEqual([price, pickup]);
});
