import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';

/** Tracks what the user does with a notice above the tab bar. */
export const trackToastAction = (category: string, action: keyof typeof EVENT_ACTION = 'click') =>
  customTrackEvent({ec: category, ea: EVENT_ACTION[action], el: 'notificationToast'});
