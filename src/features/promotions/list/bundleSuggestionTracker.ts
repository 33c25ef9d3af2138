import {customTrackEvent, EVENT_ACTION, type TrackingEvent} from '@/base/tracking';
import type {SuggestedBundle} from '@/shared/promotions/promotionBundleApi';

/** The label of all events on the way from a suggested bundle to a promotion, on any screen. */
export const BUNDLE_PROMO_EVENT_LABEL = 'suggestBundlePromo';

/** The kind of event, sent as `ec`. */
export const EVENT_CATEGORY = {
  impress: 'impress',
  customSetMenu: 'customSetMenu',
  next: 'next',
  back: 'back',
} as const;

type BundleFields = {bundleIndex: number} & Pick<SuggestedBundle, 'bundleId' | 'bundleName' | 'totalSalesFrequency'>;

export const trackBundleSuggestion = (event: TrackingEvent) =>
  customTrackEvent({...event, el: BUNDLE_PROMO_EVENT_LABEL});

const trackClick = (ec: string, c?: object) => trackBundleSuggestion({ec, ea: EVENT_ACTION.click, c});

export function trackPromotionBundleImpression(bundles: SuggestedBundle[]) {
  const bundleMenus: BundleFields[] = bundles.map(({bundleId, bundleName, totalSalesFrequency}, bundleIndex) => ({
    bundleId,
    bundleIndex,
    bundleName,
    totalSalesFrequency,
  }));
  trackBundleSuggestion({ec: EVENT_CATEGORY.impress, ea: EVENT_ACTION.impress, c: {bundleMenus}});
}

export const trackPromotionBundleNextClick = (bundle: BundleFields) =>
  trackClick(EVENT_CATEGORY.next, {...bundle, customSetMenu: false});

export const trackPromotionBundleBackClick = () => trackClick(EVENT_CATEGORY.back);

/** Staff go on without a suggested bundle. */
export const trackPromotionBundleCreateMenuClick = () => trackClick(EVENT_CATEGORY.next, {customSetMenu: true});
