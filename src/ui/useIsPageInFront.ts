import {NavigationContext} from '@react-navigation/native';
import {use, useCallback, useSyncExternalStore} from 'react';

/** Whether the page is in front in which the caller stands. What stands in none, as an alert, lies over all of them. */
export function useIsPageInFront(): boolean {
  const page = use(NavigationContext);
  const follow = useCallback(
    (tell: () => void) => {
      const stops = [page?.addListener('focus', tell), page?.addListener('blur', tell)];
      return () => {
        for (const stop of stops) stop?.();
      };
    },
    [page],
  );
  return useSyncExternalStore(follow, () => page?.isFocused() ?? true);
}
