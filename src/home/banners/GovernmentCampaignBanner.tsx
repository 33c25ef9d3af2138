/*
 * Fills a `BadgeBanner` with the texts, colour and picture of a remote setting. Whether it shows
 * at all is up to the shop's own settings, not the remote one.
 */
import {Image} from 'react-native';

import {navigate} from '@/base/navigate';
import {useRemoteConfigValue} from '@/config/remoteConfig';
import {currentLocale} from '@/i18n/i18n';
import {useRestaurant} from '@/store/useRestaurant';
import {Blue} from '@/ui/tokens';

import {trackOfficialHalfHalf} from '../homeTracker';
import {BadgeBanner} from './BadgeBanner';
import {MoneyBag} from './MoneyBag';

/**
 * Needs nothing from the component, so it stands outside and stays the same function at each
 * render.
 */
const open = () => {
  trackOfficialHalfHalf();
  navigate('governmentRegistration');
};

/** Opens the page about the government's co-payment campaign, while the shop can sign up. */
export function GovernmentCampaignBanner() {
  const {title, description, bgColor, imageUrl} = useRemoteConfigValue('governmentCampaign');
  const isOpen = useRestaurant()?.businessSetting?.governmentCampaignSettings?.isSignupBannerEnabled;
  // Without a loaded shop or without these settings the value is `undefined`, which counts as
  // closed.
  if (!isOpen) return null;
  return (
    <BadgeBanner
      title={title[currentLocale()]}
      description={description[currentLocale()]}
      icon={imageUrl ? <Image source={{uri: imageUrl}} style={{width: 50, height: 50}} /> : <MoneyBag />}
      badgeColor={bgColor ?? Blue[100]}
      onPress={open}
    />
  );
}
