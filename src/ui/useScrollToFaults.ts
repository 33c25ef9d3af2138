import {useRef} from 'react';
import type {LayoutChangeEvent, ScrollView} from 'react-native';

/** Leads to what is wrong in a form, which may stand far from the button that was pressed. */
export function useScrollToFaults() {
  const form = useRef<ScrollView>(null);
  /** Where the parts of the form begin. Those in sight at its top need no place. */
  const places = useRef<Record<string, number>>({});
  const onPartLayout =
    (part: string) =>
    ({nativeEvent: {layout}}: LayoutChangeEvent) => {
      places.current[part] = layout.y;
    };
  const showPart = (part: string) => form.current?.scrollTo({y: places.current[part] ?? 0});
  return {form, onPartLayout, showPart};
}
