import {t} from '@/i18n/i18n';
import {isValidName, validateHalfHalf} from '@/shared/menu/names';

/**
 * Returns the error message for a typed name. `stored`: the saved name, which is always valid, since other programs
 * allow other names. An empty name is only an error on saving.
 */
export function nameFault(name: string | null | undefined, stored?: string): string | undefined {
  if (!name || name === stored) return undefined;
  if (validateHalfHalf(name)) return t('menugroup.alertHalfHalfName');
  return isValidName(name, true) ? undefined : t('error.special_character');
}
