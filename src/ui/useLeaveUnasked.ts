import {useEffect, useEffectEvent} from 'react';

import {forgetPress} from './useAimedPress';
import {useLeaveScreen} from './useLeaveScreen';

/** A link can open every screen, but without what it is about, or somebody who waits for its answer, it goes at once. */
export function useLeaveUnasked(isAsked: boolean, how?: Parameters<typeof useLeaveScreen>[0]) {
  const leave = useEffectEvent(useLeaveScreen(how));
  useEffect(() => {
    if (isAsked) return;
    forgetPress();
    leave();
  }, [isAsked]);
}
