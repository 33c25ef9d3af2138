/*
 * Checks the rounding, signs and separators of number texts, mainly at values where a plain
 * `toFixed` or a sign would go wrong.
 */
import {appendBaht, formatNumber, insertComma} from './numbers';

// 1.005 becomes 100.5, then 101, then "1.01". -0.001 rounds to 0 and loses its sign. Text that is
// no number counts as 0.
it.each<[number | string | null, string, string, string]>([
  [1234.5, '1,235', '1,234.50', '1234.50'],
  [1_234_567, '1,234,567', '1,234,567.00', '1234567'],
  [1.005, '1', '1.01', '1.01'],
  [-1234.5, '-1,235', '-1,234.50', '-1234.50'],
  [-0.001, '0', '0.00', '0'],
  ['12.', '12', '12.00', '12'],
  ['many', '0', '0.00', '0'],
  [null, '0', '0.00', '0'],
])('formatNumber writes %s as %s, %s and %s', (amount, whole, money, rate) => {
  expect([formatNumber(amount, '0,0'), formatNumber(amount, '0,0.00'), formatNumber(amount, '0[.]00')]).toEqual([
    whole,
    money,
    rate,
  ]);
});

// `appendBaht` takes the sign from the value before rounding, so -0.001 keeps its "-", unlike in
// `formatNumber`.
it.each<[ReturnType<typeof insertComma>, string]>([
  [insertComma(1_234_567), '1,234,567'],
  [insertComma(7.1), '7.10'],
  [insertComma(1000, {fraction: 2}), '1,000.00'],
  [insertComma(1000, {fraction: 2, hideAllZeroDecimal: true}), '1,000'],
  [insertComma(1000.5, {fraction: 2, hideAllZeroDecimal: true}), '1,000.50'],
  [insertComma(99.5, {fraction: 0}), '100'],
  [insertComma(-12.345, {fraction: 1}), '-12.3'],
  [appendBaht(0), '฿0'],
  [appendBaht(-12.5), '-฿12.50'],
  [appendBaht(-0.001, {fraction: 2}), '-฿0.00'],
])('insertComma or appendBaht returns %s', (text, expected) => expect(text).toBe(expected));
