import type {ReactNode} from 'react';
import {type DimensionValue, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle} from 'react-native';

import {t} from '@/i18n/i18n';

import {AppText} from './AppText';
import {TouchableOpacity} from './TouchableOpacity';
import {FontSize, FontWeight, Gray, Orange, Radius, Space} from './tokens';

export type AppButtonProps = {
  mode?: 'primary' | 'secondary' | 'flat' | 'text';
  size?: 'small' | 'medium' | 'large';
  /** "Save" when left out. */
  text?: string;
  onPress?: () => void;
  disabled?: boolean;
  startIcon?: ReactNode;
  endIcon?: ReactNode;
  width?: DimensionValue;
  /** Fills the width of its parent and starts at the left. */
  alignLeft?: boolean;
  /** For the mode "text"; the others have their own. */
  radius?: number;
  numberOfLines?: number;
  /** 0 means no limit. */
  maxFontSizeMultiplier?: number;
  allowFontScaling?: boolean;
  activeOpacity?: number;
  delay?: number;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  accessibilityLabel?: string;
  testID?: string;
};

/** Height, and the label's size in the mode "text". */
const sizes = {
  small: {height: 28, label: FontSize.S14},
  medium: {height: 36, label: FontSize.S16},
  large: {height: 44, label: FontSize.S18},
};

export function AppButton({
  mode = 'primary',
  size = 'large',
  text = t('common.save'),
  disabled,
  startIcon,
  endIcon,
  width,
  alignLeft,
  radius = Radius.R8,
  numberOfLines = 1,
  maxFontSizeMultiplier = 0,
  allowFontScaling = true,
  style,
  textStyle,
  ...press
}: AppButtonProps) {
  const {height, label} = sizes[size];
  const isText = mode === 'text';
  return (
    <TouchableOpacity
      {...press}
      disabled={disabled}
      hitSlop={{top: (44 - height) / 2, bottom: (44 - height) / 2}}
      style={[
        styles.button,
        {minHeight: height, borderRadius: isText ? radius : Radius.R8, width},
        disabled && styles.disabled,
        !isText && grounds[mode],
        alignLeft && styles.alignLeft,
        style,
      ]}
    >
      {startIcon ? <View style={styles.startIcon}>{startIcon}</View> : null}
      <AppText
        numberOfLines={numberOfLines}
        maxFontSizeMultiplier={maxFontSizeMultiplier}
        allowFontScaling={allowFontScaling}
        style={[styles.label, isText ? label : labels[mode], textStyle]}
      >
        {text}
      </AppText>
      {endIcon ? <View style={styles.endIcon}>{endIcon}</View> : null}
    </TouchableOpacity>
  );
}

const label = {...FontWeight.Medium, ...FontSize.S18};

const labels = StyleSheet.create({
  primary: {...label, color: Gray.white},
  secondary: {...label, color: Orange[600]},
  flat: {...label, color: Gray[700]},
});

const grounds = StyleSheet.create({
  primary: {backgroundColor: Orange[600]},
  secondary: {backgroundColor: Orange[100]},
  flat: {backgroundColor: Gray[75]},
});

const styles = StyleSheet.create({
  button: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', paddingHorizontal: Space.S16},
  disabled: {opacity: 0.5},
  alignLeft: {alignSelf: 'stretch', justifyContent: 'flex-start'},
  label: {flexShrink: 1},
  startIcon: {marginRight: Space.S8},
  endIcon: {marginLeft: Space.S8},
});
