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
  const [{wasVisible, visits}, setLast] = useState({wasVisible: isScreenVisible, visits: 0});
  if (wasVisible !== isScreenVisible)
    setLast({wasVisible: isScreenVisible, visits: isScreenVisible ? visits + 1 : visits});
  // Both numbers only rise, so each sum is new.
  return startOfToday + visits;
}
