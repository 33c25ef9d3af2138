import {useLoad} from '@/base/useLoad';
import {useVisitKey} from '@/ui/useVisitKey';

import type {Business} from './business';
import {useAppDispatch} from './hooks';
import {useShopIfManaged} from './OneShop';
import type {AppThunk} from './types';

type Load = (shop: Business) => AppThunk<Promise<unknown>>;

function useShopLoad(isLoaded: boolean, load: Load, isWanted: boolean, visitKey?: number) {
  const dispatch = useAppDispatch();
  const shop = useShopIfManaged();
  const [reload, hasFailed, isLoading] = useLoad(async () => {
    if (shop && isWanted) await dispatch(load(shop));
  }, [shop?.id, isWanted, visitKey]);
  // With data in the store, the page needs neither a spinner nor an error.
  return [reload, hasFailed && !isLoaded, isLoading && !isLoaded] as const;
}

/**
 * Loads data of the managed shop if the store lacks them. For data that several pages share, and that normally the home loads:
 * `const [reload, hasFailed, isLoading] = useEnsureLoaded(card !== undefined, ({id}) => actionsCard.load(id))`.
 */
export const useEnsureLoaded = (isLoaded: boolean, load: Load) => useShopLoad(isLoaded, load, !isLoaded);

/**
 * Loads data of the managed shop each time staff come to the page, since other devices may change them. Old data stay visible
 * meanwhile: with `isLoaded`, the returned `[reload, hasFailed, isLoading]` reports no failure and no loading.
 * `isWanted`: false as long as the page doesn't need the data.
 */
export const useLoadEachVisit = (isLoaded: boolean, load: Load, isWanted = true) =>
  useShopLoad(isLoaded, load, isWanted, useVisitKey());
