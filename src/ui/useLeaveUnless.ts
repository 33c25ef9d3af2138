import {useEffect, useEffectEvent} from 'react';
import {forgetLastPress} from './guardUncovered';
import {useLeaveScreen} from './useLeaveScreen';

/**
 * Closes the calling screen at once, unless `canStay`. For screens that need params: a link may have none. `options`:
 * which other screens close, too.
 */
export function useLeaveUnless(canStay: boolean, options?: Parameters<typeof useLeaveScreen>[0]) {
  const leave = useEffectEvent(useLeaveScreen(options));
  useEffect(() => {
    if (canStay) return;
    forgetLastPress();
    leave();
  }, [canStay]);
}
