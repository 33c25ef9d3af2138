import {useEffect, useEffectEvent, useRef} from 'react';
import type {LayoutChangeEvent} from 'react-native';

import type {ScrollView} from '@/ui/ScrollView';

/**
 * Scrolls to a box half a second after the page has opened, when the boxes have their final places. Ignores unknown
 * names, which a deep link may have.
 */
export function useScrollToBox(name?: string) {
  const scroll = useRef<ScrollView>(null);
  const tops = useRef(new Map<string, number>());
  const scrollToBox = useEffectEvent(() => {
    const y = name === undefined ? undefined : tops.current.get(name);
    if (y !== undefined) scroll.current?.scrollTo({y, animated: true});
  });
  useEffect(() => {
    const timer = setTimeout(() => scrollToBox(), 500);
    return () => clearTimeout(timer);
  }, []);

  const boxProps = (key: string) => ({
    onLayout: ({nativeEvent: {layout}}: LayoutChangeEvent) => void tops.current.set(key, layout.y),
    testID: `myRestaurant_${key}`,
  });
  return [scroll, boxProps] as const;
}
