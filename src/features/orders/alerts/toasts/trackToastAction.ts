import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';

/** What somebody does with a toast of the stack. */
export const trackToastAction = (category: string, action: keyof typeof EVENT_ACTION = 'click') =>
  customTrackEvent({ec: category, ea: EVENT_ACTION[action], el: 'notificationToast'});
