/*
 * Presents the reward card to a shop that has none, with a button that starts the setup. The page
 * is the same for all staff; the permission is checked only when the button is pressed.
 */
import {View} from 'react-native';

import {navigate} from '@/base/navigate';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {t} from '@/i18n/i18n';
import {checkPermission} from '@/store/currentReaders';
import {useAppDispatch} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {AppText} from '@/ui/AppText';
import {FormPage} from '@/ui/FormPage';

import {CardPicture} from '../../pictures';

/**
 * The ends of the translation keys for the lines below the first paragraph, which uses number 1.
 * `as const` keeps the literal types, so each key is typed as, for example,
 * `rewardCard.reward_start_description_2`.
 */
const reasonNumbers = [2, 3, 4, 5] as const;

/** Offers a reward card to a shop without one. */
export function StartPage() {
  const dispatch = useAppDispatch();
  // The press is tracked before the check, so presses by staff without the permission count too.
  // They get an alert instead of the template page.
  const openSetUp = () => {
    customTrackEvent({ec: 'enableRewardCard', ea: EVENT_ACTION.click, el: 'rewardCard'});
    if (checkPermission('CRM_SETTING')) navigate('rewardTemplate');
    else dispatch(actionsAlert.tellNoEditPermission());
  };
  return (
    <FormPage button={t('rewardCard.reward_start_enable')} onPress={openSetUp} testID="rewardcardMain_start">
      <CardPicture width="100%" height={200} />
      <AppText fontSize="S20" fontWeight="Bold" role="heading" textAlign="center">
        {t('rewardCard.reward_start_topic')}
      </AppText>
      <AppText fontSize="S16">{t('rewardCard.reward_start_description_1')}</AppText>
      <View>
        {reasonNumbers.map(number => (
          <AppText key={number}>{t(`rewardCard.reward_start_description_${number}`)}</AppText>
        ))}
      </View>
    </FormPage>
  );
}
