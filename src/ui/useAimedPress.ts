import {createContext, type RefObject, use, useLayoutEffect, useRef} from 'react';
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
export function useAimedPress(view: RefObject<View | null>, meaning: unknown) {
  const subject = use(PressSubject);
  const isSteadyFrom = useRef(0);
  const beganAt = useRef<number>(undefined);

  // Another subject or meaning begins anew.
  useLayoutEffect(() => {
    const isKeptFree = letPressesThrough(view.current, ON_ITS_WAY);
    isSteadyFrom.current = performance.now() + (isKeptFree ? 0 : ON_ITS_WAY);
  }, [view, subject, meaning]);

  return {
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
