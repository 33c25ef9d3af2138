/*
 * Sends the tracking events for the promotion list and for the choice of a new promotion. Presses
 * go through `trackClick`, which fixes the action, while impressions build their event themselves.
 * In most events the label of the caller replaces a default one.
 */
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {PromotionCreateType, PromotionType} from '@/shared/promotions/kinds';

import {BUNDLE_PROMO_EVENT_LABEL, trackBundleSuggestion} from './bundleSuggestionTracker';

/**
 * Default event labels. They are part of the tracked data, so a change here splits the figures
 * into old and new.
 */
const PROMOTION = 'promotion';
const MINIMUM_PURCHASE = 'minimumPurchasePromotion';

/**
 * `ec` names the event and `el` is its label. The action is the same for every caller.
 */
const trackClick = (ec: string, el: string) => customTrackEvent({ec, ea: EVENT_ACTION.click, el});

/** Presses in `CreateNextPromotionPopup`. */
export const trackCreateNextMinPurchasePopup = () => trackClick('createNextPromotionPopup', MINIMUM_PURCHASE);
export const trackCloseNextMinPurchasePopup = () => trackClick('closeNextPromotionPopup', MINIMUM_PURCHASE);

// `label`: only given if staff came from a suggested bundle.

export function trackSelectCreatePromotion(createType: PromotionCreateType, partnerName?: string, label?: string) {
  // `||` also replaces an empty label by the default. Types without a case send nothing.
  switch (createType) {
    case PromotionCreateType.SMP:
      trackClick('createSMP', label || PROMOTION);
      break;
    case PromotionCreateType.ComboPromotion:
      // The partner's name becomes part of the event name: "Abc" gives "createAbcPro", and no name
      // or an empty one gives "createComboPro".
      trackClick(partnerName ? `create${partnerName}Pro` : 'createComboPro', label || PROMOTION);
      break;
    case PromotionCreateType.MinimumPurchasePromotion:
      trackClick('createMinPurchasePro', label || MINIMUM_PURCHASE);
      break;
  }
}

export function trackPromotionListImpress(kind: PromotionType, label?: string) {
  const {impress: ea} = EVENT_ACTION;
  // Here the label isn't sent as `el`, unlike for order discounts below. It only decides which
  // function sends the event.
  if (kind === PromotionType.SMP) {
    const event = {ec: 'SMPPromotion', ea, el: PROMOTION};
    if (label === BUNDLE_PROMO_EVENT_LABEL) trackBundleSuggestion(event);
    else customTrackEvent(event);
  }
  // Kinds other than these two send nothing.
  if (kind === PromotionType.MINIMUM_PURCHASE_PROMOTION) {
    customTrackEvent({ec: 'MinPurchasePromotion', ea, el: label || PROMOTION});
  }
}

export const trackPromotionReportPress = (label?: string) => trackClick('promotionSales', label || PROMOTION);
