import type {ReactNode} from 'react';
import {
  type DimensionValue,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';

import {t} from '@/i18n/i18n';

import {AppText} from './AppText';
import {useAfterPress} from './FormErrors';
import {TouchableOpacity} from './TouchableOpacity';
import {AppTheme} from './theme';
import {FontSize, FontWeight, Gray, Orange, Radius, Space} from './tokens';

const font = {...FontWeight.Medium, ...FontSize.S18};

const createLook = (primary: string, secondary: string) => ({
  backgrounds: StyleSheet.create({
    primary: {backgroundColor: primary},
    secondary: {backgroundColor: secondary},
    flat: {backgroundColor: Gray[75]},
    text: {},
  }),
  labels: StyleSheet.create({
    primary: {...font, color: Gray.white},
    secondary: {...font, color: primary},
    flat: {...font, color: Gray[700]},
    text: {},
  }),
});

const brandLook = createLook(AppTheme.primaryColor, AppTheme.secondaryColor);
const looks = {
  app: createLook(Orange[600], Orange[100]),
  brand: {...brandLook, labels: {...brandLook.labels, text: brandLook.labels.flat}},
};

/** `label` is for the mode "text" and the look "brand", `iconPadding` for a single icon. */
const sizes = {
  small: {height: 28, label: FontSize.S14, iconPadding: 5},
  medium: {height: 36, label: FontSize.S16, iconPadding: Space.S6},
  large: {height: 44, label: FontSize.S18, iconPadding: 10},
};

export type AppButtonProps = {
  mode?: 'primary' | 'secondary' | 'flat' | 'text';
  size?: 'small' | 'medium' | 'large';
  /** "app" is orange. "brand" has the colour of this build's brand (`AppTheme`), and a label that grows with `size`. */
  look?: keyof typeof looks;
  /** "Save" when left out. */
  text?: string;
  onPress?: () => void;
  /**
   * Called instead of `onPress` if the user presses just after this button has appeared, moved or changed, or after a
   * dialog or page above it has closed. Such a press was hardly meant for this button.
   */
  onMissed?: () => void;
  disabled?: boolean;
  /** For a square button with only this icon. Add an `accessibilityLabel`. */
  icon?: ReactNode;
  startIcon?: ReactNode;
  endIcon?: ReactNode;
  width?: DimensionValue;
  /** Fills the width of the parent, with the label on the left. */
  alignLeft?: boolean;
  /** Only for the mode "text" and the look "brand". Other buttons have a radius of 8. */
  radius?: number;
  numberOfLines?: number;
  /** 0 means no limit. */
  maxFontSizeMultiplier?: number;
  activeOpacity?: number;
  /** Milliseconds after a press in which further presses are ignored. */
  delay?: number;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  accessibilityLabel?: string;
  testID?: string;
};

export function AppButton({
  mode = 'primary',
  size = 'large',
  look = 'app',
  text = t('common.save'),
  disabled,
  icon,
  startIcon,
  endIcon,
  width,
  alignLeft,
  radius = Radius.R8,
  numberOfLines = 1,
  maxFontSizeMultiplier = 0,
  style,
  textStyle,
  onPress,
  ...press
}: AppButtonProps) {
  const afterPress = useAfterPress();
  const pressAndShowError = async () => {
    await onPress?.();
    afterPress?.();
  };
  const {fontScale} = useWindowDimensions();
  const {height, label, iconPadding} = sizes[size];
  const {backgrounds, labels} = looks[look];
  // Only these buttons take their radius from `radius`, and the size of their label from `size`.
  const isAdjustable = look === 'brand' || mode === 'text';
  const slop = (44 - height) / 2;
  return (
    <TouchableOpacity
      // After a change of `meaning`, the button ignores presses for a moment, since they were meant for the old label.
      // Numbers in the label, such as "(1/3)", are left out: a new number doesn't change what the button does.
      meaning={text.replace(/\d+/g, '')}
      {...press}
      onPress={onPress && afterPress && mode === 'primary' ? pressAndShowError : onPress}
      disabled={disabled}
      hitSlop={icon ? slop : {top: slop, bottom: slop}}
      style={[
        styles.button,
        {minHeight: height, borderRadius: isAdjustable ? radius : Radius.R8, width},
        disabled && styles.disabled,
        backgrounds[mode],
        alignLeft && styles.alignLeft,
        Boolean(icon) && {width: height, height, padding: iconPadding, paddingHorizontal: iconPadding},
        style,
      ]}
    >
      {icon ?? (
        <>
          {startIcon ? <View style={styles.startIcon}>{startIcon}</View> : null}
          <AppText
            // With enlarged text a label may take more lines, unless its size is limited.
            numberOfLines={fontScale > 1 && !maxFontSizeMultiplier ? undefined : numberOfLines}
            maxFontSizeMultiplier={maxFontSizeMultiplier}
            style={[styles.label, labels[mode], isAdjustable && label, textStyle]}
            textAlign={alignLeft ? undefined : 'center'}
          >
            {text}
          </AppText>
          {endIcon ? <View style={styles.endIcon}>{endIcon}</View> : null}
        </>
      )}
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  button: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', paddingHorizontal: Space.S16},
  disabled: {opacity: 0.5},
  alignLeft: {alignSelf: 'stretch', justifyContent: 'flex-start'},
  label: {flexShrink: 1},
  startIcon: {marginRight: Space.S8},
  endIcon: {marginLeft: Space.S8},
});
