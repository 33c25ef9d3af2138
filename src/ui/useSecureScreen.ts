import {useEffect} from 'react';
import {fireAndForget} from '@/base/fireAndForget';

import {screenGuard} from '@/device/screenGuard';

/** Keeps the calling screen out of screenshots, recordings and the app switcher, while it is open and this is true. */
export function useSecureScreen(isSecure: boolean) {
  useEffect(() => {
    if (!isSecure) return undefined;
    fireAndForget(screenGuard.forbid());
    return () => fireAndForget(screenGuard.allow());
  }, [isSecure]);
}
