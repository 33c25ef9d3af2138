/*
 * Checks the prices and the description that `getDescriptionAndPrices` works out for a bundle.
 */
import {DiscountType} from '@/shared/promotions/kinds';
import {getDescriptionAndPrices} from './figures';

const {Amount, Percentage, Suggested} = DiscountType;
const rice = {id: '1', name: 'Rice', price: 120, selfPickupPrice: 100};
const tea = {id: '2', name: 'Tea', price: 80};

// Tea has no pickup price, so its normal price counts: 100 + 80 = 180. 15% of 199 is 29.85, of
// which 29 is taken off. A suggested discount of 5.9 takes off 5.
test.each([
  [[rice, tea], 10, Amount, {originalPrice: 200, selfPickupPrice: 180, summary: 190}],
  [[{...rice, price: 199}], 15, Percentage, {originalPrice: 199, selfPickupPrice: 100, summary: 170}],
  [
    [
      {...tea, price: 20.1},
      {...tea, price: 20.2},
    ],
    5.9,
    Suggested,
    {originalPrice: 40.3, summary: 35.3},
  ],
])('a bundle of %j with the discount %s (%s)', (items, discount, type, expected) => {
  expect(getDescriptionAndPrices(items, discount, type)).toMatchObject(expected);
});

test('the description has a line for each item', () => {
  expect(getDescriptionAndPrices([rice, tea], 0, Amount).description).toBe('1x Rice\n1x Tea');
});
