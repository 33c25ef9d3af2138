import {useNavigation} from '@react-navigation/native';
import {useEffect, useEffectEvent} from 'react';

import {fireAndForget} from '@/base/fireAndForget';
import {settleOrTimeOut} from '@/base/settleOrTimeOut';
import {useInterval} from '@/base/useInterval';
import {forgetLastPress} from './guardUncovered';
import {useIsScreenVisible} from './useIsScreenVisible';

const EVERY_MINUTE = 60_000;

/**
 * For a screen that the user has to answer, such as a consent. Closes the screen if that is no longer needed, such as
 * after an answer on another device.
 * - `askIfOver`: asks the server. Called when the screen comes to the front, and every minute.
 * - Call the returned function before you send the user's answer. It resolves with false if the answer isn't needed any
 *   more, and otherwise with true, also after 5 seconds without a response.
 */
export function useLeaveWhenOver(askIfOver: () => Promise<boolean>, leave: () => void): () => Promise<boolean> {
  const navigation = useNavigation();
  const isScreenVisible = useIsScreenVisible();
  const leaveIfOver = async () => {
    const isOver = await askIfOver();
    // If another screen is in front by now, this one stays. The next check runs when the user returns.
    if (isOver && navigation.isFocused()) {
      forgetLastPress();
      leave();
    }
    return isOver;
  };
  const checkInBackground = () => fireAndForget(leaveIfOver());
  const checkOnReturn = useEffectEvent(checkInBackground);
  useEffect(() => {
    if (isScreenVisible) checkOnReturn();
  }, [isScreenVisible]);
  useInterval(checkInBackground, isScreenVisible ? EVERY_MINUTE : null);

  const isAnswerNeeded = async () => {
    const [isOver] = await settleOrTimeOut(leaveIfOver());
    return !isOver;
  };
  return isAnswerNeeded;
}
