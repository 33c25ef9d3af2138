/*
 * Checks the input of the set-up and returns its first fault: the cover, then the form of the
 * rate, then the values of both numbers. Without a fault it returns undefined.
 */
import {moreThanZero} from '@/base/validators';
import {t} from '@/i18n/i18n';

import {type Fault, numberError, numberWarning, readBonus} from '../../cardSettings';

type Input = {baht: string; bonus: string; hasCover: boolean};

/** Returns the first error. An empty bonus counts as 0. */
export function findFault({baht, bonus, hasCover}: Input): Fault | undefined {
  if (!hasCover) return {title: t('rewardCard.error.cover_title'), message: t('rewardCard.error.cover_desc')};
  // A dot needs digits on both sides: "10" and "2.5" pass, while an empty text, "5." and ".5" do
  // not.
  if (!/^[0-9]+(\.?[0-9]+)?$/.test(baht)) return numberError();
  const isBonusValid = readBonus(bonus || '0') !== undefined;
  return moreThanZero(baht) && isBonusValid ? undefined : numberWarning();
}
