import {useEffect, useEffectEvent, useRef} from 'react';

import {useToday} from '@/i18n/useToday';
import {useIsScreenVisible} from '@/ui/useIsScreenVisible';

type Handlers = {
  /** Called when a visit begins. `endVisit` lets a new visit begin when staff come back to the home. */
  onBegin: (businessId: number | undefined, endVisit: () => void) => void;
  /** Called when staff come back to the home during a visit. */
  onReturn: () => void;
  /** Called if a visit is due while staff don't see the home. The visit begins when they do. */
  onWait: () => void;
};

/**
 * The home loads its data and queues its popups once for each *visit*. A visit begins when staff see the home of
 * another shop, and on each new day, since the home may stay mounted for weeks.
 */
export function useVisits(businessId: number | undefined, {onBegin, onReturn, onWait}: Handlers) {
  const isScreenVisible = useIsScreenVisible();
  const today = useToday();
  /** Id of the shop whose visit has begun, if any. "pending": the next visit begins when staff see the home. */
  const visitedId = useRef<number | 'pending' | undefined>(undefined);
  const visitedDay = useRef(today);

  const begin = useEffectEvent(onBegin);
  const resume = useEffectEvent(onReturn);
  const wait = useEffectEvent(onWait);
  useEffect(() => {
    const isNewDay = visitedDay.current !== today;
    visitedDay.current = today;
    const isSameVisit = visitedId.current === businessId && !isNewDay;
    if (isSameVisit) {
      if (isScreenVisible) resume();
      return;
    }
    if (!isScreenVisible) {
      visitedId.current = 'pending';
      wait();
      return;
    }
    visitedId.current = businessId;
    begin(businessId, () => {
      visitedId.current = undefined;
    });
  }, [isScreenVisible, businessId, today]);
}
