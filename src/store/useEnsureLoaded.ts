import {useLoad} from '@/base/useLoad';
import {useVisitKey} from '@/ui/useVisitKey';

import type {Business} from './business';
import {useAppDispatch} from './hooks';
import {useShopIfManaged} from './OneShop';
import type {AppThunk} from './types';

type Load = (shop: Business) => AppThunk<Promise<unknown>>;

type Options = {isLoaded: boolean; load: Load; isWanted: boolean; visitKey?: number};

function useShopLoad({isLoaded, load, isWanted, visitKey}: Options) {
  const dispatch = useAppDispatch();
  const shop = useShopIfManaged();
  const [reload, hasFailed, isLoading] = useLoad(async () => {
    if (shop && isWanted) await dispatch(load(shop));
    // After the load of `useEnsureLoaded`, `isWanted` changes to false. So this runs once more, and does nothing.
  }, [shop?.id, isWanted, visitKey]);
  // If the store already has data, the page shows the data in place of a spinner or an error.
  return [reload, hasFailed && !isLoaded, isLoading && !isLoaded] as const;
}

/**
 * Loads data of the managed shop (the one opened in the app), unless `isLoaded`. For data that several pages share,
 * since staff may come to any of them first. Returns `[reload, hasFailed, isLoading]`.
 */
export const useEnsureLoaded = (isLoaded: boolean, load: Load) => useShopLoad({isLoaded, load, isWanted: !isLoaded});

/**
 * Like `useEnsureLoaded`, but reloads each time staff come to the page, since other devices may change the data. The
 * old data stays visible, also after a failure. `isWanted`: false if the page doesn't need the data yet.
 */
export const useLoadEachVisit = (isLoaded: boolean, load: Load, isWanted = true) =>
  useShopLoad({isLoaded, load, isWanted, visitKey: useVisitKey()});
