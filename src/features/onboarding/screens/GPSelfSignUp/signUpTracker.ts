import {customTrackEvent, EVENT_ACTION, type TrackingEvent} from '@/base/tracking';

/** Sends the data twice, since some analytics services read them from the event, and others from the second argument. */
export const trackWithData = (event: TrackingEvent, customData: object) =>
  customTrackEvent({...event, c: customData}, customData);

export const trackDeeplinkSignUpImpress = (eventName: string) =>
  customTrackEvent({ec: eventName, ea: EVENT_ACTION.impress, el: 'deeplink'});

export const trackDeeplinkSignUpSuccess = (eventName: string, customData: object) =>
  trackWithData({ec: eventName, ea: 'success', el: 'deeplink'}, customData);
