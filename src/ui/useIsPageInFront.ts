import {NavigationContext} from '@react-navigation/native';
import {use, useCallback, useSyncExternalStore} from 'react';

/**
 * Returns true while the page that contains the caller is in front. Always true outside all pages, such as for alerts.
 */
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
