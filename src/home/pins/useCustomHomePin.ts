/*
 * Turns one remote setting into a pin that looks to `useHomePins` like the built-in ones. The hook
 * builds the record on each render, and a press hands the whole setting to `open`, which picks one
 * of three ways to follow the link.
 */
import {openAppLink} from '@/base/deepLinks';
import {navigate} from '@/base/navigate';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {isVersionAllowed} from '@/base/version';
import {useRemoteConfigValue} from '@/config/remoteConfig';
import type {RemoteValues} from '@/config/remoteKeys/all';
import {currentLocale} from '@/i18n/i18n';
import {getPrefillUrl} from '@/store/prefillUrl';
import {openOutside} from '@/ui/alertIfDeviceFails';
import {AppPermission} from '@/ui/appPermission';

import type {HomePinRecord} from './useHomePins';

type CustomPin = NonNullable<RemoteValues['customHomePin']>;

/** The remote setting may contain unknown names. */
const isKnown = (name: string): name is keyof typeof AppPermission => Object.hasOwn(AppPermission, name);

/**
 * The order of the checks matters: `externalLink` wins even if the link starts with `dpq`.
 */
function open({link, externalLink, requestAppPermission = [], pressTrackingData}: CustomPin) {
  if (!link) return;
  if (pressTrackingData) customTrackEvent({ec: pressTrackingData.category, ea: EVENT_ACTION.click});
  if (externalLink) void openOutside(getPrefillUrl(link));
  else if (link.startsWith('dpq')) {
    // For later analytics events.
    const mustStore = true;
    openAppLink(link, mustStore);
  } else {
    // The filter must run before the lookup, or unknown names would become `undefined`. For
    // example, `['Camera', 'Contacts']` gives `['camera']`.
    const requestPermissions = requestAppPermission.filter(isKnown).map(name => AppPermission[name]);
    navigate('omxWebview', {url: getPrefillUrl(link), requestPermissions});
  }
}

/** Returns the pin that the platform has added as the remote setting `customHomePin`. */
export function useCustomHomePin(): HomePinRecord | undefined {
  const pin = useRemoteConfigValue('customHomePin');
  if (!pin) return undefined;
  // A version that isn't allowed still gives a record, which `useHomePins` then filters out.
  return {
    id: pin.id,
    key: pin.key,
    icon: pin.icon,
    testID: 'customHomePin',
    text: pin.title[currentLocale()],
    isVisible: isVersionAllowed(pin.allowedVersion),
    onPress: () => open(pin),
  };
}
