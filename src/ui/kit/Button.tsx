/*
 * Draws a touchable whose look comes from tables: `sizes` by `size`, `grounds` and `labelColors`
 * by `mode`. A new mode or size needs an entry in each table concerned. The content is either a
 * single icon or a label with an optional icon at each side. Props that aren't taken out, such as
 * `onPress`, `delay` and `testID`, go on to the touchable.
 */
import type {ReactNode} from 'react';
import {type DimensionValue, type StyleProp, StyleSheet, type TextStyle, type ViewStyle} from 'react-native';
import {TouchableOpacity} from '../TouchableOpacity';
import {AppTheme} from '../theme';
import {FontSize, Gray, Radius, Space} from '../tokens';
import {Text} from './Text';

export type ButtonProps = {
  mode?: 'primary' | 'secondary' | 'flat' | 'text';
  size?: 'small' | 'medium' | 'large';
  text?: string;
  onPress?: () => void;
  disabled?: boolean;
  /** Makes a square button of it that shows nothing else: give it an `accessibilityLabel` too. */
  icon?: ReactNode;
  startIcon?: ReactNode;
  endIcon?: ReactNode;
  radius?: number;
  /**
   * Has no effect with `icon`, as the square's width is applied later.
   */
  width?: DimensionValue;
  /** Fills the width of its parent and starts at the left. */
  alignLeft?: boolean;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  accessibilityLabel?: string;
  testID?: string;
  textTestID?: string;
  delay?: number;
};

/** Heights, the labels' sizes, and the ground around a single icon. */
const sizes = {
  small: {height: 28, label: FontSize.S14, iconPadding: 5},
  medium: {height: 36, label: FontSize.S16, iconPadding: Space.S6},
  large: {height: 44, label: FontSize.S18, iconPadding: 10},
};

/** The button in the colours of the build's brand. */
export function Button({
  mode = 'primary',
  size = 'large',
  text,
  disabled,
  icon,
  startIcon,
  endIcon,
  radius = Radius.R8,
  width,
  alignLeft,
  style,
  textStyle,
  textTestID,
  ...press
}: ButtonProps) {
  const {height, label, iconPadding} = sizes[size];
  // Extends the touch area of low buttons to a height of 44: 8 above and below a small one, 4 for
  // medium, 0 for large. A button with a label grows only vertically, a square one to all sides.
  const slop = (44 - height) / 2;
  // Later styles win, so `style` can replace everything before it. The square sets
  // `paddingHorizontal` besides `padding` because the more specific value from `styles.button`
  // would otherwise stay and squeeze the icon. A large square leaves 44 - 2 × 10 = 24 for it, a
  // small one 28 - 2 × 5 = 18.
  return (
    <TouchableOpacity
      {...press}
      disabled={disabled}
      hitSlop={icon ? slop : {top: slop, bottom: slop}}
      style={[
        styles.button,
        disabled && styles.disabled,
        grounds[mode],
        {minHeight: height, borderRadius: radius, width},
        alignLeft && styles.alignLeft,
        Boolean(icon) && {width: height, height, padding: iconPadding, paddingHorizontal: iconPadding},
        style,
      ]}
    >
      {icon ?? (
        <>
          {startIcon}
          <Text
            fontWeight="Medium"
            style={[styles.label, {color: labelColors[mode]}, label, textStyle]}
            testID={textTestID}
          >
            {text}
          </Text>
          {endIcon}
        </>
      )}
    </TouchableOpacity>
  );
}

const labelColors = {primary: Gray.white, secondary: AppTheme.primaryColor, flat: Gray[700], text: Gray[700]};

/**
 * The text mode has no ground of its own, so whatever lies behind the button shows through.
 */
const grounds = StyleSheet.create({
  primary: {backgroundColor: AppTheme.primaryColor},
  secondary: {backgroundColor: AppTheme.secondaryColor},
  flat: {backgroundColor: Gray[75]},
  text: {},
});

/**
 * `flexShrink` lets a long label give way, so that it doesn't push the icons out of the button.
 * The opacity for `disabled` fades ground, label and icons together.
 */
const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: Space.S8,
    paddingHorizontal: Space.S16,
  },
  disabled: {opacity: 0.5},
  alignLeft: {alignSelf: 'stretch', justifyContent: 'flex-start'},
  label: {flexShrink: 1},
});
