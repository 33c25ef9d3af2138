import parsePhoneNumber from 'libphonenumber-js';

/** Numbers without a country code are Thai. */
export const isPhoneNumberValid = (text: string) => parsePhoneNumber(text, 'TH')?.isValid() ?? false;

/** Puts the characters of the text in place of the template's "#". */
export function replacePhoneFormat(template: string, text: string): string {
  let next = 0;
  return template.replace(/#/g, mark => text[next++] ?? mark);
}

export function formatPhoneNumberDisplay(phoneNumber?: string | number | null): string {
  const text = String(phoneNumber ?? '');
  if (text.length === 10) return replacePhoneFormat('###-###-####', text);
  if (text.length === 9) return replacePhoneFormat('##-###-####', text);
  return text;
}

/** Writes an international number the way it is dialled inside its country. */
export function formatPhoneCountryCode(phoneNumber: string): string {
  const code = phoneNumber.includes('+') && parsePhoneNumber(phoneNumber)?.countryCallingCode;
  return code ? phoneNumber.replace(`+${code}`, '0') : phoneNumber;
}
