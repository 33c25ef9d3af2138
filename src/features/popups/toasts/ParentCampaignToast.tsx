/*
 * Shows an invitation card for parent campaigns and, if staff accept, opens the campaign manager's
 * web page inside the app. `ParentCampaignToast` decides whether the card may show, and `Offer`
 * mounts only then, so a hidden card sends no impression event. Both answers dispatch
 * `markSeenPendingCampaigns`, the same action as in the notice about pending terms, and
 * `isSeenPendingCampaigns` then keeps this card away for some days.
 */
import {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {actionsCampaign} from '@/shared/campaigns/operations/campaign';
import {useCanShowInvitation} from '@/shared/tutorials/useCanShowInvitation';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useRestaurant} from '@/store/useRestaurant';
import {Badge} from '@/ui/Badge';
import {Gray, Green} from '@/ui/tokens';

import {
  hasUpcomingCampaign,
  isSeenPendingCampaigns,
  trackImpressCampaignToast,
  trackLaterButton,
  trackRegisterCampaign,
} from './campaignNotices';
import {InvitationCard} from './InvitationCard';
import {PromotionPicture} from './pictures';
import {useCampaignFormConfig} from './useCampaignFormConfig';
import {useIsCampaignToastAllowed} from './useIsCampaignToastAllowed';

function Offer() {
  const dispatch = useAppDispatch();
  const restaurantId = useRestaurant()?.id;
  const managerUrl = useAppSelector(state => state.config.value?.omxConfig.omxManagerUrl);
  const campaigns = useAppSelector(state => state.campaign.parentCampaigns);
  // One string, so that the effect below compares the ids by content. An array from `map` would be
  // new in each render and would send the impression again. Campaigns 12 and 15 give "12, 15".
  const campaignIds = campaigns.map(({id}) => id).join(', ');

  useEffect(() => trackImpressCampaignToast({campaignId: campaignIds}), [campaignIds]);

  const markSeen = () => void execPromise(dispatch(actionsCampaign.markSeenPendingCampaigns()));
  const decline = () => {
    trackLaterButton({campaignId: campaignIds});
    markSeen();
  };
  const readMore = () => {
    trackRegisterCampaign({campaignId: campaignIds});
    // A single campaign opens its own page, otherwise the list opens: campaign 12 alone gives
    // `campaign/12?source=parentCampaignToast`, campaigns 12 and 15 give `campaign/eligible`.
    const page = campaigns.length === 1 ? `${campaigns[0]?.id}?source=parentCampaignToast` : 'eligible';
    const url = `${managerUrl}/businesses/${restaurantId}/campaign/${page}`;
    navigate('omxWebview', {url, headerRightShown: false});
    markSeen();
  };
  return (
    <InvitationCard
      accept={{text: t('notification.parentCampaign.accept'), onPress: readMore}}
      description={t('notification.parentCampaign.description')}
      later={{text: t('notification.parentCampaign.later'), onPress: decline}}
      picture={
        <View>
          <PromotionPicture />
          <Badge
            backgroundColor={Green[500]}
            size="small"
            style={styles.badge}
            text={t('notification.parentCampaign.new')}
            textColor={Gray.white}
          />
        </View>
      }
      testID="notification_toast_parentCampaign"
      title={t('notification.parentCampaign.title')}
    />
  );
}

/** Invites a shop to the platform's campaigns (parent campaigns) that begin soon. */
export function ParentCampaignToast() {
  const isAllowed = useIsCampaignToastAllowed();
  // The invitation with a form goes first. While it is due, this one isn't, so the two conditions
  // never hold together.
  const {enabled: hasFormInvitation} = useCampaignFormConfig();
  const isSeen = useAppSelector(isSeenPendingCampaigns);
  const isUpcoming = useAppSelector(hasUpcomingCampaign);
  const canShow = useCanShowInvitation('campaigns', isAllowed && !hasFormInvitation && !isSeen && isUpcoming);
  return canShow && <Offer />;
}

const styles = StyleSheet.create({badge: {position: 'absolute', top: -4, left: -4}});
