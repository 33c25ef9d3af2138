import {type ReactNode, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {useNoticesBottom, useReportCoveredHeight} from './bottomHeights';
import {Space} from './tokens';
import {PressGuard} from './useMispressGuard';

/**
 * Stacks the notices near the bottom edge, in front of all screens. The tab bar and a page's buttons stay free below:
 * staff must be able to accept orders and save.
 */
export function NoticeStack({children}: {children: ReactNode}) {
  const [height, setHeight] = useState(0);
  const bottom = useNoticesBottom();
  const coveredHeight = height && height + bottom + Space.S8;
  useReportCoveredHeight(coveredHeight);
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

const styles = StyleSheet.create({
  column: {position: 'absolute', left: Space.S16, right: Space.S16, zIndex: 500},
});
