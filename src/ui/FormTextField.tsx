import {type ReactNode, type Ref, useState} from 'react';
import {
  type DimensionValue,
  type StyleProp,
  StyleSheet,
  TextInput,
  type TextInputProps,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';

import {convertThaiDigits} from '@/base/convertThaiDigits';
import {t} from '@/i18n/i18n';

import {AppText} from './AppText';
import {ErrorText} from './ErrorText';
import {FloatingLabel} from './FloatingLabel';
import {useFormError} from './FormErrors';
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
  /** Shows the label on the border only while the field is focused. Otherwise the label is a placeholder. */
  $hideLabelUnlessFocused?: boolean;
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
  $hideLabelUnlessFocused = false,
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
  const isPlaceholder = $hideLabel || ($hideLabelUnlessFocused && !isFocused);
  const isForDigits = /^(numeric|decimal|tel)$|-pad$/.test(rest.inputMode ?? rest.keyboardType ?? '');
  const height = StyleSheet.flatten($inputStyle)?.height;
  return (
    <View ref={useFormError($isError)} {...hidesKeyboard} style={[style, styles.field, {width: $width}]}>
      {!$hideLabel && (
        <FloatingLabel
          text={$label}
          isFloating={isFloating}
          // On the border, the label covers a part of the border. In a read-only field, the grey background would cover
          // the label. Otherwise the label is behind the input, which gets the presses.
          isInFront={isFloating || !editable}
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
          // react-native-web ignores `submitBehavior`.
          blurOnSubmit={rest.submitBehavior === 'submit' ? false : undefined}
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
          <ErrorText style={[styles.message, $errorTextStyle]} testID={`${testID}_errorMessage`}>
            {$errorMessage}
          </ErrorText>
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

/** Shows a long read-only text from its start. */
const atStart = {start: 0, end: 0};

const styles = StyleSheet.create({
  field: {backgroundColor: Gray.white},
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
