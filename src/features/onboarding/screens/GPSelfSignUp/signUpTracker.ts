import {customTrackEvent, EVENT_ACTION, type TrackingEvent} from '@/base/tracking';

/** Some analytics services read the data from the event, others from the second argument. */
export const trackWithData = (event: TrackingEvent, customData: object) =>
  customTrackEvent({...event, c: customData}, customData);

export const trackDeeplinkSignUpImpress = (eventName: string) =>
  customTrackEvent({ec: eventName, ea: EVENT_ACTION.impress, el: 'deeplink'});

export const trackDeeplinkSignUpSuccess = (eventName: string, customData: object) =>
  trackWithData({ec: eventName, ea: 'success', el: 'deeplink'}, customData);
