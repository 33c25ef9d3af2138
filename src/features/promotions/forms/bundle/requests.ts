import {getMenuBundleCorrectPrefixEnabled} from '@/config/flags';
import {TGenSelfMenuPromotionDiscountType} from '@/services/graphql/enums';
import type {
  CreateMenuBundlePromotionItemInput,
  CreateMenuBundlePromotionItemWithInitialMenusInput,
} from '@/services/graphql/types.generated';
import {DiscountType} from '@/shared/promotions/kinds';

import {endOfDay, startOfDay} from '../menuDiscount/requests';

/** A bundle as entered in its form. Prices are the totals of its items, before the discount. */
export type CreateBundleState = {
  /** The id of the suggestion, if the bundle was created from one. */
  bundleId?: string;
  title: string;
  description: string;
  price: number;
  selfPickupPrice: number;
  photoId: string | number;
  discountType: DiscountType;
  discount: string;
  startDate: Date;
  /** Undefined if the discount has no end. */
  endDate?: Date;
};

const {Amount, Percentage} = TGenSelfMenuPromotionDiscountType;

function itemAndDiscount(restaurantId: number, form: CreateBundleState) {
  const {title, description, startDate, endDate} = form;
  // With this flag on, the untranslated texts are no longer sent as English ones.
  const hasEnglishTexts = !getMenuBundleCorrectPrefixEnabled();
  const inLanguages = (text: string) => ({primary: text, thai: text, english: hasEnglishTexts ? text : ''});
  return {
    menuItem: {
      restaurantId,
      name: inLanguages(title),
      description: inLanguages(description),
      photoId: form.photoId,
      price: form.price,
      selfPickupAvailable: true,
      selfPickupPrice: form.selfPickupPrice,
      deliveryAvailable: true,
      recommended: false,
      propertyIds: [],
      menuGroupIds: [],
    },
    selfMenuPromotion: {
      restaurantId,
      menuItemId: '',
      refKey: '',
      discountType: form.discountType === DiscountType.Percentage ? Percentage : Amount,
      discountAmount: Number(form.discount),
      startDate: startOfDay(startDate),
      // Has no effect if the discount has no end.
      endDate: endOfDay(endDate),
      noExpired: !endDate,
      quota: 0,
      limitPerOrder: 0,
      limitPerUser: 0,
      enable: true,
    },
  };
}

/** Returns the request for a bundle that the server has suggested. */
export const mapCreateBundleUIToRequestBody = (
  restaurantId: number,
  form: CreateBundleState,
): CreateMenuBundlePromotionItemInput => ({
  restaurantId,
  bundleId: form.bundleId ?? '',
  // For a suggested bundle, only `restaurantId` above names the shop.
  ...itemAndDiscount(0, form),
});

/** Returns the request for a bundle of items that staff have chosen. */
export const mapCreateBundleStateToManualCreateBundleInput = (
  restaurantId: number,
  initialMenuItemIds: string[],
  form: CreateBundleState,
): CreateMenuBundlePromotionItemWithInitialMenusInput => ({
  restaurantId,
  initialMenuItemIds,
  ...itemAndDiscount(restaurantId, form),
});
