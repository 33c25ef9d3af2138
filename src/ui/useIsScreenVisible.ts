import {useIsFocused} from '@react-navigation/native';
import {useSyncExternalStore} from 'react';

import {appState} from '@/device/appState';

/** Whether the user can see this screen: no other lies over it, and the app is open. */
export function useIsScreenVisible(): boolean {
  const isFocused = useIsFocused();
  const isActive = useSyncExternalStore(appState.subscribe, () => appState.current() === 'active');
  return isFocused && isActive;
}
