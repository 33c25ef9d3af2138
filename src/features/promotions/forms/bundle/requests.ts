import {getMenuBundleCorrectPrefixEnabled} from '@/config/flags';
import {TGenSelfMenuPromotionDiscountType} from '@/services/graphql/enums';
import type {
  CreateMenuBundlePromotionItemInput,
  CreateMenuBundlePromotionItemWithInitialMenusInput,
} from '@/services/graphql/types.generated';
import {DiscountType} from '@/shared/promotions/kinds';

import {endOfDay, startOfDay} from '../menuDiscount/requests';

/** A set of menu items as its form has settled it. Prices are those of all its items. */
export type CreateBundleState = {
  /** Of the suggestion that it comes from. */
  bundleId?: string;
  title: string;
  description: string;
  price: number;
  selfPickupPrice: number;
  photoId: string | number;
  discountType: DiscountType;
  discount: string;
  startDate: Date;
  /** Absent when the discount stays. */
  endDate?: Date;
};

const {Amount, Percentage} = TGenSelfMenuPromotionDiscountType;

/** The new item of the menu, and its discount. */
function itemAndDiscount(restaurantId: number, state: CreateBundleState) {
  const {title, description, startDate, endDate} = state;
  const inLanguages = (text: string) => ({
    primary: text,
    thai: text,
    english: getMenuBundleCorrectPrefixEnabled() ? '' : text,
  });
  return {
    menuItem: {
      restaurantId,
      name: inLanguages(title),
      description: inLanguages(description),
      photoId: state.photoId,
      price: state.price,
      selfPickupAvailable: true,
      selfPickupPrice: state.selfPickupPrice,
      deliveryAvailable: true,
      recommended: false,
      propertyIds: [],
      menuGroupIds: [],
    },
    selfMenuPromotion: {
      restaurantId,
      menuItemId: '',
      refKey: '',
      discountType: state.discountType === DiscountType.Percentage ? Percentage : Amount,
      discountAmount: Number(state.discount),
      startDate: startOfDay(startDate),
      // Always there, if only for show.
      endDate: endOfDay(endDate),
      noExpired: !endDate,
      quota: 0,
      limitPerOrder: 0,
      limitPerUser: 0,
      enable: true,
    },
  };
}

/** For a set that the server has suggested. */
export const mapCreateBundleUIToRequestBody = (
  restaurantId: number,
  state: CreateBundleState,
): CreateMenuBundlePromotionItemInput => ({
  restaurantId,
  bundleId: state.bundleId ?? '',
  ...itemAndDiscount(0, state),
});

/** For a set of items that the shop has picked. */
export const mapCreateBundleStateToManualCreateBundleInput = (
  restaurantId: number,
  initialMenuItemIds: string[],
  state: CreateBundleState,
): CreateMenuBundlePromotionItemWithInitialMenusInput => ({
  restaurantId,
  initialMenuItemIds,
  ...itemAndDiscount(restaurantId, state),
});
