/*
 * Shows a notice about pending campaign terms to signed-in staff. Pressing it opens the page with
 * the terms and marks the notice as seen, and no other way to close it is offered here. While
 * campaigns are pending, `useIsCampaignToastAllowed` holds back the campaign invitations, even
 * after this notice was seen.
 */
import {execPromise} from '@/base/execPromise';
import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {selectAccessToken} from '@/services/api/state/apiToken';
import {actionsCampaign} from '@/shared/campaigns/operations/campaign';
import {useCanShowInvitation} from '@/shared/tutorials/useCanShowInvitation';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useRestaurant} from '@/store/useRestaurant';
import {LocalNotification} from '@/ui/LocalNotification';
import {Gray} from '@/ui/tokens';
import {isSeenPendingCampaigns} from './campaignNotices';

/** Asks a shop to accept the new terms of its campaigns. */
export function PendingCampaignNotificationToast() {
  const dispatch = useAppDispatch();
  const restaurantId = useRestaurant()?.id;
  const managerUrl = useAppSelector(state => state.config.value?.omxConfig.omxManagerUrl);
  // The seen mark runs out after some days, so the notice becomes due again if campaigns are still
  // pending then.
  const isDue = useAppSelector(
    state =>
      Boolean(selectAccessToken(state)) && state.campaign.pendingCampaigns.length > 0 && !isSeenPendingCampaigns(state),
  );
  const canShow = useCanShowInvitation('campaignTerms', isDue);
  // Must stay below the hooks, since React needs the same hooks in each render. It also keeps a
  // missing id out of the URL.
  if (!restaurantId || !canShow) return null;

  const open = () => {
    const url = `${managerUrl}/businesses/${restaurantId}/campaign/pending-terms?fromToast=1`;
    navigate('omxWebview', {url, headerRightShown: false});
    void execPromise(dispatch(actionsCampaign.markSeenPendingCampaigns()));
  };
  return (
    <LocalNotification
      borderColor={Gray[100]}
      buttonText={t('notification.pendingCampaigns.button')}
      noDismiss
      onPress={open}
      testID="notification_toast_pendingCampaign"
      text={t('notification.pendingCampaigns.title')}
    />
  );
}
