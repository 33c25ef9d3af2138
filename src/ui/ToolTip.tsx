import {type ComponentProps, memo, useEffect} from 'react';
import {
  Animated,
  Easing,
  type StyleProp,
  StyleSheet,
  TouchableWithoutFeedback,
  View,
  type ViewStyle,
} from 'react-native';

import {isE2E} from '@/base/build';
import {useHideTooltipAnimation} from '@/config/flags';

import {AppText} from './AppText';
import {motion, useAnimatedNumber} from './animation';
import {Box} from './Box';
import {Gray, Orange, Radius, Space} from './tokens';

type Side = 'top' | 'bottom' | 'left' | 'right';

type Props = Omit<ComponentProps<typeof Animated.View>, 'style' | 'children'> & {
  visible?: boolean;
  title?: string;
  description?: string;
  /** The side with the arrow. */
  triangle?: Side;
  triangleAlign?: 'flex-start' | 'center' | 'flex-end';
  /** Moves gently. This sets `top` or `left` to 0, so position the tooltip by a view around it. */
  animate?: boolean;
  /** The direction of the movement, if `animate` is set. */
  translate?: 'vertical' | 'horizontal';
  color?: string;
  /** Position in the parent, and width. */
  containerStyles?: StyleProp<ViewStyle>;
  textViewStyles?: ViewStyle;
  onPress?: () => void;
  allowFontScaling?: boolean;
};

/** A coloured bubble with an arrow, over the screen. */
export const ToolTip = memo(function ToolTip({
  visible = false,
  title,
  description,
  triangle = 'top',
  triangleAlign = 'center',
  animate = false,
  translate = 'vertical',
  color = Orange[600],
  containerStyles,
  textViewStyles,
  onPress,
  allowFontScaling = true,
  ...rest
}: Props) {
  const isShown = visible && !isE2E();
  const isAnimationOff = useHideTooltipAnimation();
  const offset = useMovingOffset(isShown && animate && !isAnimationOff);
  const movement =
    translate === 'vertical'
      ? {top: 0, transform: [{translateY: offset}]}
      : {left: 0, transform: [{translateX: offset}]};

  if (!isShown) return null;
  return (
    <TouchableWithoutFeedback accessibilityRole={onPress && 'button'} focusable={Boolean(onPress)} onPress={onPress}>
      <Animated.View
        // Without `onPress`, presses go to the view below.
        pointerEvents={onPress ? 'auto' : 'none'}
        {...rest}
        style={[styles.container, layouts[triangle], containerStyles, animate && movement]}
      >
        <View style={[styles.arrow, arrowTurns[triangle], {alignSelf: triangleAlign, borderBottomColor: color}]} />
        <Box bgColor={color} borderRadius="R8" style={{...styles.bubble, ...textViewStyles}}>
          <AppText allowFontScaling={allowFontScaling} color={Gray.white} fontSize="S16" fontWeight="Bold">
            {title}
          </AppText>
          <AppText allowFontScaling={allowFontScaling} color={Gray.white}>
            {description}
          </AppText>
        </Box>
      </Animated.View>
    </TouchableWithoutFeedback>
  );
});

/** Returns an offset that goes from 0 to 10 points and back while `isMoving`, and else stays 0. */
function useMovingOffset(isMoving: boolean) {
  const offset = useAnimatedNumber(0);
  useEffect(() => {
    if (!isMoving) return undefined;
    const move = (toValue: number) =>
      Animated.timing(offset, {toValue, duration: 1500, easing: Easing.linear, ...motion});
    const backAndForth = Animated.loop(Animated.sequence([move(10), move(0)]));
    backAndForth.start();
    return () => {
      backAndForth.stop();
      offset.setValue(0);
    };
  }, [isMoving, offset]);
  return offset;
}

const styles = StyleSheet.create({
  container: {
    position: 'absolute',
    zIndex: 5,
    alignSelf: 'center',
    padding: Space.S8,
    borderRadius: Radius.R8,
  },
  arrow: {
    width: 0,
    height: 0,
    borderLeftWidth: 8,
    borderRightWidth: 8,
    borderBottomWidth: 8,
    borderLeftColor: 'transparent',
    borderRightColor: 'transparent',
    // Above the bubble's shadow.
    zIndex: 1,
  },
  bubble: {
    flexGrow: 1,
    flexShrink: 1,
    marginHorizontal: -Space.S8,
    padding: Space.S8,
    boxShadow: '0 5px 6px rgba(0, 0, 0, 0.4)',
  },
});

const layouts = StyleSheet.create({
  top: {flexDirection: 'column'},
  bottom: {flexDirection: 'column-reverse'},
  left: {flexDirection: 'row', alignItems: 'center'},
  right: {flexDirection: 'row-reverse', alignItems: 'center'},
});

const arrowTurns = StyleSheet.create({
  top: {},
  bottom: {transform: [{rotate: '-180deg'}]},
  // The turned arrow is half as wide as its layout box.
  left: {transform: [{rotate: '-90deg'}], marginLeft: -4, marginRight: 4},
  right: {transform: [{rotate: '90deg'}], marginLeft: 4, marginRight: -4},
});
