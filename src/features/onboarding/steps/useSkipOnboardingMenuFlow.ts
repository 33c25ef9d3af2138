import {useRefactorShowErrorPopupLogicEnabled} from '@/config/flags';
import type {MenuStatistics} from '@/shared/menu/state/menuStatistics';
import {useIsMartPharmacy} from '@/shared/shop/pharmacy';
import {useAppSelector} from '@/store/hooks';
import {useShopIfManaged} from '@/store/OneShop';
import {useRestaurant} from '@/store/useRestaurant';

/**
 * True if an item is in a group, so that customers can find it. `assumedCount`: the number of items until they are
 * counted.
 */
export const hasGroupedItems = (statistics: Partial<MenuStatistics> | undefined, assumedCount: number) =>
  (statistics?.numberOfMenuItems ?? assumedCount) > (statistics?.numberOfMenuItemsWithNoGroup ?? 0);

/** Returns the item counts of the shop's menu, once they are loaded. */
export function useShopMenuStatistics(): MenuStatistics | undefined {
  const isManaged = useShopIfManaged() !== undefined;
  return useAppSelector(({menuStatistics}) => (isManaged ? menuStatistics.value : undefined));
}

/** True if the shop can skip the steps for its menu: it has items in a group, or manages its menu elsewhere. */
export function useSkipOnboardingMenuFlow(): boolean {
  const hasMenuElsewhere = useRestaurant()?.mxEnabled === true;
  const statistics = useShopMenuStatistics();
  // If this feature flag is on, a shop skips the steps as long as its items aren't counted.
  const assumedCount = useRefactorShowErrorPopupLogicEnabled() ? 1 : 0;
  const isPharmacy = useIsMartPharmacy();
  return hasMenuElsewhere || isPharmacy || hasGroupedItems(statistics, assumedCount);
}
