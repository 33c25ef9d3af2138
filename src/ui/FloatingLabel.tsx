import {useEffect} from 'react';
import {Animated, StyleSheet, Text, View} from 'react-native';

import {motion, useAnimatedNumber} from './animation';
import {FontSize, FontWeight, Gray, Red, Space} from './tokens';

type Props = {
  text?: string;
  /** True on the border, false inside the field. */
  isFloating: boolean;
  isInFront: boolean;
  /** The distance from the left side of the field while the label is inside. */
  xAtRest: number;
  isError: boolean;
  isHidden: boolean;
  testID: string;
};

/** The label of a text field: inside the empty field, or small on the field's border. */
export function FloatingLabel({text, isFloating, isInFront, xAtRest, isError, isHidden, testID}: Props) {
  const progress = useAnimatedNumber(isFloating ? 1 : 0);
  useEffect(() => {
    Animated.timing(progress, {toValue: isFloating ? 1 : 0, duration: 200, ...motion}).start();
  }, [isFloating, progress]);

  const between = (atRest: number, floating: number) =>
    progress.interpolate({inputRange: [0, 1], outputRange: [atRest, floating]});
  // The label shrinks from font size 16 to 12 by `scale`, which phones animate outside the JavaScript thread.
  const transform = [
    {translateX: between(xAtRest, 10)},
    {translateY: between(10.5, -8.25)},
    {scale: between(1, 12 / 16)},
  ];
  return (
    <Animated.View
      // The input's `accessibilityLabel` has the same text.
      aria-hidden
      style={[styles.label, isInFront && styles.inFront, isHidden && styles.hidden, {transform}]}
      testID={testID}
    >
      {isFloating && <View style={styles.gap} />}
      <Text maxFontSizeMultiplier={1.2} numberOfLines={1} style={[styles.labelText, isError && styles.wrongText]}>
        {text}
      </Text>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  label: {
    position: 'absolute',
    top: -2.5,
    left: 0,
    maxWidth: '88%',
    zIndex: 0,
    paddingHorizontal: Space.S4,
    transformOrigin: 'top left',
  },
  /** The gap in the border behind the label. If it were higher, it would cover Thai marks above and below. */
  gap: {position: 'absolute', top: 12, left: 0, right: 0, height: 6, backgroundColor: Gray.white},
  labelText: {...FontWeight.Regular, ...FontSize.S16, lineHeight: 28, color: Gray[300]},
  inFront: {zIndex: 1},
  wrongText: {color: Red[600]},
  hidden: {opacity: 0},
});
