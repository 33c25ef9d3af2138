import {DiscountType} from '@/shared/promotions/kinds';

import {EVENT_CATEGORY, trackBundleSuggestion} from '../../../list/bundleSuggestionTracker';
import type {BundleItemSummary} from '../../bundle/figures';

const DISCOUNT_TYPE = {SUGGEST: 'suggest', CUSTOM: 'custom'} as const;

type Bundle = {
  /** The id of the suggestion, if the bundle was created from one. */
  bundleId?: string;
  bundleName: string;
  items: BundleItemSummary[];
  photo: {id: string | number; thumbnailUrl: string};
};

const contextOf = ({bundleId, bundleName, items: [first, second], photo}: Bundle) => ({
  bundleId,
  bundleName,
  imageId: photo.id,
  imageUrl: photo.thumbnailUrl,
  bundleFirstId: first?.id,
  bundleFirstName: first?.name,
  bundleSecondId: second?.id,
  bundleSecondName: second?.name,
  // Here, true means a suggested bundle. In the events of `bundleSuggestionTracker.ts`, true means the opposite: a
  // bundle of items that staff choose.
  customSetMenu: Boolean(bundleId),
});

export const trackPromotionBundleCreateImpression = (bundle: Bundle) =>
  trackBundleSuggestion({ec: EVENT_CATEGORY.impress, ea: 'impress', c: contextOf(bundle)});

export const trackPromotionBundleCreateClick = (bundle: Bundle, discountAmount: number, type: DiscountType) =>
  trackBundleSuggestion({
    ec: 'createBundlePromotion',
    ea: 'click',
    c: {
      ...contextOf(bundle),
      discountAmount,
      discountType: type === DiscountType.Suggested ? DISCOUNT_TYPE.SUGGEST : DISCOUNT_TYPE.CUSTOM,
    },
  });

export const trackPromotionBundleCreateBack = () => trackBundleSuggestion({ec: EVENT_CATEGORY.back, ea: 'click'});
