import {moreThanZero} from '@/base/validators';
import {t} from '@/i18n/i18n';

import {type Fault, numberError, numberWarning, readBonus} from '../../cardSettings';

export const missingCover = (): Fault => ({
  title: t('rewardCard.error.cover_title'),
  message: t('rewardCard.error.cover_desc'),
});

/** Returns the first error in the two numbers. An empty bonus counts as 0. */
export function findNumberFault(baht: string, bonus: string): Fault | undefined {
  if (!/^[0-9]+(\.?[0-9]+)?$/.test(baht)) return numberError();
  const isBonusValid = readBonus(bonus || '0') !== undefined;
  return moreThanZero(baht) && isBonusValid ? undefined : numberWarning();
}
