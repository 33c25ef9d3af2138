import {t} from '@/i18n/i18n';
import {isValidName, validateHalfHalf} from '@/shared/menu/names';

/**
 * What an item can't be called, told while it is typed. Whether a name may be empty is judged on saving. `stored`: the name
 * that it has, which may come from elsewhere and isn't judged.
 */
export function nameFault(name: string | null | undefined, stored?: string): string | undefined {
  if (!name || name === stored) return undefined;
  if (validateHalfHalf(name)) return t('menugroup.alertHalfHalfName');
  return isValidName(name, true) ? undefined : t('error.special_character');
}
