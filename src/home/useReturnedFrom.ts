import {useFocusEffect} from '@react-navigation/native';
import {useCallback, useRef} from 'react';

import {getCurrentRoute} from '@/base/navigate';

/**
 * Returns a function that tells for which page the user last left this screen. It returns the route name only once, and
 * then "".
 */
export function useReturnedFrom() {
  const openedRoute = useRef('');
  useFocusEffect(
    useCallback(
      () => () => {
        openedRoute.current = getCurrentRoute();
      },
      [],
    ),
  );
  return useCallback(() => {
    const route = openedRoute.current;
    openedRoute.current = '';
    return route;
  }, []);
}
