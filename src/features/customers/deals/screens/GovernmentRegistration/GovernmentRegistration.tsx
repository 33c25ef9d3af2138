import type {Screen} from '@/base/screen';
import {buildUrlWithParams} from '@/base/url';
import {currentLocale} from '@/i18n/i18n';
import {OMXWebview} from '@/shared/web-page/OMXWebview';
import {useFirstUrl} from '@/shared/web-page/useFirstUrl';
import {useRequestDevicePermissions} from '@/shared/web-page/useRequestDevicePermissions';
import {useRestaurant} from '@/store/useRestaurant';
import {AppPermission, alertMissingPermissions} from '@/ui/appPermission';
import {useLeaveUnless} from '@/ui/useLeaveUnless';

/** The web page where the shop signs up for the government's campaigns. */
const GovernmentRegistration: Screen = () => {
  const url = useFirstUrl(useRestaurant()?.businessSetting?.governmentCampaignSettings?.registrationUrl);
  useLeaveUnless(Boolean(url));
  useRequestDevicePermissions(url && AppPermission.Camera, alertMissingPermissions);
  // As a parameter, the user's language also replaces a language in the address.
  const locale = currentLocale();
  return <OMXWebview url={url ? buildUrlWithParams(url, {locale}, locale) : ''} />;
};

export default GovernmentRegistration;
