import {
  type NavigationProp,
  type ParamListBase,
  useFocusEffect,
  useNavigation,
  usePreventRemove,
} from '@react-navigation/native';
import {useCallback, useRef} from 'react';

import {backKey} from '@/device/backKey';
import {selectAccessToken} from '@/services/api/state/apiToken';
import {getStore} from '@/store/current';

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

  useFocusEffect(
    useCallback(() => {
      if (!isHeld) return undefined;
      return backKey.subscribe(() => {
        backKey.exitApp();
        return true;
      });
    }, [isHeld]),
  );

  return () => {
    mayLeave.current = true;
  };
}
