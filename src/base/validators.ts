const email = /^([\w'+-]+\.)*[\w'+-]*[\w+-]@([a-z\d][a-z\d-]*\.)+[a-z]{2,}$/i;

export function isEmailValid(text: string): boolean {
  const [name = '', domain = ''] = text.split('@');
  return name.length <= 64 && domain.split('.').every(label => label.length <= 63) && email.test(text);
}

/** Whole amounts above 0, written in digits only. */
export function moreThanZero(value?: string | number | null): boolean {
  return /^[0-9]+$/.test(String(value ?? '')) && Number(value) > 0;
}

/** A price while it is being typed: nothing and a lone "." pass, and without a point up to nine digits. */
export function checkPriceBaht(text?: string | null, {negative = false}: {negative?: boolean} = {}): boolean {
  return text != null && (negative ? /^-?\d{0,7}\.?\d{0,2}$/ : /^\d{0,7}\.?\d{0,2}$/).test(text);
}

export function checkPriceNonDecimalBaht(text?: string | null): boolean {
  return text != null && /^\d{0,7}$/.test(text);
}

export const trimNonDecimalNumber = (text: string) => text.replace(/[^0-9]/g, '');

/** Unused. */
export const isFloat = (value: unknown) =>
  typeof value === 'number' && !Number.isNaN(value) && !Number.isInteger(value);
