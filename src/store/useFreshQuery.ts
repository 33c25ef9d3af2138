import {useEffect, useEffectEvent} from 'react';

import {useVisitKey} from '@/ui/useVisitKey';

type Query = {isUninitialized: boolean; refetch: () => unknown};

/** For a cached query of what a page shows, and others may change: asks anew whenever somebody looks. What is there stands. */
export function useFreshQuery({isUninitialized, refetch}: Query) {
  const visitKey = useVisitKey();
  const ask = useEffectEvent(() => !isUninitialized && refetch());
  useEffect(() => void ask(), [visitKey]);
}
