import {execPromise} from './execPromise';

/**
 * True if the phone number is valid. Without a country code it counts as Thai. Also true if the large library for the
 * check can't be loaded: the server checks the number, too.
 */
export async function isPhoneNumberValid(text: string): Promise<boolean> {
  const [library] = await execPromise(import('./phoneNumber'));
  return library?.isPhoneNumberValid(text) ?? true;
}

/** Replaces each "#" of the template by the next character of the text. */
export function replacePhoneFormat(template: string, text: string): string {
  let next = 0;
  return template.replace(/#/g, mark => text[next++] ?? mark);
}

/** Returns "081-234-5678" for "0812345678", and "02-123-4567" for "021234567". */
export function formatPhoneNumberDisplay(phoneNumber?: string | number | null): string {
  const text = String(phoneNumber ?? '');
  if (text.length === 10) return replacePhoneFormat('###-###-####', text);
  if (text.length === 9) return replacePhoneFormat('##-###-####', text);
  return text;
}
