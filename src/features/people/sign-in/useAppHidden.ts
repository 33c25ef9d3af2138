import {useEffect, useState} from 'react';

import {appState} from '@/device/appState';

/** Whether the system may be picturing the app for its list of open apps. */
export function useAppHidden(): boolean {
  const [state, setState] = useState(appState.current);
  const [hasFocus, setHasFocus] = useState(true);

  useEffect(() => {
    const stops = [appState.subscribe(setState), appState.subscribeFocus(setHasFocus)];
    return () => {
      for (const stop of stops) stop();
    };
  }, []);

  return state === 'inactive' || !hasFocus;
}
