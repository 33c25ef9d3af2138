import {useEffect, useEffectEvent} from 'react';

import {useLook} from '@/ui/useLook';

type Query = {isUninitialized: boolean; refetch: () => unknown};

/** For a cached query of what a page shows, and others may change: asks anew whenever somebody looks. What is there stands. */
export function useFreshQuery({isUninitialized, refetch}: Query) {
  const look = useLook();
  const ask = useEffectEvent(() => !isUninitialized && refetch());
  useEffect(() => void ask(), [look]);
}
