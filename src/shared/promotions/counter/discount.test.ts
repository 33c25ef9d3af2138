/*
 * Checks the price arithmetic of counter discounts with two tables: the price after a discount,
 * and whether a discount exceeds an item's price.
 */
import type {LoadedMenuItem} from '@/shared/menu/state/menu';
import {DiscountType, PromotionType} from '../kinds';
import {isDiscountAbovePrice, priceAfter} from './discount';

const {Amount, Percentage, Replace} = DiscountType;

// A lone "." isn't a number and counts as 0, so the price stays 100.
it.each([
  [100, Amount, '20', 80],
  [20, Amount, '30', -10],
  [99, Percentage, '15', 84.15],
  [100, Replace, '59', 59],
  [100, Amount, '.', 100],
  [100, undefined, '', 100],
])('a price of %d with the discount %s of %s becomes %d', (price, rule, amount, after) => {
  expect(priceAfter(price, {rule, amount})).toBe(after);
});

// With a store-front price of 40, 40 - 30 leaves 10, so the discount fits. A price of 0 is
// skipped.
it.each([
  [20, undefined, true],
  [20, 40, false],
  [0, undefined, false],
])('a discount of 30 is above the price %d, or %s at the store front: %s', (price, offlinePrice, expected) => {
  const item = {price: {exact: price}, offlinePrice: offlinePrice && {exact: offlinePrice}} as LoadedMenuItem;
  expect(isDiscountAbovePrice({rule: Amount, amount: '30'}, [item], PromotionType.Offline)).toBe(expected);
});
