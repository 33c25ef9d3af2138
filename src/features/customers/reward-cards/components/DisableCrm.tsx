/*
 * Tells staff that the reward card is switched off and lets them switch it on. A press checks the
 * permission, sends the change for the managed shop and then loads the setting again, which brings
 * the new state into the store.
 */
import {execPromise} from '@/base/execPromise';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import {actionsCRM} from '@/shared/reward-cards/operations/crm';
import {checkPermission} from '@/store/currentReaders';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {selectUserId} from '@/store/selectUserId';
import {useRestaurant} from '@/store/useRestaurant';
import {AppButton} from '@/ui/AppButton';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {MessagePage} from '@/ui/MessagePage';
import {Saving} from '@/ui/Saving';

/** Replaces a reward card that is switched off, with a button to switch it on. */
export function DisableCrm() {
  const dispatch = useAppDispatch();
  const restaurantId = useRestaurant()?.businessInformation.publicId;
  const userId = useAppSelector(selectUserId);

  const [enable, isEnabling] = useOneAtATime(async () => {
    // Checked at the press, so staff without the permission see the button and learn from an alert
    // why it does nothing.
    if (!checkPermission('CRM_SETTING')) {
      dispatch(actionsAlert.tellNoEditPermission());
      return;
    }
    // Without a shop or a user there is nothing to send, and the press has no effect.
    if (!restaurantId || !userId) return;
    // The setting is only reloaded if the change succeeded.
    const [, failure] = await execPromise(dispatch(actionsCRM.updateCRMFeatured({restaurantId, crmFeatured: true})));
    if (!failure) await execPromise(dispatch(actionsCRM.getCRMSetting({userId, restaurantId})));
  });
  return (
    <CustomSafeAreaView>
      <Saving visible={isEnabling} />
      <MessagePage title={t('rewardCard.disabled_title')} text={t('rewardCard.enable_description')}>
        <AppButton onPress={enable} testID="rewardCard_enable" text={t('rewardCard.enable_button')} />
      </MessagePage>
    </CustomSafeAreaView>
  );
}
