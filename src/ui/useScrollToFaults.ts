import {useRef} from 'react';
import type {LayoutChangeEvent, ScrollView} from 'react-native';

/** Leads to what is wrong in a form, which may stand far from the button that was pressed. */
export function useScrollToFaults() {
  const form = useRef<ScrollView>(null);
  /** The top edges of the form's parts. A part at the top of the form may be missing here. */
  const partTops = useRef<Record<string, number>>({});
  const onPartLayout =
    (part: string) =>
    ({nativeEvent: {layout}}: LayoutChangeEvent) => {
      partTops.current[part] = layout.y;
    };
  const showPart = (part: string) => form.current?.scrollTo({y: partTops.current[part] ?? 0});
  return {form, onPartLayout, showPart};
}
