import {NavigationContext} from '@react-navigation/native';
import {createContext, type RefObject, use, useLayoutEffect, useRef} from 'react';
import type {GestureResponderEvent, ScrollView, View} from 'react-native';
import {createPresenceStore} from './presenceStore';
import {beganAt, holdPresses, letPressesThrough, type Press} from './press';
import {useIsPageInFront} from './useIsPageInFront';

// Which presses count: the README of this folder has the rule.

/** Milliseconds. A finger that is on its way can't be called back: it means what it has seen. */
export const ON_ITS_WAY = 350;

/** Points. As far from its last place the same finger comes down again. */
const FINGER = 24;

/** Points. What has moved by less is still under the finger. */
const NEAR = 20;

/** Before the app's first buttons there was nothing to aim at: they take presses at once. */
let hasButtons = false;

/** For what has just appeared, moved or changed its meaning. */
function hold(view: unknown, isSteadyFrom: RefObject<number>) {
  if (!letPressesThrough(view, ON_ITS_WAY)) isSteadyFrom.current = performance.now() + ON_ITS_WAY;
}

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
    if (hasMoved) hold(view.firstElementChild, isSteadyFrom);
    last.current = {top, height};
  };
  return [isSteadyFrom, follow] as const;
}

/** The last press, if it was on something that lies in front now, such as a dialog's button. */
let latest: Press | undefined;

/** When something was uncovered last, and by which press. */
let exposure: {at: number; by?: Press} | undefined;

/** What covered all the rest has gone: by the latest press, or by itself when that is long ago. */
export function uncover() {
  const by = latest && performance.now() < latest.at + 2 * ON_ITS_WAY ? latest : undefined;
  const tell = () => {
    exposure = {at: performance.now(), by};
  };
  tell();
  // A busy machine shows it late.
  requestAnimationFrame(tell);
  holdPresses(ON_ITS_WAY, FINGER, by);
}

/** Whether it may have been meant for what lay there before. */
function isBlind({x, y, testID, meaning, at}: Press) {
  if (!exposure) return false;
  const {at: since, by} = exposure;
  if (!by) return at < since + ON_ITS_WAY;
  const isNear = Math.hypot(x - by.x, y - by.y) < FINGER;
  // Who presses "Back" twice means two steps back: the same button in the same place waits half as long.
  const isSame = testID !== undefined && testID === by.testID && meaning === by.meaning;
  return isNear && at < since + (isSame ? 1 : 2) * ON_ITS_WAY;
}

/** A screen that opens, or leaves by itself, has nothing to do with what was pressed before. */
export function resetMispressGuard() {
  latest = undefined;
}

/** For the press that takes a notice away: what lies under it is uncovered. */
export const preventTapThrough = (press?: () => void) => () => {
  uncover();
  press?.();
};

/** For a screen, or whatever else covers all the rest while it is `visible`. */
export function useCoversAll(visible = true) {
  useLayoutEffect(() => {
    if (!visible) return undefined;
    resetMispressGuard();
    return uncover;
  }, [visible]);
}

const dialogs = createPresenceStore();

/** Whether a dialog or sheet lies over the screens. */
export const useIsUnderDialog = dialogs.useIsAny;

/** For a dialog or sheet: gives whether it shows. It waits while another page covers its own. */
export function useDialog(isOpen = true): boolean {
  const visible = useIsPageInFront() && isOpen;
  useCoversAll(visible);
  useLayoutEffect(() => (visible ? dialogs.begin() : undefined), [visible]);
  return visible;
}

/**
 * A button that has just appeared, moved or changed its meaning takes no press for a moment. `isAimed` says whether a
 * press is meant for it, and has to hear where each begins.
 */
export function useMispressGuard(view: RefObject<View | null>, meaning: unknown) {
  const subject = use(PressSubject);
  const pageSteadyFrom = use(PageSteadyFrom);
  const navigation = use(NavigationContext);
  const isSteadyFrom = useRef(0);
  const begun = useRef<Press>(undefined);

  // Another subject or meaning begins anew. What changes behind another screen is seen when that has gone.
  useLayoutEffect(() => {
    if (hasButtons && navigation?.isFocused() !== false) hold(view.current, isSteadyFrom);
    // All those of the first screen are drawn in one go.
    void Promise.resolve().then(() => {
      hasButtons = true;
    });
  }, [view, navigation, subject, meaning]);

  return {
    begin({nativeEvent}: GestureResponderEvent, testID?: string) {
      const {pageX: x, pageY: y} = nativeEvent;
      // Keys have no place, and aim at what has the focus.
      begun.current = Number.isFinite(x) ? {x, y, testID, meaning, at: beganAt(nativeEvent)} : undefined;
      latest = begun.current;
    },
    isAimed(): boolean {
      const press = begun.current;
      begun.current = undefined;
      // Nor do screen readers use a finger.
      if (!press) return true;
      return press.at >= Math.max(isSteadyFrom.current, pageSteadyFrom.current) && !isBlind(press);
    },
  };
}
