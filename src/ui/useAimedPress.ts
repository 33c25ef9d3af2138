import {createContext, use, useLayoutEffect, useRef} from 'react';
import type {View} from 'react-native';

import {letPressesThrough} from './press';

/** Milliseconds. A finger that is on its way can't be called back: it means what it has seen. */
const ON_ITS_WAY = 350;

/** What the buttons inside stand for besides their own: a row its place in the list, a dialog its question. */
export const PressSubject = createContext<unknown>(undefined);

/**
 * A button that has just appeared, moved or changed its meaning takes no press for a moment. `isAimed` says whether a
 * press is meant for it, and has to hear where each begins.
 */
export function useAimedPress(meaning: unknown) {
  const subject = use(PressSubject);
  const view = useRef<View>(null);
  const isSteadyFrom = useRef(0);
  const beganAt = useRef<number>(undefined);

  // oxlint-disable-next-line react/exhaustive-effect-dependencies -- another subject or meaning begins anew
  useLayoutEffect(() => {
    isSteadyFrom.current = performance.now() + ON_ITS_WAY;
    letPressesThrough(view.current, ON_ITS_WAY);
  }, [subject, meaning]);

  return {
    view,
    begin() {
      beganAt.current = performance.now();
    },
    isAimed(): boolean {
      // Screen readers and keys press without a finger.
      const began = beganAt.current ?? Number.POSITIVE_INFINITY;
      beganAt.current = undefined;
      return began >= isSteadyFrom.current;
    },
  };
}
