/*
 * Shows a card that invites the current shop to the campaign from `useCampaignFormConfig`. Both
 * buttons store the time of the answer under the campaign's key and the shop's id, and
 * `useCampaignFormConfig` reads that entry to decide when the invitation is due again. The card
 * therefore has no closing state of its own: it goes away because the stored answer makes
 * `enabled` false.
 */
import {useEffect} from 'react';
import {Image, StyleSheet} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {currentLocale, i18n, t} from '@/i18n/i18n';
import {Locale} from '@/i18n/locale';
import {useCanShowInvitation} from '@/shared/tutorials/useCanShowInvitation';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsStorage} from '@/store/operations/storage';
import {useRestaurant} from '@/store/useRestaurant';
import {openOutside} from '@/ui/alertIfDeviceFails';
import {Radius} from '@/ui/tokens';

import {trackImpressCampaignToast, trackLaterButton, trackRegisterCampaign} from './campaignNotices';
import {InvitationCard} from './InvitationCard';
import {type Invitation, useCampaignFormConfig} from './useCampaignFormConfig';
import {useIsCampaignToastAllowed} from './useIsCampaignToastAllowed';

/** `currentLocale()` is never Chinese. */
function inCurrentLanguage(texts: Invitation['title']) {
  // The `zh` text is optional. Without it, or when it is empty, a Chinese user gets the text for
  // `currentLocale()`.
  const chineseText = i18n.locale === Locale.ZH && texts.zh;
  return chineseText || texts[currentLocale()];
}

function Offer({invitation}: {invitation: Invitation}) {
  const dispatch = useAppDispatch();
  const restaurantId = useRestaurant()?.id ?? '';
  const answerTimes = useAppSelector(state => state.storage.hiddenCampaignKey);
  const {key, imageUrl, title, description, link} = invitation;
  const campaign = {campaignName: key};

  // Depends on the campaign's key, so a new render sends no second impression, but another
  // campaign in the open card sends its own.
  useEffect(() => trackImpressCampaignToast({campaignName: key}), [key]);

  const saveAnswerTime = () => {
    // Copies both levels, because `set` gets the whole map. Without the inner spread, an answer
    // for one shop would drop the other shops' answers to this campaign.
    const newTimes = {...answerTimes, [key]: {...answerTimes?.[key], [restaurantId]: Date.now()}};
    void execPromise(dispatch(actionsStorage.set('hiddenCampaignKey', newTimes)));
  };
  const decline = () => {
    trackLaterButton(campaign);
    saveAnswerTime();
  };
  const join = () => {
    trackRegisterCampaign(campaign);
    saveAnswerTime();
    void openOutside(link);
  };
  return (
    <InvitationCard
      accept={{text: t('notification.hiddenCampaign.accept'), onPress: join}}
      description={inCurrentLanguage(description)}
      descriptionLines={2}
      later={{text: t('notification.hiddenCampaign.later'), onPress: decline}}
      picture={<Image source={{uri: imageUrl}} style={styles.picture} />}
      testID="notification_toast_hiddenCampaign"
      title={inCurrentLanguage(title)}
    />
  );
}

/** Invites a shop to a campaign whose form is on a website. */
export function HiddenCampaignFormToast() {
  const isAllowed = useIsCampaignToastAllowed();
  const {enabled, config: invitation} = useCampaignFormConfig();
  // `enabled` can be true without a `config`, when the variant's link is empty, so both are
  // checked.
  const canShow = useCanShowInvitation('campaignForm', isAllowed && enabled && invitation !== undefined);
  return canShow && invitation && <Offer invitation={invitation} />;
}

const styles = StyleSheet.create({picture: {width: 56, height: 56, borderRadius: Radius.R8}});
