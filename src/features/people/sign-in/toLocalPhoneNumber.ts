import parsePhoneNumber from 'libphonenumber-js';

/** Writes an international number the way it is dialled inside its country; "-" for what is none. */
export function toLocalPhoneNumber(number: string): string {
  const code = parsePhoneNumber(number)?.countryCallingCode;
  return code ? number.replace(`+${code}`, '0') : '-';
}
