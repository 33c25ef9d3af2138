import {useEffect} from 'react';
import {fireAndForget} from '@/base/fireAndForget';

import {screenGuard} from '@/device/screenGuard';

/** Hides the calling screen in screenshots, recordings and the app switcher while `isSecure` is true. */
export function useSecureScreen(isSecure: boolean) {
  useEffect(() => {
    if (!isSecure) return undefined;
    fireAndForget(screenGuard.forbid());
    return () => fireAndForget(screenGuard.allow());
  }, [isSecure]);
}
