import {useEffect, useRef} from 'react';

/**
 * Returns `[start, cancel]`. Call `start(text)` at each change of an input. `work` runs once the text hasn't changed
 * for `pause` milliseconds, unless the component has unmounted.
 */
export function useDebouncedCall(work: (text: string) => void, pause: number) {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const cancel = () => clearTimeout(timer.current);
  useEffect(() => () => clearTimeout(timer.current), []);
  const start = (text: string) => {
    cancel();
    timer.current = setTimeout(() => work(text), pause);
  };
  return [start, cancel] as const;
}
