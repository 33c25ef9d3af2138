import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';

import {BUNDLE_PROMO_EVENT_LABEL} from '../../list/bundleSuggestionTracker';

/** Tracks a press in the forms of a new order discount. `isBundleJourney`: staff came from a suggested bundle. */
export const trackOrderDiscount = (eventName: string, isBundleJourney = false) =>
  customTrackEvent({
    ec: eventName,
    ea: EVENT_ACTION.click,
    el: isBundleJourney ? BUNDLE_PROMO_EVENT_LABEL : 'minimumPurchasePromotion',
  });
