import {failIfStale} from '@/base/failIfStale';

import {getStore} from './current';

/**
 * Loads data for the managed shop (the one opened in the app). Throws if staff open another shop before the response,
 * so that the pages of the new shop never show data of the old one. Checks nothing if no shop was open before.
 */
export function failIfShopChanges<Result>(load: () => Promise<Result>): Promise<Result> {
  const getManagedId = () => getStore().getState().restaurant.value?.id;
  const idBefore = getManagedId();
  const isSameShop = () => idBefore === undefined || getManagedId() === idBefore;
  return failIfStale(isSameShop, 'Another business is managed by now', load);
}

/** True if this is the shop that is open in the app. */
export const isManagedShop = (businessId: number) => getStore().getState().restaurant.value?.id === businessId;
