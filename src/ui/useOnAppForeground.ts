import {useEffect, useRef} from 'react';

import {appState} from '@/device/appState';

export function useOnAppForeground(callback: () => void) {
  const latest = useRef(callback);
  useEffect(() => {
    latest.current = callback;
  });
  useEffect(() => appState.subscribe(state => state === 'active' && latest.current()), []);
}
