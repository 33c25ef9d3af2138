import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';

/** Sent before the press leads anywhere. */
export const trackEditHoursPress = (category: 'editWorkingHours' | 'editDeliveryHours' | 'editHoliday') =>
  customTrackEvent({ec: category, ea: EVENT_ACTION.click, el: 'editHours'});
