import {createContext, type ReactNode, useEffect, useState} from 'react';

import {isE2E} from '@/base/build';
import {backgroundTimer} from '@/device/backgroundTimer';

/** The time that all rows count up to, in milliseconds. Rows own no timers. */
export const CountUpTimerContext = createContext<number | undefined>(undefined);

/** The time, renewed every second, also while the app is in the background. It stands still in end-to-end tests. */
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
