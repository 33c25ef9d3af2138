/*
 * Builds a notice whose texts, dates, link and look come from a remote setting instead of the
 * app's translations. The caller picks the setting by its key, and the same key picks the feature
 * flag that must be on.
 */
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {useFeatureFlagEnabled} from '@/config/flags';
import {useRemoteConfigValue} from '@/config/remoteConfig';
import {dateLib} from '@/i18n/dates';
import {currentLocale} from '@/i18n/i18n';
import {useRestaurantPublicId} from '@/store/currentReaders';
import {getPrefillUrl} from '@/store/prefillUrl';
import {openOutside} from '@/ui/alertIfDeviceFails';
import {Gray} from '@/ui/tokens';

import type {Notice} from './notice';

/**
 * The keys double as the accepted values of `remoteKey`, so a further setting needs an entry here.
 */
const flags = {
  customAlertNotice: 'dpq.omx-app.custom-alert-notice.allowed-version',
  customAlertNotice2: 'dpq.omx-app.custom-alert-notice2.allowed-version',
} as const;

/** Returns a notice that the platform has written as a remote setting, from `startDate` to `endDate`. */
export function useCustomAlertNoticeConfig(remoteKey: keyof typeof flags): Notice | undefined {
  const isOn = useFeatureFlagEnabled(flags[remoteKey]);
  const publicId = useRestaurantPublicId();
  const remote = useRemoteConfigValue(remoteKey);
  const {key, name: trackingName, startDate, endDate, icon = 'AlertAnnounce', bgColor = Gray.white, link} = remote;
  const title = remote.title[currentLocale()];
  const description = remote.description[currentLocale()];
  // Both ends count as whole days: from 3 May to 5 May, the notice still shows late on 5 May.
  const isToday = dateLib().isBetween(startDate, endDate, 'day', '[]');
  // One text in the current language is enough. With neither, the card would be empty, so it is
  // left out.
  if (!isOn || !publicId || !isToday || !(title || description)) return undefined;

  const open = () => {
    customTrackEvent({ec: trackingName, ea: EVENT_ACTION.click});
    void openOutside(getPrefillUrl(link));
  };
  return {key, title, description, icon, bgColor, onPress: open};
}
