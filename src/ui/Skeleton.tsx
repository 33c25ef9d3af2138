import {type ReactNode, useEffect, useState} from 'react';
import {Animated, Easing, type StyleProp, StyleSheet, type ViewStyle} from 'react-native';

import {isE2E} from '@/base/build';

import {motion, useAnimatedNumber} from './animation';
import {gradient} from './gradient';
import {Gray, Opacity, Radius} from './tokens';

type SkeletonProps = {isLoading: boolean; bones: ReactNode; children: ReactNode};

/**
 * Shows grey `bones` in the shape of the content until the content has loaded. Builds for end-to-end tests show the
 * content at once.
 */
export const Skeleton = ({isLoading, bones, children}: SkeletonProps) => (isLoading && !isE2E() ? bones : children);

/** One grey shape of a `Skeleton`, with a moving light. `style` sets its size. */
export function Bone({style}: {style: StyleProp<ViewStyle>}) {
  const progress = useAnimatedNumber(0);
  const [width, setWidth] = useState(0);
  useEffect(() => {
    const run = Animated.loop(
      Animated.timing(progress, {toValue: 1, duration: 1200, easing: Easing.linear, ...motion}),
    );
    run.start();
    return () => run.stop();
  }, [progress]);

  const translateX = progress.interpolate({inputRange: [0, 1], outputRange: [-width, width]});
  return (
    <Animated.View onLayout={({nativeEvent}) => setWidth(nativeEvent.layout.width)} style={[styles.bone, style]}>
      <Animated.View style={[styles.light, {transform: [{translateX}]}]} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  bone: {overflow: 'hidden', borderRadius: Radius.R4, backgroundColor: Gray[25]},
  light: {flex: 1, ...gradient(90, Opacity.TRANSPARENT, Gray[100], Opacity.TRANSPARENT)},
});
