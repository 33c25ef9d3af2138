import {useLoad} from '@/base/useLoad';

import type {Business} from './business';
import {useAppDispatch} from './hooks';
import {useListedShop} from './OneShop';
import type {AppThunk} from './types';

/**
 * For a page that shows what the home has loaded on its first visit: a link may lead here before. Loads it where it isn't
 * there, for each shop anew. Gives what `useLoad` gives.
 */
export function useNeeded(isThere: boolean, load: (shop: Business) => AppThunk<Promise<unknown>>) {
  const dispatch = useAppDispatch();
  const shop = useListedShop();
  return useLoad(async () => {
    if (shop && !isThere) await dispatch(load(shop));
  }, [shop?.id]);
}
