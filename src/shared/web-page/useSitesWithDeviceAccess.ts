import {useMemo} from 'react';

import {readLink} from '@/base/deepLinks';
import {collectUrls} from '@/config/platformPages';
import {useRemoteConfigValue} from '@/config/remoteConfig';
import {useAppSelector} from '@/store/hooks';
import {useRestaurantPart} from '@/store/useRestaurant';

/**
 * Returns the sites that may use the camera and the position: the platform's, and some that its settings name. Android
 * and browsers block other sites, since the user gives these permissions to the whole app. iPhones ask the user for
 * each site instead.
 */
export function useSitesWithDeviceAccess(): string[] {
  const config = useAppSelector(state => state.config.value?.omxConfig);
  const campaignUrl = useRestaurantPart(
    shop => shop?.businessSetting?.governmentCampaignSettings?.registrationUrl ?? undefined,
  );
  const pinnedLink = useRemoteConfigValue('customHomePin')?.link;
  return useMemo(() => {
    const {omxWebviewDomains, corvipayKymUrl, corvipayMerchantWebUrl} = config ?? {};
    // An app link can have a web page in its `url` parameter.
    const pinnedUrls = pinnedLink && [pinnedLink, readLink(pinnedLink).query.url];
    const named = collectUrls([omxWebviewDomains, corvipayKymUrl, corvipayMerchantWebUrl, campaignUrl, pinnedUrls]);
    return [...new Set(named.map(address => new URL(address).origin))];
  }, [config, campaignUrl, pinnedLink]);
}

export const isOnSite = (address: string, sites: string[]) =>
  URL.canParse(address) && sites.includes(new URL(address).origin);
