import parsePhoneNumber from 'libphonenumber-js';

// Only `phone.ts` loads this.

export const isPhoneNumberValid = (text: string) => parsePhoneNumber(text, 'TH')?.isValid() ?? false;

/** Writes an international number the way it is dialled inside its country. */
export function formatPhoneCountryCode(phoneNumber: string): string {
  const code = phoneNumber.includes('+') && parsePhoneNumber(phoneNumber)?.countryCallingCode;
  return code ? phoneNumber.replace(`+${code}`, '0') : phoneNumber;
}
