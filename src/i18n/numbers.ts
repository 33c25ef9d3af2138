import {i18n} from './i18n';

type Pattern = '0,0' | '0,0.00' | '0[.]00';

/** Rounds 1.005 to 1.01. `toFixed` alone returns 1.00, since the stored number is a little smaller than 1.005. */
function roundHalfUp(amount: number, decimals: number): number {
  // "e" moves the decimal point in the text: "1.00500000e2" is 100.5.
  const shifted = Math.round(Number(`${amount.toFixed(8)}e${decimals}`));
  return Number(`${shifted}e-${decimals}`);
}

/**
 * Returns a number as text, the same in all languages. Examples for 1234.5 and 1000:
 * - "0,0": "1,235" and "1,000"
 * - "0,0.00": "1,234.50" and "1,000.00"
 * - "0[.]00": "1234.50" and "1000"
 */
export function formatNumber(amount: number | string | null | undefined, pattern: Pattern): string {
  const number = Number(amount) || 0;
  const rounded = roundHalfUp(Math.abs(number), pattern === '0,0' ? 0 : 2);
  const hasDecimals = pattern === '0,0.00' || (pattern === '0[.]00' && !Number.isInteger(rounded));
  const digits = rounded.toFixed(hasDecimals ? 2 : 0);
  const sign = number < 0 && rounded > 0 ? '-' : '';
  return sign + (pattern === '0[.]00' ? digits : digits.replace(/\B(?=(\d{3})+(?!\d))/g, ','));
}

/** Returns an amount of money without the currency: "1,250.50". */
export const formatAmount = (amount: number | null | undefined) => formatNumber(amount, '0,0.00');

type Decimals = {
  /** Number of decimals. By default 2, and 0 for whole numbers. */
  fraction?: number;
  /** Whole numbers have no decimals, even if `fraction` is set. */
  hideAllZeroDecimal?: boolean;
};

/** Returns a number with "," between thousands, and by default with decimals only if needed: "1,234.50", "1,234". */
export function insertComma(value: number, {fraction, hideAllZeroDecimal}: Decimals = {}): string {
  const isShort = value % 1 === 0 && (hideAllZeroDecimal || !fraction);
  const decimals = isShort ? 0 : (fraction ?? 2);
  return value.toLocaleString('th-TH', {minimumFractionDigits: decimals, maximumFractionDigits: decimals});
}

/** Returns an amount of money with "฿" in front, and by default with decimals only if needed: "฿1,500", "-฿12.50". */
export const appendBaht = (value: number, decimals?: Decimals) =>
  `${value < 0 ? '-' : ''}฿${insertComma(Math.abs(value), decimals)}`;

/** Returns an amount of money with "฿" in front, and always with two decimals: "฿1,500.00". */
export const formatBaht = (amount: number | null | undefined) => i18n.numberToCurrency(amount ?? 0, {format: '%u%n'});
