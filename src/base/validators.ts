const email = /^([\w'+-]+\.)*[\w'+-]*[\w+-]@([a-z\d][a-z\d-]*\.)+[a-z]{2,}$/i;

export function isEmailValid(text: string): boolean {
  const [name = '', domain = ''] = text.split('@');
  return name.length <= 64 && domain.split('.').every(label => label.length <= 63) && email.test(text);
}

/** True for a whole number above 0, written in digits only. */
export function moreThanZero(value?: string | number | null): boolean {
  return /^[0-9]+$/.test(String(value ?? '')) && Number(value) > 0;
}

/**
 * True for a price that is still being typed, so "" and "." are valid. Allows two decimals, and seven digits before the
 * point (nine without a point).
 */
export function checkPriceBaht(text?: string | null, {negative = false}: {negative?: boolean} = {}): boolean {
  return text != null && (negative ? /^-?\d{0,7}\.?\d{0,2}$/ : /^\d{0,7}\.?\d{0,2}$/).test(text);
}

/** Like `checkPriceBaht`, for whole amounts of up to seven digits. */
export function checkPriceNonDecimalBaht(text?: string | null): boolean {
  return text != null && /^\d{0,7}$/.test(text);
}

/** Removes everything but digits. */
export const trimNonDecimalNumber = (text: string) => text.replace(/[^0-9]/g, '');

/** Unused. */
export const isFloat = (value: unknown) =>
  typeof value === 'number' && !Number.isNaN(value) && !Number.isInteger(value);
