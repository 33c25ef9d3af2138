import {DiscountType} from '../kinds';
import {priceAfter} from './discount';

const {Amount, Percentage, Replace} = DiscountType;

it.each([
  [100, Amount, '20', 80],
  [20, Amount, '30', -10],
  [99, Percentage, '15', 84.15],
  [100, Replace, '59', 59],
  [100, Amount, '.', 100],
  [100, undefined, '', 100],
])('%d with the rule %s of %s costs %d', (price, rule, amount, after) => {
  expect(priceAfter(price, {rule, amount})).toBe(after);
});
