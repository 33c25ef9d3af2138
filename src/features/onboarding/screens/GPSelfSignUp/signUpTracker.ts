import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';

export const trackDeeplinkSignUpImpress = (ec: string) =>
  customTrackEvent({ec, ea: EVENT_ACTION.impress, el: 'deeplink'});

export const trackDeeplinkSignUpSuccess = (ec: string, c: object) =>
  customTrackEvent({ec, ea: 'success', el: 'deeplink', c}, c);
