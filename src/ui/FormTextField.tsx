import {type ReactNode, type Ref, useEffect, useState} from 'react';
import {
  Animated,
  type DimensionValue,
  type StyleProp,
  StyleSheet,
  Text,
  TextInput,
  type TextInputProps,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';

import {convertThaiDigits} from '@/base/convertThaiDigits';
import {t} from '@/i18n/i18n';

import {AppText} from './AppText';
import {motion, useAnimatedNumber} from './animation';
import {hidesKeyboard} from './hidesKeyboard';
import {Icon} from './Icon';
import {focusFieldOnPress, preventFocusOnPress} from './press';
import {TouchableOpacity} from './TouchableOpacity';
import {FontSize, FontWeight, Frame, Gray, Red, Space} from './tokens';

export type FormTextFieldProps = Omit<TextInputProps, 'style'> & {
  ref?: Ref<TextInput>;
  /** Shows inside the empty field, and on its border while the field is focused or filled. */
  $label?: string;
  /** Makes the label a plain placeholder. */
  $hideLabel?: boolean;
  /**
   * "kit": the label moves to the field's border only while the field is focused. Otherwise the label is a placeholder.
   */
  $look?: 'kit';
  $width?: DimensionValue;
  $startIcon?: ReactNode;
  $endIcon?: ReactNode;
  $onPressEndIcon?: () => void;
  /** For screen readers: what a press on the end icon does. */
  $endIconLabel?: string;
  $errorMessage?: string;
  /** Makes the border red, also without an error message. */
  $isError?: boolean;
  $hintMessage?: string;
  $hintMessageNumberOfLines?: number;
  /** Limits the text, and shows a counter below the field. */
  $maxLength?: number;
  $clearable?: boolean;
  $onClearText?: () => void;
  $inputStyle?: StyleProp<TextStyle>;
  $containerStyle?: StyleProp<ViewStyle>;
  $tooltipComponent?: ReactNode;
  $errorTextStyle?: StyleProp<TextStyle>;
  style?: StyleProp<ViewStyle>;
};

/**
 * The text field of all forms. The owner keeps the text. On a number keyboard, Thai digits become 0 to 9. Props without
 * a $ go to React Native's `TextInput`, but `style` is for the whole field.
 */
export function FormTextField({
  ref,
  $label,
  $hideLabel = false,
  $look,
  $width = '100%',
  $startIcon,
  $endIcon,
  $onPressEndIcon,
  $endIconLabel,
  $errorMessage,
  $isError = Boolean($errorMessage),
  $hintMessage,
  $hintMessageNumberOfLines,
  $maxLength,
  $clearable = false,
  $onClearText,
  $inputStyle,
  $containerStyle,
  $tooltipComponent,
  $errorTextStyle,
  value = '',
  editable = true,
  onFocus,
  onBlur,
  onChangeText,
  style,
  testID,
  ...rest
}: FormTextFieldProps) {
  const [isFocused, setIsFocused] = useState(false);
  const isFloating = isFocused || value !== '';
  const isPlaceholder = $hideLabel || ($look === 'kit' && !isFocused);
  const isForDigits = /^(numeric|decimal|tel)$|-pad$/.test(rest.inputMode ?? rest.keyboardType ?? '');
  const height = StyleSheet.flatten($inputStyle)?.height;
  return (
    <View {...hidesKeyboard} style={[style, styles.field, {width: $width}]}>
      {!$hideLabel && (
        <Label
          text={$label}
          isFloating={isFloating}
          // The grey background of a read-only field would cover a label behind it.
          isInFront={!editable || isFloating}
          xAtRest={$startIcon ? 40 : 10}
          isError={Boolean($errorMessage)}
          isHidden={isPlaceholder}
          testID={`${testID}_label`}
        />
      )}
      <View
        ref={focusFieldOnPress}
        style={[
          styles.box,
          isFocused && styles.focused,
          $isError && styles.wrong,
          !editable && styles.readOnly,
          typeof height === 'number' && {minHeight: height + 8},
          $containerStyle,
        ]}
      >
        {$startIcon && <View style={styles.startIcon}>{$startIcon}</View>}
        <TextInput
          accessibilityLabel={$label}
          editable={editable}
          maxLength={$maxLength}
          onBlur={event => {
            setIsFocused(false);
            onBlur?.(event);
          }}
          onChangeText={text => onChangeText?.(isForDigits ? convertThaiDigits(text) : text)}
          onFocus={event => {
            setIsFocused(true);
            onFocus?.(event);
          }}
          placeholder={isPlaceholder ? $label : ' '}
          placeholderTextColor={Gray[300]}
          selection={editable ? undefined : atStart}
          underlineColorAndroid="transparent"
          {...rest}
          ref={ref}
          style={[styles.input, $inputStyle]}
          testID={testID}
          value={value}
        />
        {$endIcon && (
          <TouchableOpacity
            ref={$onPressEndIcon && preventFocusOnPress}
            accessibilityLabel={$endIconLabel}
            activeOpacity={1}
            hitSlop={12}
            onPress={$onPressEndIcon}
            style={styles.endIcon}
          >
            {$endIcon}
          </TouchableOpacity>
        )}
        {$clearable && value !== '' && isFocused && (
          <TouchableOpacity
            ref={preventFocusOnPress}
            // The Tab key has to skip this button, since the button disappears when the field loses the focus.
            focusable={false}
            accessibilityLabel={t('common.delete')}
            hitSlop={12}
            onPress={$onClearText}
            style={styles.endIcon}
            testID={`${testID}_clear`}
          >
            <Icon name="CloseCircle" width={20} height={20} color={Gray[500]} />
          </TouchableOpacity>
        )}
      </View>
      {$tooltipComponent && <View style={styles.tooltip}>{$tooltipComponent}</View>}
      <View style={styles.messages}>
        {$errorMessage ? (
          <AppText
            aria-live="polite"
            color={Red[600]}
            style={[styles.message, $errorTextStyle]}
            testID={`${testID}_errorMessage`}
          >
            {$errorMessage}
          </AppText>
        ) : (
          <AppText
            color={Gray[500]}
            fontSize="S12"
            numberOfLines={$hintMessageNumberOfLines}
            style={styles.message}
            testID={`${testID}_hintMessage`}
          >
            {$hintMessage}
          </AppText>
        )}
        {$maxLength ? (
          <AppText color={Gray[500]} style={styles.counter} testID={`${testID}_maxLength`}>
            {`${value.length}/${$maxLength}`}
          </AppText>
        ) : null}
      </View>
    </View>
  );
}

type LabelProps = {
  text?: string;
  isFloating: boolean;
  isInFront: boolean;
  xAtRest: number;
  isError: boolean;
  isHidden: boolean;
  testID: string;
};

function Label({text, isFloating, isInFront, xAtRest, isError, isHidden, testID}: LabelProps) {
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

/** Shows a long read-only text from its start. */
const atStart = {start: 0, end: 0};

const styles = StyleSheet.create({
  field: {backgroundColor: Gray.white},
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
  box: {
    ...Frame,
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 44,
    paddingHorizontal: Space.S12,
    paddingVertical: Space.S8,
  },
  focused: {borderColor: Gray[300]},
  wrong: {borderColor: Red[600]},
  readOnly: {backgroundColor: Gray[75]},
  startIcon: {marginRight: Space.S12},
  input: {
    ...FontWeight.Regular,
    ...FontSize.S16,
    flex: 1,
    // Browsers make an input at least twenty letters wide otherwise.
    minWidth: 0,
    // Full height: browsers cut off the marks under Thai letters at the input's edge.
    alignSelf: 'stretch',
    margin: 0,
    padding: 0,
    color: Gray[850],
    outlineStyle: 'solid',
    outlineWidth: 0,
    textAlignVertical: 'top',
  },
  endIcon: {marginLeft: Space.S12},
  tooltip: {zIndex: 2},
  messages: {flexDirection: 'row', justifyContent: 'space-between', gap: Space.S8, marginTop: Space.S4},
  message: {flexShrink: 1, marginLeft: Space.S12},
  counter: {marginLeft: 'auto', marginRight: Space.S12},
});
