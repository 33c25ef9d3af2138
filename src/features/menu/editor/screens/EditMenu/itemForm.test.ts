import {toDiscountType} from './itemForm';

test.each([
  ['PERCENTAGE', 'PERCENTAGE'],
  [1, 'PERCENTAGE'],
  ['AMOUNT', 'AMOUNT'],
  [0, 'AMOUNT'],
])('a discount that the server calls %s stays what it is', (discountType, kind) => {
  expect(toDiscountType({discountType})).toBe(kind);
});
