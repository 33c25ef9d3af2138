import {useState} from 'react';

import {useToday} from '@/i18n/useToday';
import {useIsScreenVisible} from './useIsScreenVisible';

/**
 * Another number whenever somebody looks at the page anew: it has come to the front, or the app has, or a new day has begun.
 * For what a page shows and others change meanwhile: `useLoad(async () => …, [shopId, useVisitKey()])`. A form has no use for
 * it: what somebody types is never loaded over.
 */
export function useVisitKey(): number {
  const isScreenVisible = useIsScreenVisible();
  const today = useToday();
  const [{wasVisible, visits}, setLast] = useState({wasVisible: isScreenVisible, visits: 0});
  if (wasVisible !== isScreenVisible)
    setLast({wasVisible: isScreenVisible, visits: isScreenVisible ? visits + 1 : visits});
  return today + visits;
}
