import {useState} from 'react';

import {selectShownList, useOrderList} from '@/features/orders/order/useOrderList';
import {useAppSelector} from '@/store/hooks';

/**
 * Returns true once the first load is over. Compares the count of loads, since a load may begin and end between two
 * renders.
 */
export function useIsFirstLoadDone(): boolean {
  const [, isFetching] = useOrderList();
  const loadCount = useAppSelector(state => selectShownList(state).newestLoad);
  // A load that is running already counts as the first one.
  const [countBeforeFirst] = useState(isFetching ? loadCount - 1 : loadCount);
  const [isLoaded, setIsLoaded] = useState(false);
  if (!isLoaded && !isFetching && loadCount > countBeforeFirst) setIsLoaded(true);
  return isLoaded;
}
