import {t} from '@/i18n/i18n';

/** What is wrong with the terms of a card, for a dialog. */
export type Fault = {title: string; message: string};

export const invalidNumberFault = (): Fault => ({
  title: t('rewardCard.error.error'),
  message: t('rewardCard.error.desc'),
});

export const wholeNumberFault = (): Fault => ({
  title: t('rewardCard.rewardPoint.err_title'),
  message: t('rewardCard.rewardPoint.err_desc'),
});

/** How long the text of a bonus may be. The server can't count much further. */
export const BONUS_LENGTH = 7;

/** The bonus on a new card as typed, where it is a whole number. */
export function readBonus(text: string): number | undefined {
  const bonus = Number.parseInt(text, 10);
  return bonus >= 0 && bonus === Number(text) ? bonus : undefined;
}

/** What the first set-up asks for. The last of its pages, the form for the first redeemable item, saves it. */
export type CardSetup = {
  /** As typed. */
  bahtToPointRatio: string;
  welcomeBonus: number;
  coverId: string | number;
};
