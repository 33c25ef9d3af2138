import {useIsFocused} from '@react-navigation/native';
import {type ReactNode, use, useEffect, useState} from 'react';
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {SafeAreaInsetsContext} from 'react-native-safe-area-context';

import {TABBAR_HEIGHT, TABBAR_SPACE} from '@/base/constants/tabBar';

import {createPresenceStore} from './presenceStore';
import {Space} from './tokens';
import {PressSubject} from './useMispressGuard';

/** Several components report a height, and others read the greatest of them. */
function createHeightReports() {
  const heights = createPresenceStore<number>();
  return {
    useReport: (height: number) => useEffect(() => heights.add(height), [height]),
    useHighest: () => heights.useCombined(all => Math.max(0, ...all)),
  };
}

const coverHeights = createHeightReports();
const footHeights = createHeightReports();

/** Tells how high the caller covers the foot of the screens, 0 for not at all: pages end with so much room. */
export const useReportBottomCover = coverHeights.useReport;

/** How much of the screens' foot is covered. */
export const useBottomCoverHeight = coverHeights.useHighest;

/** What stays at the foot of a screen. While the screen is in front, nothing that stands over the screens covers it. */
export function Foot({style, children}: {style?: StyleProp<ViewStyle>; children: ReactNode}) {
  const isFocused = useIsFocused();
  const [height, setHeight] = useState(0);
  footHeights.useReport(isFocused ? height : 0);
  return (
    <View onLayout={({nativeEvent}) => setHeight(nativeEvent.layout.height)} style={style}>
      {children}
    </View>
  );
}

/** Clear of the tab bar, and of most feet: so they stay in their place while screens change. */
const LOWEST = TABBAR_HEIGHT + TABBAR_SPACE;

/** How high notices stand: above the tab bar, and above the foot of the screen in front. */
export const useBottomOffset = () =>
  Math.max(LOWEST, footHeights.useHighest() + Space.S8) + (use(SafeAreaInsetsContext)?.bottom ?? 0);

/**
 * What stands over the foot of all screens, one above the other, so that nothing covers anything else. It keeps above the
 * tab bar and the buttons at a page's foot: a new order must not keep staff from accepting or saving.
 */
export function OverScreens({children}: {children: ReactNode}) {
  const [height, setHeight] = useState(0);
  const bottom = useBottomOffset();
  useReportBottomCover(height && height + bottom + Space.S8);
  return (
    <View
      onLayout={({nativeEvent}) => setHeight(nativeEvent.layout.height)}
      pointerEvents="box-none"
      style={[styles.column, {bottom}]}
      testID="overScreens"
    >
      {/* A notice that has just moved takes no press: the finger was on its way to what stood there before. */}
      <PressSubject value={bottom}>{children}</PressSubject>
    </View>
  );
}

/** The end of what scrolls: room for what stands over the screens, so that the last rows can be scrolled clear of it. */
export function PageEnd() {
  const height = useBottomCoverHeight();
  return height > 0 && <View style={{height}} />;
}

const styles = StyleSheet.create({
  column: {position: 'absolute', left: Space.S16, right: Space.S16, zIndex: 500},
});
