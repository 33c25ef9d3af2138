import {getRemoteConfigValue} from '@/config/remoteConfig';

/**
 * Matches what names may not contain: characters other than letters, Thai and the digits and signs below, and the names
 * of two government programmes.
 */
const defaultForbiddenPattern = /[^\p{L}0-9ก-๙ !@#$%^&()_+\-=[\]{};',.]|คนละครึ่ง|เราชนะ/u;

const zeroWidth = /[\u200B-\u200D\uFEFF]/g;

/** Returns the pattern of the remote configuration. It can be invalid: its own default lacks the backslashes. */
function getForbiddenPattern(): RegExp {
  try {
    return new RegExp(getRemoteConfigValue('regex_name'), 'u');
  } catch {
    return defaultForbiddenPattern;
  }
}

/** True if a menu item, group, option or promotion may have this name. `ignoresZeroWidth`: saving removes those. */
export function isValidName(name: string | null | undefined, ignoresZeroWidth = false): boolean {
  if (!name) return false;
  const checked = ignoresZeroWidth ? name.replace(zeroWidth, '') : name;
  return !getForbiddenPattern().test(checked);
}

/** True if the name contains that of a government programme, which is forbidden. */
export const validateHalfHalf = (name: string): boolean => /คนละครึ่ง|เราชนะ/.test(name);

/** Removes zero-width characters and outer blanks. `isValidName` finds forbidden characters. */
export function sanitizeName(name: string): string;
export function sanitizeName<Name>(name: Name): Name | string;
export function sanitizeName(name: unknown) {
  return typeof name === 'string' ? name.replace(zeroWidth, '').trim() : name;
}
