import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';

import {BUNDLE_PROMO_EVENT_LABEL} from '../../list/bundleSuggestionTracker';

/** A press on the way to a new order discount, which may have begun with a suggested bundle. */
export const trackOrderDiscount = (ec: string, isBundleJourney = false) =>
  customTrackEvent({
    ec,
    ea: EVENT_ACTION.click,
    el: isBundleJourney ? BUNDLE_PROMO_EVENT_LABEL : 'minimumPurchasePromotion',
  });
