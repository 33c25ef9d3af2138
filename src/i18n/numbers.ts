import {i18n} from './i18n';

type Pattern = '0,0' | '0,0.00' | '0[.]00';

/** Rounds what is written, not what is stored: 1.005 becomes 1.01, though the machine holds a little less. */
const roundHalfUp = (amount: number, decimals: number) =>
  Number(`${Math.round(Number(`${amount.toFixed(8)}e${decimals}`))}e-${decimals}`);

/**
 * A number in every language alike: "0,0" is whole, with a comma between thousands; "0,0.00" has two decimals more;
 * "0[.]00" has no commas, and its decimals only when they aren't both 0. What is no number counts as 0.
 */
export function formatNumber(amount: number | string | null | undefined, pattern: Pattern): string {
  const number = Number(amount) || 0;
  const rounded = roundHalfUp(Math.abs(number), pattern === '0,0' ? 0 : 2);
  const hasDecimals = pattern === '0,0.00' || (pattern === '0[.]00' && !Number.isInteger(rounded));
  const digits = rounded.toFixed(hasDecimals ? 2 : 0);
  const sign = number < 0 && rounded > 0 ? '-' : '';
  return sign + (pattern === '0[.]00' ? digits : digits.replace(/\B(?=(\d{3})+(?!\d))/g, ','));
}

/** An amount of money without its currency: "1,250.50". None counts as 0. */
export const formatAmount = (amount: number | null | undefined) => formatNumber(amount, '0,0.00');

type Decimals = {
  /** How many decimals. Without it whole amounts have none, and others two. */
  fraction?: number;
  /** Whole amounts have none, whatever `fraction` says. */
  hideAllZeroDecimal?: boolean;
};

/** A number the Thai way, whatever the language: 1234.5 is "1,234.50". */
export function insertComma(value: number, {fraction, hideAllZeroDecimal}: Decimals = {}): string {
  const isShort = value % 1 === 0 && (hideAllZeroDecimal || !fraction);
  const decimals = isShort ? 0 : (fraction ?? 2);
  return value.toLocaleString('th-TH', {minimumFractionDigits: decimals, maximumFractionDigits: decimals});
}

/** An amount of money: "฿1,500", "-฿12.50". */
export const appendBaht = (value: number, decimals?: Decimals) =>
  `${value < 0 ? '-' : ''}฿${insertComma(Math.abs(value), decimals)}`;

/** An amount of money with its satang: "฿1,500.00". None counts as 0. */
export const formatBaht = (amount: number | null | undefined) => i18n.numberToCurrency(amount ?? 0, {format: '%u%n'});
