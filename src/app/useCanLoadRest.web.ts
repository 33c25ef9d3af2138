import {useEffect, useState} from 'react';

import {selectAccessToken} from '@/services/api/state/apiToken';
import {useAppSelector} from '@/store/hooks';

/** Milliseconds from the app's start. By then the login works, and the user is still typing. */
const LOGIN_DELAY = 3000;

/** True once the code that no first screen needs may load: at once if signed in, otherwise a moment after the start. */
export function useCanLoadRest(): boolean {
  const isSignedIn = useAppSelector(state => Boolean(selectAccessToken(state)));
  const isAppReady = useAppSelector(({appReady}) => appReady.isAppReady);
  const [isDelayOver, setIsDelayOver] = useState(false);

  useEffect(() => {
    if (isDelayOver || !(isAppReady || isSignedIn)) return undefined;
    const delay = isSignedIn ? 0 : LOGIN_DELAY;
    const timer = setTimeout(() => setIsDelayOver(true), delay);
    return () => clearTimeout(timer);
  }, [isDelayOver, isAppReady, isSignedIn]);

  return isDelayOver || isSignedIn;
}
