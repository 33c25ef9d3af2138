import {isAppLink, openAppLinkNow, readLink} from '@/base/deepLinks';
import {navigate} from '@/base/navigate';
import {customTrackEvent, type TrackingEvent} from '@/base/tracking';
import {buildUrlWithParams, parseUrlWithHash} from '@/base/url';
import {isPlatformPage} from '@/config/platformPages';
import {facts} from '@/device/facts';
import {currentLocale, i18n} from '@/i18n/i18n';
import type {AppThunk, RootState} from '@/store/types';
import {openOutside} from '@/ui/alertIfDeviceFails';

import type {Banner} from './state/banner';

const source = 'banner';

type BannerEvent = NonNullable<Banner['tracking']>['onClick'];

/** Returns undefined if the server has sent no complete event. */
export const bannerEvent = (event: BannerEvent): TrackingEvent | undefined =>
  event?.ec && event.ea ? {ec: event.ec, ea: event.ea, el: event.el ?? undefined} : undefined;

/** Adds the user's data to the address of a partner's page. Parameters of the link itself win. */
function withUser(link: string, {userSettings, restaurant}: RootState) {
  const {name, email, phoneNumber} = userSettings.value ?? {};
  const user = {
    username: name ?? undefined,
    email: email ?? undefined,
    phone: phoneNumber?.number ?? undefined,
    ref: `DPQ_${facts.os}`,
    businessId: restaurant.value?.businessInformation.publicId ?? undefined,
  };
  return buildUrlWithParams(link, {...user, ...parseUrlWithHash({url: link}).query}, currentLocale());
}

function openPlatformPage(link: string, {contract: isSignUp, tracking}: Banner) {
  if (isSignUp) {
    const trackEventRegisterSuccess = bannerEvent(tracking?.onDone);
    navigate('gpSelfSignUp', {...readLink(link).query, trackEventRegisterSuccess, source});
    return;
  }
  // Unlike `currentLocale()`, this may be Chinese. As a parameter, it also replaces the language in the link.
  const {locale} = i18n;
  navigate('omxWebview', {url: buildUrlWithParams(link, {locale}, locale), title: ''});
}

/** Opens a screen of the app, a page of the platform, or another web page. */
export const openBanner =
  (banner: Banner): AppThunk =>
  (_, getState) => {
    const {link, external, tracking} = banner;
    if (!link) return;
    const state = getState();
    const onClick = bannerEvent(tracking?.onClick);
    const customData = {source, domain: state.restaurant.value?.businessInformation.uiMode};
    if (onClick) customTrackEvent({...onClick, c: customData}, customData);

    if (isAppLink(link)) openAppLinkNow(link);
    else if (isPlatformPage(link, state.config.value?.omxConfig.omxWebviewDomains)) openPlatformPage(link, banner);
    else if (external) void openOutside(link);
    else navigate('webview', {url: withUser(link, state)});
  };
