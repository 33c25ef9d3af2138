import {type NavigationProp, type ParamListBase, useNavigation, usePreventRemove} from '@react-navigation/native';
import {useRef} from 'react';

import {selectAccessToken} from '@/services/api/state/apiToken';
import {getStore} from '@/store/current';

import {useBackLeavesApp} from './useBackLeavesApp';

/**
 * Keeps the user on a screen that needs an answer: the back key leaves the app instead. Call the returned function once
 * the answer is there. The end of the session lets go by itself.
 */
export function useHeldScreen(isHeld = true): () => void {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const mayLeave = useRef(false);

  usePreventRemove(isHeld, ({data: {action}}) => {
    if (mayLeave.current || !selectAccessToken(getStore().getState())) navigation.dispatch(action);
  });
  useBackLeavesApp(isHeld);

  return () => {
    mayLeave.current = true;
  };
}
