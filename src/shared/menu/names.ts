import {getRemoteConfigValue} from '@/config/remoteConfig';

/**
 * What no name may hold that customers read: everything but letters of any script, the digits and signs below, and Thai;
 * and the names of two programmes of the government.
 */
const forbidden = /[^\p{L}0-9ก-๙ !@#$%^&()_+\-=[\]{};',.]|คนละครึ่ง|เราชนะ/u;

const zeroWidth = /[\u200B-\u200D\uFEFF]/g;

/** The platform's own pattern takes the place of the app's. The one that is built into the settings doesn't compile. */
function getForbiddenPattern(): RegExp {
  try {
    return new RegExp(getRemoteConfigValue('regex_name'), 'u');
  } catch {
    return forbidden;
  }
}

/** Whether items, groups, options, promotions … may be called that. */
export function isValidName(name: string | null | undefined, stripsZeroWidth = false): boolean {
  if (!name) return false;
  const checked = stripsZeroWidth ? String(name).replace(zeroWidth, '') : String(name);
  return !getForbiddenPattern().test(checked);
}

/** Whether it names one of the government's two programmes, which customers would take for an offer of theirs. */
export const validateHalfHalf = (name: string): boolean => /คนละครึ่ง|เราชนะ/.test(name);

/** The name as it is sent. What is forbidden in it stays, to be refused. */
export function sanitizeName(name: string): string;
export function sanitizeName<Name>(name: Name): Name | string;
export function sanitizeName(name: unknown) {
  return typeof name === 'string' ? name.replace(zeroWidth, '').trim() : name;
}
