import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';

/** Call this before `navigate`, since the event names the screen in front. */
export const trackEditHoursPress = (category: 'editWorkingHours' | 'editDeliveryHours' | 'editHoliday') =>
  customTrackEvent({ec: category, ea: EVENT_ACTION.click, el: 'editHours'});
