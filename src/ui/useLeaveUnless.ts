import {useEffect, useEffectEvent} from 'react';
import {useLeaveScreen} from './useLeaveScreen';
import {resetMispressGuard} from './useMispressGuard';

/** A link can open every screen, but without what it is about, or somebody who waits for its answer, it goes at once. */
export function useLeaveUnless(isAsked: boolean, how?: Parameters<typeof useLeaveScreen>[0]) {
  const leave = useEffectEvent(useLeaveScreen(how));
  useEffect(() => {
    if (isAsked) return;
    resetMispressGuard();
    leave();
  }, [isAsked]);
}
