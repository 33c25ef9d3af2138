/*
 * Edits the earn rate of the reward card. `RewardCardLoader` passes the loaded card to
 * `AmountForm`, and `parse` turns the typed text into a fault or into the changed setting. A
 * missing or zero rate starts as an empty field.
 */
import type {Screen} from '@/base/screen';
import {checkPriceBaht, moreThanZero} from '@/base/validators';
import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {numberError, numberWarning} from '../../cardSettings';
import {AmountForm} from '../../components/AmountForm';
import {RewardCardLoader} from '../../components/RewardCardLoader';

/**
 * The order matters, because "0" meets both conditions and should get the warning. "05" and "0.5"
 * get the error for their leading zero, and "25" gives a `bahtToPointRatio` of 25.
 */
function parse(text: string) {
  if (!moreThanZero(text)) return numberWarning();
  return text.startsWith('0') ? numberError() : {bahtToPointRatio: Number(text)};
}

/** Changes how many baht a customer spends for one point. */
const RewardPoint: Screen = () => (
  <RewardCardLoader scope="CRM_ADJUST_POINT">
    {card => (
      <AmountForm
        accepts={checkPriceBaht}
        card={card}
        heading={
          <AppText fontSize="S18" fontWeight="Bold" textAlign="center">
            {t('rewardCard.rewardPoint.edit')}
          </AppText>
        }
        initialText={String(card.setting.bahtToPointRatio || '')}
        label={t('rewardCard.rewardPoint.title')}
        parse={parse}
        unit={t('rewardCard.rewardPoint.toPoint')}
      />
    )}
  </RewardCardLoader>
);

export default RewardPoint;
