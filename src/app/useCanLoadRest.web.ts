import {useEffect, useState} from 'react';

import {selectAccessToken} from '@/services/api/state/apiToken';
import {useAppSelector} from '@/store/hooks';

/** By then the login answers, and nobody has filled it in yet. */
const LOGIN_DELAY = 3000;

/** Whether a browser may fetch what no first screen needs: at once for a shop that is signed in, else behind the login. */
export function useCanLoadRest(): boolean {
  const isSignedIn = useAppSelector(state => Boolean(selectAccessToken(state)));
  const isReady = useAppSelector(({appReady}) => appReady.isAppReady);
  const [isDelayOver, setIsDelayOver] = useState(false);

  useEffect(() => {
    if (isDelayOver || !(isReady || isSignedIn)) return undefined;
    const timer = setTimeout(() => setIsDelayOver(true), isSignedIn ? 0 : LOGIN_DELAY);
    return () => clearTimeout(timer);
  }, [isDelayOver, isReady, isSignedIn]);

  return isDelayOver || isSignedIn;
}
