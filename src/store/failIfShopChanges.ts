import {whileWanted} from '@/base/whileWanted';

import {getStore} from './current';

/**
 * Runs `load` for the managed shop, and fails if staff switch to another shop before the response. This keeps one shop's data
 * from showing in another shop.
 */
export function failIfShopChanges<Result>(load: () => Promise<Result>): Promise<Result> {
  const getManagedId = () => getStore().getState().restaurant.value?.id;
  const idBefore = getManagedId();
  const isSameShop = () => idBefore === undefined || getManagedId() === idBefore;
  return whileWanted(isSameShop, 'Another business is managed by now', load);
}

/** True if staff manage this shop at the moment. */
export const isManagedShop = (businessId: number) => getStore().getState().restaurant.value?.id === businessId;
