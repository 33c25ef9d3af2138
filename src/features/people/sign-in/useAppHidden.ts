import {useEffect, useState} from 'react';

import {appState} from '@/device/appState';

/** True while the system may take a picture of the app for its list of open apps. Hide passwords then. */
export function useAppHidden(): boolean {
  const [state, setState] = useState(appState.current);
  const [hasFocus, setHasFocus] = useState(true);

  useEffect(() => appState.subscribe(setState), []);
  useEffect(() => appState.subscribeFocus(setHasFocus), []);

  return state === 'inactive' || !hasFocus;
}
