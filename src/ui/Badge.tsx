/*
 * Draws a short text with optional icons in a rounded, coloured pill, which reacts to presses if
 * `onPress` is given. There are two sets of styles, new and old. `look` and a feature flag decide
 * between them, and the pill, the label and the outer wrapper follow that one decision. Leftover
 * text props go to the label, while `style` and `testID` go to the pill.
 */
import type {ReactNode} from 'react';
import {type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle} from 'react-native';

import {useBadgeMerchantUiEnabled} from '@/config/flags';

import {AppText, type AppTextProps} from './AppText';
import {TouchableOpacity} from './TouchableOpacity';
import {FontSize, Gray, Radius, Space} from './tokens';

type Props = Omit<AppTextProps, 'style' | 'children' | 'onPress'> & {
  text?: string;
  startIcon?: ReactNode;
  endIcon?: ReactNode;
  size?: 'small' | 'normal';
  /** "old" fills the width of its parent. "flagged" is "new" if a feature flag is on, otherwise "old". */
  look?: 'new' | 'old' | 'flagged';
  /** For a count: the corners are rounder. */
  isNumber?: boolean;
  textColor?: TextStyle['color'];
  backgroundColor?: ViewStyle['backgroundColor'];
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  textTestID?: string;
};

export function Badge({
  text,
  startIcon,
  endIcon,
  size = 'normal',
  look = 'new',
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
  // Read on each render, whatever `look` is, because a hook must not be called conditionally.
  const isNewLookOn = useBadgeMerchantUiEnabled();
  const isOld = look === 'old' || (look === 'flagged' && !isNewLookOn);
  // The old "normal" has text as small as the new "small". So in the old look, a "flagged" badge is always "normal".
  const oldSize = look === 'flagged' ? 'normal' : size;
  // Later styles win. `backgroundColor` comes last, so even its default beats a background in
  // `style`: callers set the colour by the prop.
  const pill = (
    <TouchableOpacity
      disabled={!onPress}
      onPress={onPress}
      testID={testID}
      style={[styles.pill, isOld ? oldPills[oldSize] : pills[size], isNumber && counts[size], style, {backgroundColor}]}
    >
      {startIcon}
      <AppText
        fontWeight="Medium"
        color={textColor}
        numberOfLines={1}
        {...textProps}
        style={[isOld ? oldLabels[oldSize] : labels[size], textStyle]}
        testID={textTestID}
      >
        {text}
      </AppText>
      {endIcon}
    </TouchableOpacity>
  );
  // Old pills set no `alignSelf`, so they stretch across this wrapper.
  return isOld ? <View>{pill}</View> : pill;
}

const styles = StyleSheet.create({
  pill: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center'},
});

/**
 * `flex-start` keeps a new pill as wide as its content in a column, where it would otherwise
 * stretch.
 */
const fitting = {alignSelf: 'flex-start', gap: Space.S2} as const;
const pills = StyleSheet.create({
  small: {...fitting, minHeight: 18, paddingHorizontal: Space.S4, borderRadius: Radius.R6},
  normal: {...fitting, minHeight: 24, paddingHorizontal: Space.S6, paddingVertical: Space.S2, borderRadius: Radius.R8},
});
const labels = {small: FontSize.S12, normal: FontSize.S14};

/**
 * Laid over the pill of the same size: a small count keeps the minimum height 18, but its radius
 * changes from R6 to R12.
 */
const counts = StyleSheet.create({
  small: {paddingHorizontal: Space.S6, borderRadius: Radius.R12},
  normal: {paddingHorizontal: 9, borderRadius: Radius.R16},
});

const oldPills = StyleSheet.create({
  small: {minHeight: 16, marginRight: Space.S4, borderRadius: Radius.R6},
  normal: {minHeight: 24, paddingHorizontal: Space.S2, marginRight: Space.S8, borderRadius: Radius.R8},
});
const oldLabels = StyleSheet.create({
  small: {...FontSize.S10, lineHeight: 18, paddingHorizontal: Space.S4},
  normal: {...FontSize.S12, lineHeight: 18, paddingHorizontal: Space.S4},
});
