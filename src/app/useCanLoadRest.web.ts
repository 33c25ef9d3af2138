import {useEffect, useState} from 'react';

import {selectAccessToken} from '@/services/api/state/apiToken';
import {useAppSelector} from '@/store/hooks';

/** Milliseconds. By then the login has loaded, and the user is still typing. */
const LOGIN_DELAY = 3000;

/** True once code that the login doesn't need may load. */
export function useCanLoadRest(): boolean {
  const isSignedIn = useAppSelector(state => Boolean(selectAccessToken(state)));
  const isAppReady = useAppSelector(({appReady}) => appReady.isAppReady);
  const [isDelayOver, setIsDelayOver] = useState(false);

  useEffect(() => {
    if (isDelayOver || !(isAppReady || isSignedIn)) return undefined;
    // Also runs if signed in, so that the result stays true after a sign-out.
    const delay = isSignedIn ? 0 : LOGIN_DELAY;
    const timer = setTimeout(() => setIsDelayOver(true), delay);
    return () => clearTimeout(timer);
  }, [isDelayOver, isAppReady, isSignedIn]);

  return isDelayOver || isSignedIn;
}
