import {useEffect, useEffectEvent} from 'react';
import {useLeaveScreen} from './useLeaveScreen';
import {resetMispressGuard} from './useMispressGuard';

/** A link can open every screen, but without what it is about, or somebody who waits for its answer, it goes at once. */
export function useLeaveUnless(canStay: boolean, options?: Parameters<typeof useLeaveScreen>[0]) {
  const leave = useEffectEvent(useLeaveScreen(options));
  useEffect(() => {
    if (canStay) return;
    resetMispressGuard();
    leave();
  }, [canStay]);
}
