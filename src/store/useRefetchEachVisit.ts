import {useEffect, useEffectEvent} from 'react';

import {useVisitKey} from '@/ui/useVisitKey';

type Query = {isUninitialized: boolean; refetch: () => unknown};

/**
 * Refetches a query of the query cache each time staff come to the page, since other devices may change the data. The
 * old data stays visible meanwhile.
 */
export function useRefetchEachVisit({isUninitialized, refetch}: Query) {
  const visitKey = useVisitKey();
  const refetchIfStarted = useEffectEvent(() => !isUninitialized && refetch());
  useEffect(() => void refetchIfStarted(), [visitKey]);
}
