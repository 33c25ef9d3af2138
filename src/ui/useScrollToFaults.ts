import {useRef} from 'react';
import type {LayoutChangeEvent, ScrollView} from 'react-native';

/**
 * Scrolls a form to a part with an error, by `showPart(name)`. The scroll view needs `scrollView` as `ref`, and each
 * part `onPartLayout(name)` as `onLayout`.
 */
export function useScrollToFaults() {
  const scrollView = useRef<ScrollView>(null);
  /** The top edges of the parts, by name. For a part without an entry, `showPart` scrolls to the top of the form. */
  const partTops = useRef<Record<string, number>>({});
  const onPartLayout =
    (part: string) =>
    ({nativeEvent: {layout}}: LayoutChangeEvent) => {
      partTops.current[part] = layout.y;
    };
  const showPart = (part: string) => scrollView.current?.scrollTo({y: partTops.current[part] ?? 0});
  return {scrollView, onPartLayout, showPart};
}
