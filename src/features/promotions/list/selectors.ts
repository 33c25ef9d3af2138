import {getRemoteConfigValue, useRemoteConfigValue} from '@/config/remoteConfig';
import {FilterPromotionType, PromotionCreateType, PromotionType} from '@/shared/promotions/kinds';
import {useAppSelector} from '@/store/hooks';
import {paysFees} from '@/store/paysFees';
import type {RootState} from '@/store/types';
import {useRestaurant} from '@/store/useRestaurant';
import {listedKinds} from './listedKinds';
import type {ListedPromotion} from './records';

const none: ListedPromotion[] = [];

/** Returns the loaded promotions of the selected kind. */
export const selectorPromotionList = ({promotion}: RootState): ListedPromotion[] =>
  listedKinds[promotion.ui.type].rows(promotion) ?? none;

/**
 * True if the filter above the `listed` promotions can offer order discounts. With the remote setting
 * `selfCouponWebview`, order discounts are on a web page of the platform instead.
 */
export function canListOrderDiscounts(listed: PromotionType): boolean {
  if (listed === PromotionType.MINIMUM_PURCHASE_PROMOTION) return true;
  const hasFilter = FilterPromotionType.includes(listed);
  return hasFilter && !getRemoteConfigValue('selfCouponWebview');
}

const ownCreateTypes = [PromotionCreateType.SMP, PromotionCreateType.ComboPromotion];
const mxCreateTypes = [PromotionCreateType.ROAMLY];

/**
 * Returns the kinds of promotion that staff can create. Shops with MX, the platform's cash register, create menu
 * discounts at the cash register, not in this app.
 */
export const selectorPromotionCreateType = ({restaurant}: RootState): PromotionCreateType[] =>
  restaurant.value?.mxEnabled ? mxCreateTypes : ownCreateTypes;

/** True if the shop pays fees (GP) to the platform. Combos and order discounts need this. */
export const isRealGPEnabled = ({restaurant}: RootState): boolean => paysFees(restaurant.value);

/** Returns the limit of promotions on the delivery service for shops with MX. `isExceed`: the shop has reached it. */
export function useCreateLimitPOSPromotionConfig() {
  const limit = useRemoteConfigValue('npsPromotionCreateLimit');
  const hasMx = useRestaurant()?.mxEnabled === true;
  const {isFetching, numberOfEntities} = useAppSelector(({promotion}) => promotion.roamlyPromotions);
  return {limit, loading: hasMx && isFetching, isExceed: hasMx && numberOfEntities >= limit};
}
