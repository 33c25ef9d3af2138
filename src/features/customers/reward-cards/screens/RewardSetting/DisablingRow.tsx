/*
 * Asks for confirmation and then switches the reward card off. A press runs `confirmDisable`,
 * which checks the permission and opens an alert; only the second button of that alert starts
 * `disable`. That sends the update, leaves the screen and calls the parent's `reload`, while
 * `isDisabling` controls the `Saving` display.
 */
import {execPromise} from '@/base/execPromise';
import {trackEvent} from '@/base/tracking';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import {actionsCRM} from '@/shared/reward-cards/operations/crm';
import {checkPermission} from '@/store/currentReaders';
import {useAppDispatch} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {useRestaurant} from '@/store/useRestaurant';
import {Saving} from '@/ui/Saving';
import {useLeaveScreen} from '@/ui/useLeaveScreen';
import {SettingList} from './SettingList';

const texts = 'rewardCard.setting.alert';

/** Switches the reward card off, after a confirmation. */
export function DisablingRow({reload}: {reload: () => void}) {
  const dispatch = useAppDispatch();
  const leave = useLeaveScreen();
  const restaurantId = useRestaurant()?.businessInformation.publicId;

  // `execPromise` hands back a failure as a value instead of throwing it, which is why the steps
  // after it run in either case.
  const [disable, isDisabling] = useOneAtATime(async () => {
    if (restaurantId) await execPromise(dispatch(actionsCRM.updateCRMFeatured({restaurantId, crmFeatured: false})));
    trackEvent('reward_disable');
    // Also after a failure: the page below shows whether the reloaded card is on.
    leave();
    reload();
  });
  const confirmDisable = () => {
    // The permission is read at the moment of the press, and without it the user gets an
    // explanation instead of the confirmation.
    if (!checkPermission('CRM_SETTING')) {
      dispatch(actionsAlert.setCustomAlert(t(`${texts}.permission_title`), t(`${texts}.permission_description`)));
      return;
    }
    // The first button has no `onPress`, so choosing it changes nothing.
    const buttons = [{text: t('common.back')}, {text: t('rewardCard.disabled_button'), onPress: disable}];
    dispatch(
      actionsAlert.setCustomAlert(t('rewardCard.disabled_title'), t('rewardCard.disabled_description'), buttons),
    );
  };
  return (
    <>
      <Saving visible={isDisabling} />
      <SettingList lefttext={t('rewardCard.disabled_title')} onPress={confirmDisable} testID="rewardSetting_disable" />
    </>
  );
}
