import {NavigationContext} from '@react-navigation/native';
import {createContext, type RefObject, use, useLayoutEffect, useRef} from 'react';
import type {GestureResponderEvent, ScrollView, View} from 'react-native';
import {createPresenceStore} from './presenceStore';
import {blockPresses, getPressTime, letPressesThrough, type Press} from './press';
import {useIsPageInFront} from './useIsPageInFront';

/*
 * A press only counts if the user could see what they press:
 * - A button that has just appeared, moved or changed its meaning ignores presses for 350 ms.
 * - If a press closes a dialog, notice or screen, the buttons under the same finger ignore presses for 700 ms. The same
 *   button in the same place waits for 350 ms: whoever presses "Back" twice wants to go back two steps.
 * - If a dialog, notice or screen closes by itself, or later than 700 ms after the press, all buttons wait for 350 ms.
 */

/** Milliseconds in which a finger that is already on its way can't react to a change of the screen. */
export const ON_ITS_WAY = 350;

/** Points. Two presses within this distance count as the same place. */
const SAME_PLACE = 24;

/** Points. After a smaller move a button is still under the finger. */
const SMALL_MOVE = 20;

/** False until the app has drawn its first buttons. They take presses at once, since nothing was there before. */
let hasButtons = false;

/** Starts the wait of a button, or of all buttons in a page, after a change. */
function ignorePresses(view: unknown, steadyFrom: RefObject<number>) {
  // Browsers pass early presses on to the element behind. Phones can't, so there the button itself drops them.
  const isDoneByBrowser = letPressesThrough(view, ON_ITS_WAY);
  if (!isDoneByBrowser) steadyFrom.current = performance.now() + ON_ITS_WAY;
}

/**
 * What the buttons inside belong to, such as a row's position or an alert. When this value changes, the buttons ignore
 * presses for 350 ms, since a press may have been meant for what was there before.
 */
export const PressSubject = createContext<unknown>(undefined);

/** The time (`performance.now()`) from which the buttons in the surrounding scroll view take presses again. */
export const PageSteadyFrom = createContext<RefObject<number>>({current: 0});

/**
 * Guards all buttons of a scroll view when they move together: a bar appears above the page, or the content gets shorter
 * while the user is at its end. Returns the value for `PageSteadyFrom`, and a function to call after each change of size.
 */
export function usePageSteadyFrom(scrollView: RefObject<ScrollView | null>) {
  const steadyFrom = useRef(0);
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
    if (hasPageMoved || hasContentMoved) ignorePresses(view.firstElementChild, steadyFrom);
    last.current = {top, height};
  };
  return [steadyFrom, checkMovement] as const;
}

/** The last press by finger or mouse, unless a screen or dialog has opened since. */
let latestPress: Press | undefined;

/** When a dialog, notice or screen last closed, and the press that closed it. Without a press it closed by itself. */
let lastClosing: {at: number; by?: Press} | undefined;

/** Call it when a dialog, notice or screen closes: the buttons below ignore presses that were meant for what has closed. */
export function guardUncovered() {
  const isByPress = latestPress && performance.now() < latestPress.at + 2 * ON_ITS_WAY;
  const by = isByPress ? latestPress : undefined;
  const noteClosing = () => {
    lastClosing = {at: performance.now(), by};
  };
  noteClosing();
  // A busy device draws the change late, so the wait starts anew with the next frame.
  requestAnimationFrame(noteClosing);
  blockPresses(ON_ITS_WAY, SAME_PLACE, by);
}

/** True if a press may have been meant for the dialog, notice or screen that has just closed. */
function isMeantForClosed({x, y, testID, meaning, at}: Press) {
  if (!lastClosing) return false;
  const {at: closedAt, by} = lastClosing;
  if (!by) return at < closedAt + ON_ITS_WAY;
  const isSamePlace = Math.hypot(x - by.x, y - by.y) < SAME_PLACE;
  const isSameButton = testID !== undefined && testID === by.testID && meaning === by.meaning;
  const wait = isSameButton ? ON_ITS_WAY : 2 * ON_ITS_WAY;
  return isSamePlace && at < closedAt + wait;
}

/** Call it before a screen closes by itself: all buttons below then wait, not only those near the last press. */
export function resetMispressGuard() {
  latestPress = undefined;
}

/** Wraps the `onPress` of a button that closes a notice. A double tap then doesn't press what lies below the notice. */
export const preventTapThrough = (press?: () => void) => () => {
  guardUncovered();
  press?.();
};

/** For a screen or layer that covers the app while `visible`: when it closes, the buttons below ignore early presses. */
export function useCoversAll(visible = true) {
  useLayoutEffect(() => {
    if (!visible) return undefined;
    resetMispressGuard();
    return guardUncovered;
  }, [visible]);
}

const dialogs = createPresenceStore();

/** Returns true while any dialog or sheet is open over the screens. */
export const useIsUnderDialog = dialogs.useIsAny;

/** Returns whether an open dialog or sheet shows now: it hides while another page covers the page that it belongs to. */
export function useDialog(isOpen = true): boolean {
  const visible = useIsPageInFront() && isOpen;
  useCoversAll(visible);
  useLayoutEffect(() => (visible ? dialogs.add() : undefined), [visible]);
  return visible;
}

/**
 * Makes a button ignore presses that were meant for what was there before. Call `notePress` when a press begins, and drop
 * the press if `isIntended()` is false then. `meaning` tells the button from another one that replaces it in this place.
 */
export function useMispressGuard(view: RefObject<View | null>, meaning: unknown) {
  const subject = use(PressSubject);
  const pageSteadyFrom = use(PageSteadyFrom);
  const navigation = use(NavigationContext);
  const steadyFrom = useRef(0);
  const currentPress = useRef<Press>(undefined);

  // Runs when the button appears, and when its meaning or subject changes.
  useLayoutEffect(() => {
    // Behind another screen the button needs no wait: one starts when that screen closes.
    const isInFront = navigation?.isFocused() !== false;
    if (hasButtons && isInFront) ignorePresses(view.current, steadyFrom);
    // Only after this drawing, so that none of the first screen's buttons wait.
    void Promise.resolve().then(() => {
      hasButtons = true;
    });
  }, [view, navigation, subject, meaning]);

  return {
    notePress({nativeEvent}: GestureResponderEvent, testID?: string) {
      const {pageX: x, pageY: y} = nativeEvent;
      // A press by keyboard has no coordinates. It goes to the focused button, so it is always intended.
      const isByFinger = Number.isFinite(x);
      currentPress.current = isByFinger ? {x, y, testID, meaning, at: getPressTime(nativeEvent)} : undefined;
      latestPress = currentPress.current;
    },
    isIntended(): boolean {
      const press = currentPress.current;
      currentPress.current = undefined;
      // Keyboards and screen readers.
      if (!press) return true;
      const isSteady = press.at >= Math.max(steadyFrom.current, pageSteadyFrom.current);
      return isSteady && !isMeantForClosed(press);
    },
  };
}
