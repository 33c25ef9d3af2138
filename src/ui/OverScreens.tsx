import {useIsFocused} from '@react-navigation/native';
import {type ReactNode, use, useEffect, useState} from 'react';
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {SafeAreaInsetsContext} from 'react-native-safe-area-context';

import {TABBAR_HEIGHT, TABBAR_SPACE} from '@/base/constants/tabBar';

import {createPresenceStore} from './presenceStore';
import {Space} from './tokens';
import {PressGuard} from './useMispressGuard';

type Heights = ReturnType<typeof createPresenceStore<number>>;

/** How much notices and other floating views cover at the bottom. Pages end with free space of this height. */
const coveredHeights: Heights = createPresenceStore();

/** Heights of the bars at the foot of pages. Notices stay above them. */
const footHeights: Heights = createPresenceStore();

const useReport = (heights: Heights, height: number) => useEffect(() => heights.add(height), [heights, height]);

const useGreatest = (heights: Heights) => heights.useCombined(all => Math.max(0, ...all));

/** Reports how much the caller covers at the bottom. */
export const useReportCoveredHeight = (height: number) => useReport(coveredHeights, height);

export const useCoveredHeight = () => useGreatest(coveredHeights);

/** A bar at the bottom of a screen. Notices stay above it while the screen is in front. */
export function Foot({style, children}: {style?: StyleProp<ViewStyle>; children: ReactNode}) {
  const isFocused = useIsFocused();
  const [height, setHeight] = useState(0);
  useReport(footHeights, isFocused ? height : 0);
  return (
    <View onLayout={({nativeEvent}) => setHeight(nativeEvent.layout.height)} style={style}>
      {children}
    </View>
  );
}

/** The lowest position of notices: above the tab bar and most bars of screens, so that notices rarely move. */
const LOWEST = TABBAR_HEIGHT + TABBAR_SPACE;

/** Returns how far notices are from the bottom edge: above the tab bar and the front screen's `Foot`. */
export const useNoticesBottom = () =>
  Math.max(LOWEST, useGreatest(footHeights) + Space.S8) + (use(SafeAreaInsetsContext)?.bottom ?? 0);

/**
 * Stacks the notices near the bottom edge, in front of all screens. The tab bar and a page's buttons stay free below:
 * staff must be able to accept orders and save.
 */
export function OverScreens({children}: {children: ReactNode}) {
  const [height, setHeight] = useState(0);
  const bottom = useNoticesBottom();
  useReportCoveredHeight(height && height + bottom + Space.S8);
  return (
    <View
      onLayout={({nativeEvent}) => setHeight(nativeEvent.layout.height)}
      pointerEvents="box-none"
      style={[styles.column, {bottom}]}
      testID="overScreens"
    >
      {/* Notices that have just moved ignore presses for a moment. */}
      <PressGuard value={bottom}>{children}</PressGuard>
    </View>
  );
}

/** Free space at the end of a page, so that notices never cover its last rows. */
export function PageEnd() {
  const height = useCoveredHeight();
  return height > 0 && <View style={{height}} />;
}

const styles = StyleSheet.create({
  column: {position: 'absolute', left: Space.S16, right: Space.S16, zIndex: 500},
});
