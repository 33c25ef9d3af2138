/*
 * Checks and opens the links of announcements: app links within the app, others outside it.
 */
import {isAppLink, openAppLink} from '@/base/deepLinks';
import {buildUrlWithParams} from '@/base/url';
import {links} from '@/device/links';
import {currentLocale} from '@/i18n/i18n';
import {openOutside} from '@/ui/alertIfDeviceFails';

/**
 * For an app link, the device isn't asked.
 */
export const canOpenLink = async (url: string) => isAppLink(url) || links.canOpen(url);

/** Links to campaigns also get the `source`, the screen with the link. */
export function openLink(url: string, source: 'announcementDetail' | 'popupAnnouncement') {
  // Must come before the general check for app links, whose branch would open a campaign without
  // its `source`.
  if (url.startsWith('dpq://omxCampaign')) openAppLink(buildUrlWithParams(url, {source}, currentLocale()));
  else if (isAppLink(url)) openAppLink(url);
  else void openOutside(url);
}
