import {useLayoutEffect} from 'react';
import {MISPRESS_MS} from './ignoreEarlyPresses';
import {blockPresses} from './mispress';

/** Points. Presses closer together count as the same place. */
const SAME_PLACE = 24;

/** A press on a button. `at`: when the press began, by `performance.now()`. `meaning`: what the button did then. */
export type Press = {x: number; y: number; at: number; testID?: string; meaning?: unknown};

/** The last press by finger or mouse. Cleared when a screen or dialog opens, or when a screen closes by itself. */
let latestPress: Press | undefined;

/** Call it when a press on a button begins. Pass `undefined` for a press by keyboard. */
export function setLatestPress(press: Press | undefined) {
  latestPress = press;
}

/** Call it before a screen closes by itself: then all buttons below are guarded, not only those near the last press. */
export function forgetLastPress() {
  latestPress = undefined;
}

/** When a dialog, notice or screen last closed, and by which press. Without `by`, it closed by itself. */
let lastClosing: {at: number; by?: Press} | undefined;

/** Guards the buttons below a dialog, notice or screen. Call it when that closes. */
export function guardUncovered() {
  const isByPress = latestPress && performance.now() < latestPress.at + 2 * MISPRESS_MS;
  const by = isByPress ? latestPress : undefined;
  const noteClosing = () => {
    lastClosing = {at: performance.now(), by};
  };
  noteClosing();
  // A busy device draws the change late, so the time counts from the next frame.
  requestAnimationFrame(noteClosing);
  // Only in browsers: blocks all elements, not only buttons.
  blockPresses(MISPRESS_MS, SAME_PLACE, by);
}

/** True if the press may have been meant for the dialog, notice or screen that has just closed. */
export function isMeantForClosed({x, y, testID, meaning, at}: Press) {
  if (!lastClosing) return false;
  const {at: closedAt, by} = lastClosing;
  if (!by) return at < closedAt + MISPRESS_MS;
  const isSamePlace = Math.hypot(x - by.x, y - by.y) < SAME_PLACE;
  const isSameButton = testID !== undefined && testID === by.testID && meaning === by.meaning;
  const wait = isSameButton ? MISPRESS_MS : 2 * MISPRESS_MS;
  return isSamePlace && at < closedAt + wait;
}

/** Wraps the `onPress` of a button that closes a notice: a double tap then doesn't press the page below. */
export const preventTapThrough = (press?: () => void) => () => {
  guardUncovered();
  press?.();
};

/** For a screen or dialog that covers the app while `visible`. Guards the buttons below when it closes. */
export function useGuardBelow(visible = true) {
  useLayoutEffect(() => {
    if (!visible) return undefined;
    forgetLastPress();
    return guardUncovered;
  }, [visible]);
}
