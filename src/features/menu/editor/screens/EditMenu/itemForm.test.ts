/*
 * Checks that text and number forms of a discount type map alike.
 */
import {toDiscountType} from './itemForm';

test.each([
  ['PERCENTAGE', 'PERCENTAGE'],
  [1, 'PERCENTAGE'],
  ['AMOUNT', 'AMOUNT'],
  [0, 'AMOUNT'],
])('toDiscountType(%s) is %s', (discountType, kind) => {
  expect(toDiscountType({discountType})).toBe(kind);
});
