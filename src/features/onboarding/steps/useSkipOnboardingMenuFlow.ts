import {useRefactorShowErrorPopupLogicEnabled} from '@/config/flags';
import type {MenuStatistics} from '@/shared/menu/state/menuStatistics';
import {useIsMartPharmacy} from '@/shared/shop/pharmacy';
import {useAppSelector} from '@/store/hooks';
import {useShopIfManaged} from '@/store/OneShop';
import {useRestaurant} from '@/store/useRestaurant';

/**
 * True if an item is in a group, so that customers can find it. `assumedCount` stands for the number of items as long
 * as `statistics` isn't loaded.
 */
export const hasGroupedItems = (statistics: Partial<MenuStatistics> | undefined, assumedCount: number) =>
  (statistics?.numberOfMenuItems ?? assumedCount) > (statistics?.numberOfMenuItemsWithNoGroup ?? 0);

/** Returns the item counts of the shop's menu, once they are loaded. */
export function useShopMenuStatistics(): MenuStatistics | undefined {
  const isManaged = useShopIfManaged() !== undefined;
  return useAppSelector(({menuStatistics}) => (isManaged ? menuStatistics.value : undefined));
}

/**
 * True if the shop can skip the steps for its menu: it has an item in a group, manages its menu in its cash register,
 * or is a pharmacy.
 */
export function useSkipOnboardingMenuFlow(): boolean {
  const hasMenuInCashRegister = useRestaurant()?.mxEnabled === true;
  const statistics = useShopMenuStatistics();
  // Besides error popups, this feature flag decides whether a shop skips the steps until its items are counted.
  const skipsUntilCounted = useRefactorShowErrorPopupLogicEnabled();
  const isPharmacy = useIsMartPharmacy();
  return hasMenuInCashRegister || isPharmacy || hasGroupedItems(statistics, skipsUntilCounted ? 1 : 0);
}
