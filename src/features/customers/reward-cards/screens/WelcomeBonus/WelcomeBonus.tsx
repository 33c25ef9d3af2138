/*
 * Loads a reward card and lets staff edit its welcome bonus in a form, which refuses text over the
 * digit limit and turns the rest into either a changed setting or a warning.
 */
import type {Screen} from '@/base/screen';
import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {MAX_BONUS_DIGITS, numberWarning, readBonus} from '../../cardSettings';
import {AmountForm} from '../../components/AmountForm';
import {RewardCardLoader} from '../../components/RewardCardLoader';

function parse(text: string) {
  const welcomeBonus = readBonus(text);
  // Compares with undefined, because a bonus of 0 is falsy and must still pass as a value.
  return welcomeBonus === undefined ? numberWarning() : {welcomeBonus};
}

/** Changes how many points a customer gets with a new card. */
const WelcomeBonus: Screen = () => (
  <RewardCardLoader scope="CRM_ADJUST_POINT">
    {card => (
      <AmountForm
        accepts={text => text.length <= MAX_BONUS_DIGITS}
        card={card}
        heading={<AppText>{t('rewardCard.welcomebonus.description')}</AppText>}
        initialText={String(card.setting.welcomeBonus || 0)}
        label={t('rewardCard.welcomebonus.title')}
        parse={parse}
        unit={t('rewardCard.welcomebonus.point')}
      />
    )}
  </RewardCardLoader>
);

export default WelcomeBonus;
