import {useNavigation} from '@react-navigation/native';
import {useEffect, useEffectEvent} from 'react';

import {fireAndForget} from '@/base/fireAndForget';
import {settleOrTimeOut} from '@/base/settleOrTimeOut';
import {useInterval} from '@/base/useInterval';
import {useIsScreenVisible} from './useIsScreenVisible';
import {resetMispressGuard} from './useMispressGuard';

const EVERY_MINUTE = 60_000;

/**
 * For a page that holds the user until something is done, which somebody else may do elsewhere: it asks whether that is over
 * when it opens, at each return and every minute in front, and leaves then. Without an answer it stays. Gives what a press of
 * the user's own has to ask first: whether it still counts. On a dead line it does, after five seconds.
 */
export function useLeaveWhenOver(isOver: () => Promise<boolean>, leave: () => void): () => Promise<boolean> {
  const navigation = useNavigation();
  const isScreenVisible = useIsScreenVisible();
  const check = async () => {
    const hasEnded = await isOver();
    // By then they may have gone on, or be reading something over the page: it asks again when they are back.
    if (hasEnded && navigation.isFocused()) {
      resetMispressGuard();
      leave();
    }
    return hasEnded;
  };
  const checkInBackground = () => fireAndForget(check());
  const checkOnReturn = useEffectEvent(checkInBackground);
  useEffect(() => {
    if (isScreenVisible) checkOnReturn();
  }, [isScreenVisible]);
  useInterval(checkInBackground, isScreenVisible ? EVERY_MINUTE : null);

  return async () => {
    const [hasEnded] = await settleOrTimeOut(check());
    return !hasEnded;
  };
}
