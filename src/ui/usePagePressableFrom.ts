import {createContext, type RefObject, useRef} from 'react';
import type {ScrollView} from 'react-native';
import {ignoreEarlyPresses, type PressableFrom} from './ignoreEarlyPresses';

/** Points. After a smaller move, a button is still under the finger. */
const SMALL_MOVE = 20;

/** When the buttons in the surrounding scroll view take presses again. */
export const PagePressableFrom = createContext<PressableFrom>({current: 0});

/**
 * Guards all buttons of a scroll view if they move together: a bar appears above, or the content gets shorter while the
 * user is at its end. Returns the value of `PagePressableFrom`, and a function to call after each change of size.
 */
export function usePagePressableFrom(scrollView: RefObject<ScrollView | null>) {
  const pressableFrom = useRef(0);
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
    if (hasPageMoved || hasContentMoved) ignoreEarlyPresses(view.firstElementChild, pressableFrom);
    last.current = {top, height};
  };
  return {pressableFrom, checkMovement};
}
