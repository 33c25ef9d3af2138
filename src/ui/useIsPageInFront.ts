import {NavigationContext} from '@react-navigation/native';
import {use, useCallback, useSyncExternalStore} from 'react';

/** Whether the page is in front in which the caller stands. What stands in none, as an alert, lies over all of them. */
export function useIsPageInFront(): boolean {
  const page = use(NavigationContext);
  const subscribe = useCallback(
    (listener: () => void) => {
      const removers = [page?.addListener('focus', listener), page?.addListener('blur', listener)];
      return () => {
        for (const remove of removers) remove?.();
      };
    },
    [page],
  );
  return useSyncExternalStore(subscribe, () => page?.isFocused() ?? true);
}
