import parsePhoneNumber from 'libphonenumber-js';

// This file loads a large library. Import `isPhoneNumberValid` from `phone.ts`, which loads it only when needed.

export const isPhoneNumberValid = (text: string) => parsePhoneNumber(text, 'TH')?.isValid() ?? false;

/** Replaces the country code by a 0, as people dial inside the country: "0812345678" for "+66812345678". */
export function formatPhoneCountryCode(phoneNumber: string): string {
  const code = phoneNumber.includes('+') && parsePhoneNumber(phoneNumber)?.countryCallingCode;
  return code ? phoneNumber.replace(`+${code}`, '0') : phoneNumber;
}
