/*
 * Sends click events when a menu item is saved, each with a category, an optional label and
 * optional details. The details come from the form, from the request and, for a new item, from the
 * saved item, which may be missing.
 */
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import type {UpdateMenuInput} from '@/services/graphql/types.generated';
import type {LoadedMenuItem} from '@/shared/menu/state/menu';
import type {ItemForm} from '../../state/editMenuPage';
import {getItemDiscount, toDiscountType} from './itemForm';

/** Whether the editor was opened to create a bundle, or a discount. */
export type Origin = {isBundlePromotion: boolean; isSMPPromotion: boolean};

const trackClick = (ec: string, el?: string, c?: object) => customTrackEvent({ec, ea: EVENT_ACTION.click, el, c});

/** Tracks the use of photos from the platform. */
export function trackDefaultPhoto({photo, params}: ItemForm) {
  if (photo.selectedDefaultPhotoId) trackClick('saveMenuDefaultPhoto', params?.item ? 'editMenu' : 'createMenu');
  // A missing count becomes NaN, which isn't above 0, so no event is sent for it.
  const selectionCount = Number(photo.selectDefaultPhoto);
  if (selectionCount > 0) trackClick('selectMenuDefaultPhotoBeforeSave', String(selectionCount));
}

/**
 * The details start with the whole request. A discounted item adds its ID and the ID and type of
 * its discount. If `saved` is undefined, these three are undefined, but `promotion` is still sent.
 */
export function trackNewItem(
  input: UpdateMenuInput,
  saved: LoadedMenuItem | undefined,
  {isBundlePromotion, isSMPPromotion, isDiscounted}: Origin & {isDiscounted: boolean},
) {
  const discount = saved && getItemDiscount(saved);
  trackClick('save', isBundlePromotion ? 'suggestBundlePromo' : undefined, {
    ...input,
    sourceComponent: isSMPPromotion ? 'newMenuPromotion' : 'newMenu',
    ...(isDiscounted && {
      promotion: 'SMP',
      discountType: discount && toDiscountType(discount),
      menuItemId: saved?.id,
      smpId: discount?.id,
    }),
  });
}

/** Also sent for new items, after `trackNewItem`. */
export const trackSave = ({menu: {restaurantId, id, photoId}}: UpdateMenuInput) =>
  trackClick('save', undefined, {restaurantId, menuItemId: id, hasPhoto: Boolean(photoId), menuPhotoId: photoId});
