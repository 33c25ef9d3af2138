import {getRemoteConfigValue} from '@/config/remoteConfig';
import {remoteConfigDefaults} from '@/config/remoteKeys/all';
import {t} from '@/i18n/i18n';
import {isValidName, validateHalfHalf} from '@/shared/menu/names';

/** Only the platform may use the name of the recommended group. */
function isRecommendedMenuName(name: string): boolean {
  const key = 'recommendedMenuGroupNameRegex';
  try {
    return new RegExp(getRemoteConfigValue(key), 'iu').test(name);
  } catch {
    return new RegExp(remoteConfigDefaults[key], 'iu').test(name);
  }
}

const messages = {
  empty: () => t('common.required'),
  recommended: () => t('menugroup.recommendedMenuWarning.errorMessage'),
  taken: () => t('menugroup.alertDuplicateGroup.errorMessage'),
  campaign: () => t('menugroup.alertHalfHalfName'),
  characters: () => t('error.special_character'),
};

export type NameFault = keyof typeof messages;
export const nameFaultMessage = (fault: NameFault) => messages[fault]();

/**
 * Returns what is wrong with the name of a group. "campaign": the name contains that of a government programme.
 * `refusesRecommended`: staff can't use the name of the recommended group.
 */
export function findNameFault(name: string, takenNames: string[], refusesRecommended: boolean): NameFault | undefined {
  if (!name) return 'empty';
  if (refusesRecommended && isRecommendedMenuName(name)) return 'recommended';
  const hasCampaignName = validateHalfHalf(name);
  if (!isValidName(name)) return hasCampaignName ? 'campaign' : 'characters';
  const isTaken = takenNames.some(taken => taken.toLowerCase() === name.toLowerCase());
  return isTaken ? 'taken' : undefined;
}

/** Returns the error message for the selling hours. They may go past midnight. */
export function findTimeFault(start: string, end: string): string | undefined {
  if (!start || !end) return t('common.required');
  return start === end ? t('menugroup.error_time') : undefined;
}
