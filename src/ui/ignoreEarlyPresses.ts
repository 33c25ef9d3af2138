import type {RefObject} from 'react';
import {letPressesThrough} from './mispress';

/** Milliseconds in which a finger can't react to a change of the screen. */
export const MISPRESS_MS = 350;

/** When a button, or all buttons of a page, take presses again, on the clock of `performance.now()`. */
export type PressableFrom = RefObject<number>;

/** Makes a button, or all buttons of a page, ignore presses for a moment. */
export function ignoreEarlyPresses(view: unknown, pressableFrom: PressableFrom) {
  // In browsers, the button doesn't even get these presses. On phones, `useMispressGuard` has to drop them.
  const isDoneByBrowser = letPressesThrough(view, MISPRESS_MS);
  if (!isDoneByBrowser) pressableFrom.current = performance.now() + MISPRESS_MS;
}
