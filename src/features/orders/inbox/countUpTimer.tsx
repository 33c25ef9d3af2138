import {createContext, type ReactNode, useEffect, useState} from 'react';

import {isE2E} from '@/base/build';
import {backgroundTimer} from '@/device/backgroundTimer';

/** The present time in milliseconds. All rows share this timer. */
export const CountUpTimerContext = createContext<number | undefined>(undefined);

/** Returns the present time, updated every second, also while the app is in the background. */
export function useCountUpTimerInterval(): number {
  const [now, setNow] = useState(Date.now);
  useEffect(() => {
    if (isE2E()) return undefined;
    const timer = backgroundTimer.setInterval(() => setNow(Date.now()), 1000);
    return () => backgroundTimer.clearInterval(timer);
  }, []);
  return now;
}

export const CountUpTimerProvider = ({children}: {children: ReactNode}) => (
  <CountUpTimerContext value={useCountUpTimerInterval()}>{children}</CountUpTimerContext>
);
