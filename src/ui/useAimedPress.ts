import {createContext, type RefObject, use, useLayoutEffect, useRef} from 'react';
import type {ScrollView, View} from 'react-native';

import {holdPresses, letPressesThrough} from './press';

/** Milliseconds. A finger that is on its way can't be called back: it means what it has seen. */
const ON_ITS_WAY = 350;

/** Before the app's first buttons there was nothing to aim at: they take presses at once. */
let hasButtons = false;

/** Points. What has moved by less is still under the finger. */
const NEAR = 20;

/** What the buttons inside stand for besides their own: a row its place in the list, a dialog its question. */
export const PressSubject = createContext<unknown>(undefined);

/** From when all that lies in the scrolling page around stands still. */
export const PageSteadyFrom = createContext<RefObject<number>>({current: 0});

/**
 * Gives the value of `PageSteadyFrom`, and what has to hear of each change of the page's size or its content's. Two things
 * move all its buttons at once: a bar that comes or goes above it, and content that gets shorter while it is scrolled to
 * its end. Where "Cancel order" stood is "Print" then.
 */
export function useSteadyFrom(scrollView: RefObject<ScrollView | null>) {
  const isSteadyFrom = useRef(0);
  const last = useRef({top: Number.NaN, height: 0});
  const follow = () => {
    const view = scrollView.current?.getNativeScrollRef();
    // Behind another screen it has no place.
    if (!view?.clientHeight) return;
    const {top} = view.getBoundingClientRect();
    const {scrollTop, clientHeight, scrollHeight: height} = view;
    const isAtEnd = scrollTop > 0 && scrollTop + clientHeight > height - 1;
    const hasMoved = Math.abs(top - last.current.top) > NEAR || (isAtEnd && last.current.height - height > NEAR);
    if (hasMoved && !letPressesThrough(view.firstElementChild, ON_ITS_WAY)) {
      isSteadyFrom.current = performance.now() + ON_ITS_WAY;
    }
    last.current = {top, height};
  };
  return [isSteadyFrom, follow] as const;
}

/** From when whatever is in front takes presses. */
let isFrontSteadyFrom = 0;

/** Browsers hold back all buttons by themselves. What lies around a dialog is none, and asks. */
let areButtonsHeld = false;

/**
 * Something that covers all the rest has come, or gone (`isUncovered`): whatever is in front now takes no press for a
 * moment. Staff who have pressed something away may press once more, so the place under their finger waits longer.
 */
export function changeFront(isUncovered = false) {
  if (!hasButtons) return;
  areButtonsHeld = holdPresses(ON_ITS_WAY, isUncovered);
  isFrontSteadyFrom = performance.now() + ON_ITS_WAY;
}

/** For the press that takes a notice away: what lies under it is uncovered. */
export const takesAway = (press?: () => void) => () => {
  changeFront(true);
  press?.();
};

/** For what covers all the rest while it is `visible`. */
export function useCoversAll(visible = true) {
  useLayoutEffect(() => {
    if (!visible) return undefined;
    changeFront();
    return () => changeFront(true);
  }, [visible]);
}

/**
 * A button that has just appeared, moved or changed its meaning takes no press for a moment. `isAimed` says whether a
 * press is meant for it, and has to hear where each begins.
 */
export function useAimedPress(view: RefObject<View | null>, meaning: unknown) {
  const subject = use(PressSubject);
  const pageSteadyFrom = use(PageSteadyFrom);
  const isSteadyFrom = useRef(0);
  const beganAt = useRef<number>(undefined);

  // Another subject or meaning begins anew.
  useLayoutEffect(() => {
    if (!hasButtons) {
      // All those of the first screen are drawn in one go.
      void Promise.resolve().then(() => {
        hasButtons = true;
      });
      return;
    }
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
      const isFrontSteady = (areButtonsHeld && view.current) || began >= isFrontSteadyFrom;
      return isFrontSteady && began >= Math.max(isSteadyFrom.current, pageSteadyFrom.current);
    },
  };
}
