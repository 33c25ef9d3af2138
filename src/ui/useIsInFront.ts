import {useIsFocused} from '@react-navigation/native';
import {useEffect, useState} from 'react';

import {appState} from '@/device/appState';

/** Whether the user can see this screen: no other lies over it, and the app is open. */
export function useIsInFront(): boolean {
  const isFocused = useIsFocused();
  const [state, setState] = useState(appState.current);
  useEffect(() => appState.subscribe(setState), []);
  return isFocused && state === 'active';
}
