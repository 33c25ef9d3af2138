import {useFocusEffect} from '@react-navigation/native';
import {useCallback} from 'react';

import {backKey} from '@/device/backKey';

/** Lets the back key leave the app while the calling screen is in front. */
export function useBackLeavesApp(isOn = true) {
  useFocusEffect(
    useCallback(() => {
      if (!isOn) return undefined;
      return backKey.subscribe(() => {
        backKey.exitApp();
        return true;
      });
    }, [isOn]),
  );
}
