/*
 * Names the analytics events for sharing and hands each one to `customTrackEvent`.
 * `trackShareButton` joins its first two arguments, so 'shareNow' and 'facebook' give the category
 * `shareNow_facebook`.
 */
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';

export const trackShareShown = (isAllowed: boolean) =>
  customTrackEvent({ec: isAllowed ? 'share' : 'shareEmpty', ea: EVENT_ACTION.impress});

export const trackCopyLink = (ec: 'copyLinkDelivery' | 'copyLinkKelvra') =>
  customTrackEvent({ec, ea: EVENT_ACTION.click, el: 'share'});

/**
 * The template's name is itself the event category; a missing name is sent as an empty string.
 */
export const trackChooseTemplate = (name = '') => customTrackEvent({ec: name, ea: EVENT_ACTION.click});

export const trackFrameShown = () => customTrackEvent({ec: 'frame', ea: EVENT_ACTION.impress});

export const trackViewGpDetail = () => customTrackEvent({ec: 'viewGpDetailButton', ea: EVENT_ACTION.click});

/** `kind`: name of the app, or "Other". */
export const trackShareButton = (prefix: 'share' | 'shareNow', kind: string, template?: string) =>
  customTrackEvent({ec: `${prefix}_${kind}`, ea: EVENT_ACTION.click, el: 'shareButton', ev: template});
