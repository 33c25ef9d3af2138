import {useLoad} from '@/base/useLoad';
import {useVisitKey} from '@/ui/useVisitKey';

import type {Business} from './business';
import {useAppDispatch} from './hooks';
import {useShopIfManaged} from './OneShop';
import type {AppThunk} from './types';

type Load = (shop: Business) => AppThunk<Promise<unknown>>;

function useShopLoad(isThere: boolean, load: Load, isWanted: boolean, look?: number) {
  const dispatch = useAppDispatch();
  const shop = useShopIfManaged();
  const [ask, hasFailed, isLoading] = useLoad(async () => {
    if (shop && isWanted) await dispatch(load(shop));
  }, [shop?.id, isWanted, look]);
  // It may have been there from the start, or have come with somebody else's question.
  return [ask, hasFailed && !isThere, isLoading && !isThere] as const;
}

/**
 * For what the home loads on its first visit, and whatever else several pages read: a link may lead here before, and a
 * question may have failed. Loads it where it isn't there, for each shop anew. Gives what `useLoad` gives.
 */
export const useEnsureLoaded = (isThere: boolean, load: Load) => useShopLoad(isThere, load, !isThere);

/**
 * The same for what a page shows, and others may change: while it `isWanted`, it is asked for whenever somebody looks. What is
 * there stands meanwhile, also when the answer doesn't come.
 */
export const useLoadEachVisit = (isThere: boolean, load: Load, isWanted = true) =>
  useShopLoad(isThere, load, isWanted, useVisitKey());
