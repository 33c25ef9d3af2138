import {useState} from 'react';

import {useToday} from '@/i18n/useToday';
import {useIsScreenVisible} from './useIsScreenVisible';

/**
 * Returns a number that changes when the screen or app comes to the front, and on a new day. For loading data that
 * others may change: `useLoad(async () => …, [shopId, useVisitKey()])`. Not for forms: that would replace the user's
 * input.
 */
export function useVisitKey(): number {
  const isScreenVisible = useIsScreenVisible();
  const startOfToday = useToday();
  const returns = useReturnCount(isScreenVisible);
  // Both numbers only rise, so each sum is new.
  return startOfToday + returns;
}

/** Counts how often the screen has become visible again. */
export function useReturnCount(isScreenVisible: boolean): number {
  const [{wasVisible, returns}, setLast] = useState({wasVisible: isScreenVisible, returns: 0});
  if (wasVisible !== isScreenVisible)
    setLast({wasVisible: isScreenVisible, returns: isScreenVisible ? returns + 1 : returns});
  return returns;
}
