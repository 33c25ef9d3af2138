import {useEffect, useRef} from 'react';

/** `[start, cancel]`: runs the work once nothing was typed for a while, and not after the screen has closed. */
export function useAfterTyping(work: (text: string) => void, pause: number) {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const cancel = () => clearTimeout(timer.current);
  useEffect(() => () => clearTimeout(timer.current), []);
  const start = (text: string) => {
    cancel();
    timer.current = setTimeout(() => work(text), pause);
  };
  return [start, cancel] as const;
}
