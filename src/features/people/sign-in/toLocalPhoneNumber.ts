import parsePhoneNumber from 'libphonenumber-js';

/** Returns an international number as dialled within its country, with a leading 0. "-" if it isn't a phone number. */
export function toLocalPhoneNumber(number: string): string {
  const code = parsePhoneNumber(number)?.countryCallingCode;
  return code ? number.replace(`+${code}`, '0') : '-';
}
