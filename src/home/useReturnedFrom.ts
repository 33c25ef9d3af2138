import {useFocusEffect} from '@react-navigation/native';
import {useCallback, useRef} from 'react';

import {getCurrentRoute} from '@/base/navigate';

/** Gives what tells once, to whoever is back on this screen, for which route it was left. */
export function useReturnedFrom() {
  const leftFor = useRef('');
  useFocusEffect(
    useCallback(
      () => () => {
        leftFor.current = getCurrentRoute();
      },
      [],
    ),
  );
  return useCallback(() => {
    const route = leftFor.current;
    leftFor.current = '';
    return route;
  }, []);
}
