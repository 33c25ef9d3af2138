/*
 * Builds the analytics events for advice, loan and photo toasts. Small factories fix an event's
 * name and action when the module loads; the functions they return add what is known only at the
 * time of the event, such as the toast's position or the shop's id, and send it through
 * customTrackEvent.
 */
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import type {InsightAlert} from '@/store/state/insightAlert';

import type {CustomToast} from '@/ui/customToast';

type Position = CustomToast['position'];
type Tracking = InsightAlert['tracking'];

/** Tracks what the user does with the platform's advice. The server sets the event's label and custom data. */
export const trackInsight = (name: string, action: string, tracking: Tracking) =>
  customTrackEvent({
    ec: name,
    ea: action,
    el: tracking?.name ?? undefined,
    ...(tracking?.custom && {c: tracking.custom}),
  });

/**
 * A position other than "top" counts as the bottom. For example, trackBannerImpress('top', {name:
 * 'photoHint'}) sends the category "topBanner" with the label "photoHint".
 */
const bannerTracker =
  (topName: string, bottomName: string, action: string) =>
  (position: Position, tracking: Tracking): void =>
    trackInsight(position === 'top' ? topName : bottomName, action, tracking);

/**
 * Must stay above the trackers below, which read both constants while the module loads.
 */
const {impress, click} = EVENT_ACTION;

export const trackBannerImpress = bannerTracker('topBanner', 'bottomBanner', impress);
export const trackBannerPrimaryButton = bannerTracker('topBannerPrimaryButton', 'bottomBannerPrimaryButton', click);
export const trackBannerSecondaryButton = bannerTracker(
  'topBannerSecondaryButton',
  'bottomBannerSecondaryButton',
  click,
);
// The toast that asks whether the advice was useful.
export const trackUsefulBannerImpress = bannerTracker('usefulTopBanner', 'usefulBottomBanner', impress);
export const trackUsefulBannerUsefulButton = bannerTracker(
  'usefulTopBannerUsefulButton',
  'usefulBottomBannerUsefulButton',
  click,
);
export const trackUsefulBannerNotUsefulButton = bannerTracker(
  'usefulTopBannerNotUsefulButton',
  'usefulBottomBannerNotUsefulButton',
  click,
);

/**
 * The id is optional: without a shop the event is still sent, with restaurantId undefined in its
 * custom data.
 */
const loanTracker = (name: string) => (restaurantId?: number) =>
  customTrackEvent({ec: name, ea: click, el: 'manageBranch', c: {restaurantId}});

export const trackDismissLoanToast = loanTracker('laterButton');
export const trackRegisterLoanToast = loanTracker('applyButton');

const photoTracker = (name: string, action: string) => () =>
  customTrackEvent({ec: name, ea: action, el: 'photoImprove'});

export const trackImpressPhotoImproveInsightAlert = photoTracker('photoImproveToast', impress);
export const trackDismissRestaurntSuggestionToast = photoTracker('toastLaterButton', click);
export const trackRegisterRestaurntSuggestionToast = photoTracker('toastConfirmButton', click);
