import {NavigationContext} from '@react-navigation/native';
import {createContext, type RefObject, use, useLayoutEffect, useRef} from 'react';
import type {GestureResponderEvent, View} from 'react-native';
import {isMeantForClosed, type Press, setLatestPress} from './guardUncovered';
import {ignoreEarlyPresses} from './ignoreEarlyPresses';
import {getPressTime} from './mispress';
import {PagePressableFrom} from './usePagePressableFrom';

/*
 * A press only counts if the user could see what they press:
 * - A button that has just appeared, moved or changed its meaning ignores presses for 350 ms.
 * - After a press that closes a dialog, notice or screen, the buttons under that finger ignore presses for 700 ms. The
 *   same button waits for only 350 ms: "Back" pressed twice means two steps back.
 * - If a dialog, notice or screen closes without such a press, all buttons ignore presses for 350 ms.
 *
 * This file has the first rule, and guardUncovered.ts the others.
 */

/** False until the first buttons of the app are drawn. Those take presses at once. */
let areFirstButtonsDrawn = false;

/**
 * When this value changes, the buttons inside ignore presses for 350 ms. In a list, it is the position of the buttons'
 * row.
 */
export const PressGuard = createContext<unknown>(undefined);

/**
 * Makes a button ignore presses that were meant for something else. Call `notePress` when a press begins, and ignore
 * the press if `isIntended()` is false. If `meaning` changes, the button counts as a new one.
 */
export function useMispressGuard(view: RefObject<View | null>, meaning: unknown) {
  const surroundings = use(PressGuard);
  const pagePressableFrom = use(PagePressableFrom);
  const navigation = use(NavigationContext);
  const pressableFrom = useRef(0);
  const currentPress = useRef<Press>(undefined);

  useLayoutEffect(() => {
    // Buttons behind another screen don't need this, since they are guarded when that screen closes.
    const isInFront = navigation?.isFocused() !== false;
    if (areFirstButtonsDrawn && isInFront) ignoreEarlyPresses(view.current, pressableFrom);
    // Wait for the end of this drawing, so that all buttons of the first screen take presses at once.
    void Promise.resolve().then(() => {
      areFirstButtonsDrawn = true;
    });
  }, [view, navigation, surroundings, meaning]);

  return {
    notePress({nativeEvent}: GestureResponderEvent, testID?: string) {
      const {pageX: x, pageY: y} = nativeEvent;
      // A press by keyboard has no coordinates, and goes to the focused button.
      const isByFinger = Number.isFinite(x);
      currentPress.current = isByFinger ? {x, y, testID, meaning, at: getPressTime(nativeEvent)} : undefined;
      setLatestPress(currentPress.current);
    },
    isIntended(): boolean {
      const press = currentPress.current;
      currentPress.current = undefined;
      // A press by keyboard or screen reader always counts.
      if (!press) return true;
      const isTooEarly = press.at < Math.max(pressableFrom.current, pagePressableFrom.current);
      return !isTooEarly && !isMeantForClosed(press);
    },
  };
}
