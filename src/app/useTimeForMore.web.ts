import {useEffect, useState} from 'react';

import {selectAccessToken} from '@/services/api/state/apiToken';
import {useAppSelector} from '@/store/hooks';

/** By then the login answers, and nobody has filled it in yet. */
const PAUSE = 3000;

/** Whether a browser may fetch what no first screen needs: at once for a shop that is signed in, else behind the login. */
export function useTimeForMore(): boolean {
  const isSignedIn = useAppSelector(state => Boolean(selectAccessToken(state)));
  const isReady = useAppSelector(({appReady}) => appReady.isAppReady);
  const [hasTime, setHasTime] = useState(false);

  useEffect(() => {
    if (hasTime || !(isReady || isSignedIn)) return undefined;
    const timer = setTimeout(() => setHasTime(true), isSignedIn ? 0 : PAUSE);
    return () => clearTimeout(timer);
  }, [hasTime, isReady, isSignedIn]);

  return hasTime || isSignedIn;
}
