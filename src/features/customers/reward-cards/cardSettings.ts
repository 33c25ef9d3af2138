import {t} from '@/i18n/i18n';

/** An error in the card's settings, as title and message of an alert. */
export type Fault = {title: string; message: string};

/** Asks for a whole number, under the title "Error". */
export const numberError = (): Fault => ({
  title: t('rewardCard.error.error'),
  message: t('rewardCard.error.desc'),
});

/** Asks for a whole number, under the title "Warning". */
export const numberWarning = (): Fault => ({
  title: t('rewardCard.rewardPoint.err_title'),
  message: t('rewardCard.rewardPoint.err_desc'),
});

/** For the welcome bonus, the points of new members. The server can't store much larger numbers. */
export const MAX_BONUS_DIGITS = 7;

/** Returns the typed welcome bonus, or undefined if it isn't a whole number. */
export function readBonus(text: string): number | undefined {
  const bonus = Number.parseInt(text, 10);
  return bonus >= 0 && bonus === Number(text) ? bonus : undefined;
}

/** The input of the set-up's first page. The second page saves it, together with the first reward. */
export type CardSetup = {
  /** The baht for one point, as typed. */
  bahtToPointRatio: string;
  welcomeBonus: number;
  coverId: string | number;
};
