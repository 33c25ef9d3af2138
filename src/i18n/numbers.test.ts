import {formatNumber} from './numbers';

it.each<[number | string | null, string, string, string]>([
  [1234.5, '1,235', '1,234.50', '1234.50'],
  [1_234_567, '1,234,567', '1,234,567.00', '1234567'],
  [1.005, '1', '1.01', '1.01'],
  [-1234.5, '-1,235', '-1,234.50', '-1234.50'],
  [-0.001, '0', '0.00', '0'],
  ['12.', '12', '12.00', '12'],
  ['many', '0', '0.00', '0'],
  [null, '0', '0.00', '0'],
])('writes %s as %s, %s and %s', (amount, whole, money, rate) => {
  expect([formatNumber(amount, '0,0'), formatNumber(amount, '0,0.00'), formatNumber(amount, '0[.]00')]).toEqual([
    whole,
    money,
    rate,
  ]);
});
