/*
 * Pins down the price arithmetic, the upper limit of a discount and the form validation built on
 * that limit. The tables call the functions directly with plain values, so no store, server or
 * screen is involved.
 */
import {DiscountType} from '../kinds';
import {getDiscountedPriceByDiscountType, getIsDiscountMoreThanOrigin} from './priceRules';
import {validateSmpForm} from './validateSmpForm';

const {Amount, Percentage, Suggested, Replace} = DiscountType;

// The rows for 57% and 58% fix the floating-point behaviour: 100 * 0.57 gives slightly less than
// 57, so the rest is just above 43 and is rounded up to 44. `Replace` leaves the price as it is.
test.each([
  [59, 10, Percentage, 54],
  [100, 15, Percentage, 85],
  [100, 57, Percentage, 44],
  [50, 58, Percentage, 22],
  [100, 120, Amount, -20],
  [20.1, 10, Amount, 10.1],
  [99.5, 50, Suggested, 49.5],
  [100, 50, Replace, 100],
])('a price of %s baht with the discount %s (%s) becomes %s', (price, discount, type, expected) => {
  expect(getDiscountedPriceByDiscountType(price, discount, type)).toBe(expected);
});

// The lower of both prices is the limit, and a discount equal to it still passes. A pickup price
// of 0 counts as a real price, while undefined falls back to the online price.
test.each([
  [50, 40, 45, Amount, true],
  [50, undefined, 45, Amount, false],
  [50, undefined, 50, Amount, false],
  [80, 100, 90, Amount, true],
  [50, 0, 1, Amount, true],
  [50, undefined, 100, Percentage, false],
  [50, undefined, 101, Percentage, true],
  [50, undefined, 60, Suggested, false],
])(
  'for a price of %s baht, or %s for self-pickup, the discount %s (%s) is too high: %s',
  (...[online, pickup, discount, type, is]) => {
    const terms = {onlinePrice: online, selfPickupPrice: pickup, discount, discountType: type};
    expect(getIsDiscountMoreThanOrigin(terms)).toBe(is);
  },
);

test.each([
  ['an empty form', {}, ['errDiscount', 'errStartDate', 'errEndDate']],
  ['a discount of 0', {discount: '0'}, ['errDiscount']],
  ['a discount above the price', {discount: '101'}, ['errNumber']],
  ['an end before the start', {endDate: new Date(2030, 0, 1)}, ['errValidDate']],
  ['an old end date in a form without an end', {endDate: new Date(2030, 0, 1), noExpired: true}, []],
  ['a discount of the whole price', {discount: '100', noExpired: true}, []],
])('validateSmpForm checks %s', (form, change, expected) => {
  const complete = {discount: '10', discountType: Amount, originalPrice: 100, startDate: new Date(2030, 0, 2)};
  // The empty form needs its own branch, since merging `{}` into the complete form would make it
  // valid. `errors` needs a default because a valid form returns none.
  const {hasErrors, errors = {}} = validateSmpForm(
    form === 'an empty form' ? {} : {...complete, endDate: new Date(2030, 0, 3), ...change},
  );
  // Keeps the names of the flags that are set, in the order in which the validators list them. The
  // expected arrays must follow that order.
  const flags = Object.entries(errors).flatMap(([flag, isSet]) => (isSet ? flag : []));
  expect([hasErrors, flags]).toEqual([expected.length > 0, expected]);
});
