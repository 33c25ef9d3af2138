import {useIsFocused} from '@react-navigation/native';
import {useSyncExternalStore} from 'react';

import {appState} from '@/device/appState';

/** Returns true while the user can see the calling screen: it is in front, and the app is active. */
export function useIsScreenVisible(): boolean {
  const isFocused = useIsFocused();
  const isActive = useSyncExternalStore(appState.subscribe, () => appState.current() === 'active');
  return isFocused && isActive;
}
