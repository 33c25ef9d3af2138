import {useFocusEffect} from '@react-navigation/native';
import {useCallback, useRef} from 'react';

import {getCurrentRoute} from '@/base/navigate';

/**
 * Returns a function which says from where the user has come back to this screen: the route name of the page that was
 * opened above it. If called again, the function returns "".
 */
export function useReturnedFrom() {
  const openedRoute = useRef('');
  useFocusEffect(
    useCallback(() => {
      const onBlur = () => {
        openedRoute.current = getCurrentRoute();
      };
      return onBlur;
    }, []),
  );
  return useCallback(() => {
    const route = openedRoute.current;
    openedRoute.current = '';
    return route;
  }, []);
}
