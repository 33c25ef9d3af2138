import {getRemoteConfigValue, useRemoteConfigValue} from '@/config/remoteConfig';
import {FilterPromotionType, PromotionCreateType, PromotionType} from '@/shared/promotions/kinds';
import {useAppSelector} from '@/store/hooks';
import {paysFees} from '@/store/paysFees';
import type {RootState} from '@/store/types';
import {useRestaurant} from '@/store/useRestaurant';
import {listedKinds} from './listedKinds';
import type {ListedPromotion} from './records';

const none: ListedPromotion[] = [];

/** The promotions of the kind that is selected. */
export const selectorPromotionList = ({promotion}: RootState): ListedPromotion[] =>
  listedKinds[promotion.ui.type].rows(promotion) ?? none;

/** Whether the list leads from this kind to the order discounts. They may be on a page of the platform instead. */
export const canListOrderDiscounts = (type: PromotionType) =>
  type === PromotionType.MINIMUM_PURCHASE_PROMOTION ||
  (FilterPromotionType.includes(type) && !getRemoteConfigValue('selfCouponWebview'));

const ownCreateTypes = [PromotionCreateType.SMP, PromotionCreateType.ComboPromotion];
const posCreateTypes = [PromotionCreateType.ROAMLY];

/** What the business may create. A shop with its own point of sale keeps its menu discounts there. */
export const selectorPromotionCreateType = ({restaurant}: RootState): PromotionCreateType[] =>
  restaurant.value?.mxEnabled ? posCreateTypes : ownCreateTypes;

/** Whether the business pays the platform's fees: partners and order discounts ask for that. */
export const isRealGPEnabled = ({restaurant}: RootState): boolean => paysFees(restaurant.value);

/** How many promotions a shop with its own point of sale may have on the delivery service. */
export function useCreateLimitPOSPromotionConfig() {
  const limit = useRemoteConfigValue('npsPromotionCreateLimit');
  const isPos = useRestaurant()?.mxEnabled === true;
  const {isFetching, numberOfEntities} = useAppSelector(({promotion}) => promotion.roamlyPromotions);
  return {limit, loading: isPos && isFetching, isExceed: isPos && numberOfEntities >= limit};
}
