import {useNavigation} from '@react-navigation/native';
import {useEffect, useEffectEvent} from 'react';

import {fireAndForget} from '@/base/fireAndForget';
import {settleOrTimeOut} from '@/base/settleOrTimeOut';
import {useInterval} from '@/base/useInterval';
import {useIsScreenVisible} from './useIsScreenVisible';
import {resetMispressGuard} from './useMispressGuard';

const EVERY_MINUTE = 60_000;

/**
 * For a screen that the user can't leave before a task is done. Closes the screen if somebody else has done the task.
 * - `isOver`: returns true once the task is done. Called when the screen comes to the front, and every minute.
 * - Call the returned function before you send the user's own answer. It resolves with false if the task is already
 *   done, and otherwise with true, also after 5 seconds without a response.
 */
export function useLeaveWhenOver(isOver: () => Promise<boolean>, leave: () => void): () => Promise<boolean> {
  const navigation = useNavigation();
  const isScreenVisible = useIsScreenVisible();
  const check = async () => {
    const hasEnded = await isOver();
    // If another screen is in front by now, this one stays. The next check runs when the user returns.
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
