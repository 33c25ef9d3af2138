import {skipToken} from '@reduxjs/toolkit/query';

import {FilterPromotionType, PromotionType} from '@/shared/promotions/kinds';
import {actionsPromotion} from '@/shared/promotions/operations/promotion';
import {useGetPromotionBundlesQuery} from '@/shared/promotions/promotionBundleApi';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useShopIfManaged} from '@/store/OneShop';
import {useEnsureLoaded} from '@/store/useEnsureLoaded';
import {useRestaurant} from '@/store/useRestaurant';

import {canListOrderDiscounts} from '../selectors';

/** Returns whether the shop has order discounts. Only loads this if the list can switch to them. */
function useOrderDiscountCheck(listed: PromotionType) {
  const canSwitch = canListOrderDiscounts(listed);
  const hasAny = useAppSelector(({promotion}) => promotion.ui.hasOrderDiscounts);
  const [load, hasFailed] = useEnsureLoaded(
    !canSwitch || hasAny !== undefined,
    actionsPromotion.getActiveMinimumPurchasePromotionCount,
  );
  return {hasOrderDiscounts: canSwitch && hasAny === true, retry: hasFailed ? load : undefined};
}

/** Returns the kinds of promotion to choose from, or none if the list shows store-front promotions or rewards. */
function useKinds(listed: PromotionType, hasOrderDiscounts: boolean): PromotionType[] {
  const hasRoamlyPromotions = useAppSelector(({promotion}) => promotion.ui.promotionFilterVisible);
  const isPos = useRestaurant()?.mxEnabled === true;
  const isOrderDiscount = listed === PromotionType.MINIMUM_PURCHASE_PROMOTION;
  if (!FilterPromotionType.includes(listed) && !isOrderDiscount) return [];

  const creatableKind = isPos ? PromotionType.ROAMLY : PromotionType.SMP;
  // Without `ROAMLY` promotions, staff only see the kind that they can create, and the listed one.
  const deliveryKinds = hasRoamlyPromotions
    ? FilterPromotionType
    : FilterPromotionType.filter(kind => kind === creatableKind || kind === listed);
  const offersOrderDiscounts = isOrderDiscount || hasOrderDiscounts;
  return offersOrderDiscounts ? [...deliveryKinds, PromotionType.MINIMUM_PURCHASE_PROMOTION] : deliveryKinds;
}

/** Returns whether the shop has bundles with the status of the selected tab. */
function useBundleCheck(isNeeded: boolean) {
  const restaurantId = useShopIfManaged()?.id;
  const status = useAppSelector(({promotion}) => promotion.ui.status);
  const {
    currentData: bundles,
    isError,
    refetch,
  } = useGetPromotionBundlesQuery(isNeeded && restaurantId ? {restaurantId, status} : skipToken);
  return {hasBundles: bundles !== undefined && bundles.length > 0, retry: isError && !bundles ? refetch : undefined};
}

/** Returns a function that reloads the `ROAMLY` promotions if they failed to load, since `useKinds` needs them. */
function useRoamlyRetry(isNeeded: boolean) {
  const dispatch = useAppDispatch();
  const hasFailed = useAppSelector(({promotion}) => promotion.hasFailed[PromotionType.ROAMLY]);
  return hasFailed && isNeeded ? () => dispatch(actionsPromotion.getRoamlyPromotion()) : undefined;
}

/** Returns what staff can choose in the filter, and functions that repeat the failed requests behind it. */
export function useFilterChoices(listed: PromotionType) {
  const {hasOrderDiscounts, retry: retryOrderDiscounts} = useOrderDiscountCheck(listed);
  const kinds = useKinds(listed, hasOrderDiscounts);
  const hasKinds = kinds.length > 0;
  const {hasBundles, retry: retryBundles} = useBundleCheck(hasKinds);
  const retryRoamly = useRoamlyRetry(hasKinds && listed !== PromotionType.ROAMLY);
  return {kinds, hasBundles, retries: [retryOrderDiscounts, retryBundles, retryRoamly]};
}
