import {checkPriceBaht, checkPriceNonDecimalBaht} from '@/base/validators';

/** A decimal comma, as on some keyboards. With three digits behind it, a comma separates thousands. */
const decimalComma = /^\d*,\d{0,2}$/;

export const wholePart = (text: string) => text.replace(/[.,].*/, '');

/**
 * Reads what a user has typed or pasted into a field for amounts. Returns the amount, and the text that the field shows
 * from now on. Returns undefined if the input is no amount.
 * - "฿1,250.50" is the amount "1250.50".
 * - "1,50" is the amount "1.50". The field keeps the comma, since this may be the beginning of "1,500".
 */
export function readAmount(input: string, {isWhole, highest}: {isWhole: boolean; highest: number}) {
  const written = input.replace(/[฿\s]/g, '');
  // In a whole price a comma separates thousands. In a whole percentage it can only be a decimal point.
  const mayBeDecimalComma = !isWhole || highest < 1000;
  const hasDecimalComma = mayBeDecimalComma && decimalComma.test(written);
  const amount = written.replace(/,/g, hasDecimalComma ? '.' : '');
  const isAmount = checkPriceBaht(amount) && (!isWhole || checkPriceNonDecimalBaht(wholePart(amount)));
  return isAmount ? {amount, text: hasDecimalComma ? written : amount} : undefined;
}
