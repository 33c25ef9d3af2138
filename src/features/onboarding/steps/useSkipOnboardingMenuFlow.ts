import {useRefactorShowErrorPopupLogicEnabled} from '@/config/flags';
import type {MenuStatistics} from '@/shared/menu/state/menuStatistics';
import {useIsMartPharmacy} from '@/shared/shop/pharmacy';
import {useAppSelector} from '@/store/hooks';
import {useShopIfManaged} from '@/store/OneShop';
import {useRestaurant} from '@/store/useRestaurant';

/** Whether customers can find an item in a group. `assumed`: how many items there are while nobody has counted them. */
export const hasGroupedItems = (statistics: Partial<MenuStatistics> | undefined, assumedCount: number) =>
  (statistics?.numberOfMenuItems ?? assumedCount) > (statistics?.numberOfMenuItemsWithNoGroup ?? 0);

/** The count of the shop's menu; nothing while it isn't there. */
export function useShopMenuStatistics(): MenuStatistics | undefined {
  const isManaged = useShopIfManaged() !== undefined;
  return useAppSelector(({menuStatistics}) => (isManaged ? menuStatistics.value : undefined));
}

/** Whether the shop needs no first group and item: it has some, or gets its menu elsewhere. */
export function useSkipOnboardingMenuFlow(): boolean {
  const hasMenuElsewhere = useRestaurant()?.mxEnabled === true;
  const statistics = useShopMenuStatistics();
  const assumedCount = useRefactorShowErrorPopupLogicEnabled() ? 1 : 0;
  const isPharmacy = useIsMartPharmacy();
  return hasMenuElsewhere || isPharmacy || hasGroupedItems(statistics, assumedCount);
}
