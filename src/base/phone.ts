import {execPromise} from './execPromise';

/**
 * Numbers without a country code are Thai. What judges them is as large as many screens, and only loads for it. Where it
 * can't, the number passes, and the request that follows says what is wrong.
 */
export async function isPhoneNumberValid(text: string): Promise<boolean> {
  const [library] = await execPromise(import('./phoneNumber'));
  return library?.isPhoneNumberValid(text) ?? true;
}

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
