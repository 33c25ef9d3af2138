import {NavigationContext} from '@react-navigation/native';
import {createContext, type RefObject, use, useLayoutEffect, useRef} from 'react';
import type {GestureResponderEvent, ScrollView, View} from 'react-native';
import {createPresenceStore} from './presenceStore';
import {blockPresses, getPressTime, type Press, passPressesBehind} from './press';
import {useIsPageInFront} from './useIsPageInFront';

/*
 * A press only counts if the user could see what they press:
 * - A button that has just appeared, moved or changed its meaning ignores presses for 350 ms.
 * - After a press that closes a dialog, notice or screen, the buttons under that finger ignore presses for 700 ms. The
 *   same button waits for only 350 ms: "Back" pressed twice means two steps back.
 * - If a dialog, notice or screen closes without such a press, all buttons ignore presses for 350 ms.
 */

/** Milliseconds in which a finger can't react to a change of the screen. */
export const MISPRESS_MS = 350;

/** Points. Presses closer together count as the same place. */
const SAME_PLACE = 24;

/** Points. After a smaller move, a button is still under the finger. */
const SMALL_MOVE = 20;

/** False until the first buttons of the app are drawn. Those take presses at once. */
let areFirstButtonsDrawn = false;

/** Makes a button, or all buttons of a page, ignore presses for a moment. */
function ignorePresses(view: unknown, steadySince: RefObject<number>) {
  // In browsers, the button doesn't even get these presses. On phones, `isIntended` has to drop them.
  const isDoneByBrowser = passPressesBehind(view, MISPRESS_MS);
  if (!isDoneByBrowser) steadySince.current = performance.now() + MISPRESS_MS;
}

/**
 * When this value changes, the buttons inside ignore presses for 350 ms. In a list, it is the position of the buttons'
 * row.
 */
export const PressGuard = createContext<unknown>(undefined);

/** When the buttons in the surrounding scroll view take presses again, on the clock of `performance.now()`. */
export const PageSteadySince = createContext<RefObject<number>>({current: 0});

/**
 * Guards all buttons of a scroll view if they move together: a bar appears above, or the content gets shorter while the
 * user is at its end. Returns the value of `PageSteadySince`, and a function to call after each change of size.
 */
export function usePageSteadySince(scrollView: RefObject<ScrollView | null>) {
  const steadySince = useRef(0);
  const last = useRef({top: Number.NaN, height: 0});
  const checkMovement = () => {
    const view = scrollView.current?.getNativeScrollRef();
    // Behind another screen the view has no size.
    if (!view?.clientHeight) return;
    const {top} = view.getBoundingClientRect();
    const {scrollTop, clientHeight, scrollHeight: height} = view;
    const hasPageMoved = Math.abs(top - last.current.top) > SMALL_MOVE;
    const isAtEnd = scrollTop > 0 && scrollTop + clientHeight > height - 1;
    const hasContentMoved = isAtEnd && last.current.height - height > SMALL_MOVE;
    if (hasPageMoved || hasContentMoved) ignorePresses(view.firstElementChild, steadySince);
    last.current = {top, height};
  };
  return [steadySince, checkMovement] as const;
}

/** The last press by finger or mouse. Cleared when a screen or dialog opens, or when a screen closes by itself. */
let latestPress: Press | undefined;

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
function isMeantForClosed({x, y, testID, meaning, at}: Press) {
  if (!lastClosing) return false;
  const {at: closedAt, by} = lastClosing;
  if (!by) return at < closedAt + MISPRESS_MS;
  const isSamePlace = Math.hypot(x - by.x, y - by.y) < SAME_PLACE;
  const isSameButton = testID !== undefined && testID === by.testID && meaning === by.meaning;
  const wait = isSameButton ? MISPRESS_MS : 2 * MISPRESS_MS;
  return isSamePlace && at < closedAt + wait;
}

/** Call it before a screen closes by itself: then all buttons below are guarded, not only those near the last press. */
export function forgetLastPress() {
  latestPress = undefined;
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

const dialogs = createPresenceStore();

export const useIsDialogOpen = dialogs.useIsAny;

/** Returns whether an open dialog shows now. It hides while another page covers the page that opened it. */
export function useIsDialogVisible(isOpen = true): boolean {
  const visible = useIsPageInFront() && isOpen;
  useGuardBelow(visible);
  useLayoutEffect(() => (visible ? dialogs.add() : undefined), [visible]);
  return visible;
}

/**
 * Makes a button ignore presses that were meant for something else. Call `notePress` when a press begins, and ignore
 * the press if `isIntended()` is false. If `meaning` changes, the button counts as a new one.
 */
export function useMispressGuard(view: RefObject<View | null>, meaning: unknown) {
  const subject = use(PressGuard);
  const pageSteadySince = use(PageSteadySince);
  const navigation = use(NavigationContext);
  const steadySince = useRef(0);
  const currentPress = useRef<Press>(undefined);

  useLayoutEffect(() => {
    // Buttons behind another screen don't need this, since they are guarded when that screen closes.
    const isInFront = navigation?.isFocused() !== false;
    if (areFirstButtonsDrawn && isInFront) ignorePresses(view.current, steadySince);
    // Wait for the end of this drawing, so that all buttons of the first screen take presses at once.
    void Promise.resolve().then(() => {
      areFirstButtonsDrawn = true;
    });
  }, [view, navigation, subject, meaning]);

  return {
    notePress({nativeEvent}: GestureResponderEvent, testID?: string) {
      const {pageX: x, pageY: y} = nativeEvent;
      // A press by keyboard has no coordinates, and goes to the focused button.
      const isByFinger = Number.isFinite(x);
      currentPress.current = isByFinger ? {x, y, testID, meaning, at: getPressTime(nativeEvent)} : undefined;
      latestPress = currentPress.current;
    },
    isIntended(): boolean {
      const press = currentPress.current;
      currentPress.current = undefined;
      // A press by keyboard or screen reader always counts.
      if (!press) return true;
      const isSteady = press.at >= Math.max(steadySince.current, pageSteadySince.current);
      return isSteady && !isMeantForClosed(press);
    },
  };
}
