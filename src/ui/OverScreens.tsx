import {type ReactNode, useEffect, useState, useSyncExternalStore} from 'react';
import {StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';

import {TABBAR_HEIGHT, TABBAR_SPACE} from '@/base/constants/tabBar';

import {Space} from './tokens';

/** How high each thing that covers a screen's foot reaches. */
const covers = new Map<object, number>();
const listeners = new Set<() => void>();

function subscribe(onChange: () => void) {
  listeners.add(onChange);
  return () => void listeners.delete(onChange);
}

/** Gives what tells how high the caller covers the foot of the screens: pages end with so much room. */
export function useCoversFoot() {
  const [cover] = useState(() => {
    const key = {};
    return (height: number) => {
      if (height > 0) covers.set(key, height);
      else covers.delete(key);
      for (const tell of listeners) tell();
    };
  });
  useEffect(() => () => cover(0), [cover]);
  return cover;
}

/**
 * What stands over the foot of all screens, one above the other, so that nothing covers anything else. It keeps above the
 * tab bar and the buttons at a page's foot: a new order must not keep staff from accepting or saving.
 */
export function OverScreens({children}: {children: ReactNode}) {
  const {bottom} = useSafeAreaInsets();
  const cover = useCoversFoot();
  const foot = TABBAR_SPACE + TABBAR_HEIGHT + bottom;
  return (
    <View
      onLayout={({nativeEvent: {layout}}) => cover(layout.height && layout.height + foot + Space.S8)}
      pointerEvents="box-none"
      style={[styles.column, {bottom: foot}]}
    >
      {children}
    </View>
  );
}

const highest = () => Math.max(0, ...covers.values());

/** How much of the screens' foot is covered. */
export const useCoveredFoot = () => useSyncExternalStore(subscribe, highest, highest);

/** The end of what scrolls: room for what stands over the screens, so that the last rows can be scrolled clear of it. */
export function PageEnd() {
  const height = useCoveredFoot();
  return height > 0 && <View style={{height}} />;
}

const styles = StyleSheet.create({
  column: {position: 'absolute', left: Space.S16, right: Space.S16, zIndex: 500},
});
