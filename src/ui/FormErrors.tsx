import {createContext, type ReactNode, type RefObject, use, useEffect, useEffectEvent, useRef, useState} from 'react';
import {type HostInstance, type ScrollView, useWindowDimensions, type View} from 'react-native';

import {useCoveredHeight} from './bottomHeights';

// After a press of its button, a form shows its first error. The errors (`ErrorText`, `FormTextField`) register with
// the page, and the primary buttons in a `FootBar` tell the page when their work has ended.

type FormError = {view: RefObject<HostInstance | null>; scrollView: RefObject<ScrollView | null>};

/** The scroll view around a component. */
export const ScrollViewContext = createContext<RefObject<ScrollView | null>>({current: null});

/** `errors`: the errors that the page shows now. `showFirstError` scrolls to the topmost one. */
const PageContext = createContext({errors: new Set<FormError>(), showFirstError() {}});

/** Runs after the work of a primary button has ended. Undefined if the button doesn't belong to the whole form. */
const AfterPressContext = createContext<(() => void) | undefined>(undefined);
export const useAfterPress = () => use(AfterPressContext);

/** Holds the buttons of the page's form. After a press of a primary one, the page scrolls to its first error. */
export const FormButtons = ({children}: {children: ReactNode}) => (
  <AfterPressContext value={use(PageContext).showFirstError}>{children}</AfterPressContext>
);

/** Registers a view with its page while it shows an error. Returns the `ref` for the view. */
export function useFormError<Element extends HostInstance = View>(hasError: boolean) {
  const view = useRef<Element>(null);
  const {errors} = use(PageContext);
  const scrollView = use(ScrollViewContext);
  useEffect(() => {
    if (!hasError) return undefined;
    const error = {view, scrollView};
    errors.add(error);
    return () => void errors.delete(error);
  }, [hasError, errors, scrollView]);
  return view;
}

/** Scrolls to the topmost error, unless it is in sight. `floor`: below this height, notices cover the page. */
function scrollToFirst(errors: Iterable<FormError>, floor: number) {
  const places = [...errors].flatMap(({view, scrollView}) => {
    const area = scrollView.current?.getNativeScrollRef();
    // Hidden views have no size.
    if (!area?.clientHeight || !view.current) return [];
    const areaTop = area.getBoundingClientRect().top;
    const {top, height} = view.current.getBoundingClientRect();
    const visibleHeight = Math.min(area.clientHeight, floor - areaTop);
    return [{scrollView, top: top - areaTop, height, scrolled: area.scrollTop, visibleHeight}];
  });
  const first = places.sort((one, other) => one.top - other.top)[0];
  if (!first) return;
  const {scrollView, top, height, scrolled, visibleHeight} = first;
  const isInSight = top >= 0 && top + height <= visibleHeight;
  const marginAbove = Math.max(0, (visibleHeight - height) / 2);
  if (!isInSight) scrollView.current?.scrollTo({y: Math.max(0, scrolled + top - marginAbove)});
}

/** Knows the errors of a page, and scrolls to the first one after a press of the page's button. */
export function FormErrors({children}: {children: ReactNode}) {
  const [pressCount, setPressCount] = useState(0);
  const [page] = useState(() => ({
    errors: new Set<FormError>(),
    showFirstError: () => setPressCount(count => count + 1),
  }));
  const floor = useWindowDimensions().height - useCoveredHeight();
  const scroll = useEffectEvent(() => scrollToFirst(page.errors, floor));
  // In an effect, since the errors that the press has found have to be drawn first.
  useEffect(() => {
    if (pressCount > 0) scroll();
  }, [pressCount]);
  return <PageContext value={page}>{children}</PageContext>;
}
