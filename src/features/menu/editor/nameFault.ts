import {t} from '@/i18n/i18n';
import {isValidName, validateHalfHalf} from '@/shared/menu/names';

/**
 * Returns the error message for a typed name. An empty name is valid here: only saving requires a name. `stored`: the
 * saved name. It is always valid, since it may come from another program with other rules.
 */
export function nameFault(name: string | null | undefined, stored?: string): string | undefined {
  if (!name || name === stored) return undefined;
  // Names of government programmes are forbidden.
  const hasForbiddenWord = validateHalfHalf(name);
  if (hasForbiddenWord) return t('menugroup.alertHalfHalfName');
  // Saving removes these characters.
  const ignoresZeroWidth = true;
  return isValidName(name, ignoresZeroWidth) ? undefined : t('error.special_character');
}
