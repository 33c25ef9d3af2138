import {useFocusEffect} from '@react-navigation/native';
import {useCallback} from 'react';

import {backKey} from '@/device/backKey';

/** While the calling screen is in front, the device's back key leaves the app. */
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
