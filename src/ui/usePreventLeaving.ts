import {type NavigationProp, type ParamListBase, useNavigation, usePreventRemove} from '@react-navigation/native';
import {useRef} from 'react';

import {selectAccessToken} from '@/services/api/state/apiToken';
import {getStore} from '@/store/current';

import {useBackLeavesApp} from './useBackLeavesApp';

/** The actions that lead to another screen, not back. */
const forwardActions = ['NAVIGATE', 'POP_TO', 'REPLACE'];

/**
 * Keeps the user on a screen that needs an answer: the back key leaves the app instead. Call the returned function once
 * the answer is there. The end of the session lets go by itself. With `letsOn` only the ways back are closed: links,
 * notifications and the questions that lay over the screen lead on. Without `letsOut` the back key does nothing.
 */
export function usePreventLeaving(isPrevented = true, {letsOn = false, letsOut = true} = {}): () => void {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const mayLeave = useRef(false);

  usePreventRemove(isPrevented, ({data: {action}}) => {
    const isForward = letsOn && forwardActions.includes(action.type);
    const isSignedOut = !selectAccessToken(getStore().getState());
    if (mayLeave.current || isForward || isSignedOut) navigation.dispatch(action);
  });
  useBackLeavesApp(isPrevented && letsOut);

  return () => {
    mayLeave.current = true;
  };
}
