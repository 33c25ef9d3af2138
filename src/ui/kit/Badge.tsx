/*
 * Puts a label of one line between two optional icons, in a touchable that is disabled unless
 * there is an `onPress`. Looks are layered: the common pill, its size, the changes for counts,
 * then the caller's `style`. Props not named here go to the label, not to the pill.
 */
import type {ReactNode} from 'react';
import {type StyleProp, StyleSheet, type TextStyle, type ViewStyle} from 'react-native';

import type {AppTextProps} from '../AppText';
import {TouchableOpacity} from '../TouchableOpacity';
import {Gray, Radius, Space} from '../tokens';
import {Text} from './Text';

/**
 * The omitted props get another meaning here: `style` and `onPress` belong to the pill, and `text`
 * replaces the children.
 */
type Props = Omit<AppTextProps, 'style' | 'children' | 'onPress'> & {
  text?: string;
  startIcon?: ReactNode;
  endIcon?: ReactNode;
  size?: 'small' | 'normal';
  /** A count, in a rounder pill. */
  isNumber?: boolean;
  textColor?: TextStyle['color'];
  /**
   * Applied after `style`, so a background in `style` has no effect, even when this is left out.
   */
  backgroundColor?: ViewStyle['backgroundColor'];
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  textTestID?: string;
};

/** A small pill as wide as its label. */
export function Badge({
  text,
  startIcon,
  endIcon,
  size = 'normal',
  isNumber,
  textColor = Gray[700],
  backgroundColor = Gray[50],
  onPress,
  style,
  textStyle,
  testID,
  textTestID,
  ...textProps
}: Props) {
  // `testID` finds the pill and `textTestID` the label. The other text props come after the
  // label's defaults and can replace them, for instance `numberOfLines`.
  return (
    <TouchableOpacity
      disabled={!onPress}
      delay={0}
      onPress={onPress}
      testID={testID}
      style={[styles.pill, sizes[size], isNumber && counts[size], style, {backgroundColor}]}
    >
      {startIcon}
      <Text
        fontWeight="Medium"
        fontSize={size === 'small' ? 'S12' : 'S14'}
        color={textColor}
        numberOfLines={1}
        {...textProps}
        style={textStyle}
        testID={textTestID}
      >
        {text}
      </Text>
      {endIcon}
    </TouchableOpacity>
  );
}

/**
 * `flex-start` keeps a column from stretching the pill to its full width.
 */
const styles = StyleSheet.create({
  pill: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', alignSelf: 'flex-start', gap: Space.S2},
});

const sizes = StyleSheet.create({
  small: {minHeight: 18, paddingHorizontal: Space.S4, borderRadius: Radius.R6},
  normal: {minHeight: 24, paddingHorizontal: Space.S6, paddingVertical: Space.S2, borderRadius: Radius.R8},
});

/**
 * Holds only what differs from `sizes`: a small count still has a minimum height of 18.
 */
const counts = StyleSheet.create({
  small: {paddingHorizontal: Space.S6, borderRadius: Radius.R12},
  normal: {paddingHorizontal: 9, borderRadius: Radius.R16},
});
