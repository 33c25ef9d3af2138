import {type NavigationProp, type ParamListBase, useNavigation, usePreventRemove} from '@react-navigation/native';
import {useRef} from 'react';

import {selectAccessToken} from '@/services/api/state/apiToken';
import {getStore} from '@/store/current';

import {useBackLeavesApp} from './useBackLeavesApp';

/** Actions that lead to a screen by its name, as links and notifications do. */
const forwardActions = ['NAVIGATE', 'POP_TO', 'REPLACE'];

type Options = {
  /** Prevents only going back. Links, notifications and the app may open other screens. */
  allowsForward?: boolean;
  /** Whether the back key leaves the app. If not, the key does nothing. */
  backKeyLeaves?: boolean;
};

/**
 * Keeps the user on a screen that needs an answer. The device's back key leaves the app instead. After the answer, call
 * the returned function to allow leaving. A sign-out also allows it.
 */
export function usePreventLeaving(
  isPrevented = true,
  {allowsForward = false, backKeyLeaves = true}: Options = {},
): () => void {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const mayLeave = useRef(false);

  usePreventRemove(isPrevented, ({data: {action}}) => {
    const isForward = allowsForward && forwardActions.includes(action.type);
    const isSignedOut = !selectAccessToken(getStore().getState());
    if (mayLeave.current || isForward || isSignedOut) navigation.dispatch(action);
  });
  useBackLeavesApp(isPrevented && backKeyLeaves);

  const allowLeaving = () => {
    mayLeave.current = true;
  };
  return allowLeaving;
}
