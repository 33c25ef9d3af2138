import type {Screen} from '@/base/screen';
import {buildUrlWithParams} from '@/base/url';
import {currentLocale} from '@/i18n/i18n';
import {OMXWebview} from '@/shared/web-page/OMXWebview';
import {useFirstUrl} from '@/shared/web-page/useFirstUrl';
import {useRequestDevicePermissions} from '@/shared/web-page/useRequestDevicePermissions';
import {useRestaurant} from '@/store/useRestaurant';
import {AppPermission, tellNoAccess} from '@/ui/appPermission';
import {useLeaveUnless} from '@/ui/useLeaveUnless';

/** Where the shop signs up for the government's campaigns. */
const GovernmentRegistration: Screen = () => {
  const url = useFirstUrl(useRestaurant()?.businessSetting?.governmentCampaignSettings?.registrationUrl);
  useLeaveUnless(Boolean(url));
  useRequestDevicePermissions(url && AppPermission.Camera, tellNoAccess);
  // The address may have a language of its own: the user's wins.
  const locale = currentLocale();
  return <OMXWebview url={url ? buildUrlWithParams(url, {locale}, locale) : ''} />;
};

export default GovernmentRegistration;
