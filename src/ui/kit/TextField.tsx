/*
 * Draws a text input as a controlled field: the text comes in by `value`, while the component
 * itself keeps the focus and one animated number. Focus and `value` together drive that number
 * from 0 (at rest) to 1 (raised), and the label's place, size and color follow from it. Focus also
 * decides whether the clear button shows, and whether the label appears as the placeholder or on
 * the border. Messages sit under the frame, where an error takes the place of the hint.
 */
import {type ReactNode, type Ref, useEffect, useState} from 'react';
import {
  Animated,
  type DimensionValue,
  type StyleProp,
  StyleSheet,
  TextInput,
  type TextInputProps,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';

import {t} from '@/i18n/i18n';

import {useAnimatedNumber} from '../animation';
import {hidesKeyboard} from '../hidesKeyboard';
import {Icon} from '../Icon';
import {keepsFocus} from '../press';
import {TouchableOpacity} from '../TouchableOpacity';
import {FontSize, FontWeight, Gray, Radius, Red, Space} from '../tokens';
import {Text} from './Text';

/**
 * `style` is taken out because there are two targets here: `style` goes to the frame around the
 * box, and `inputStyle` to the `TextInput` itself.
 */
type Props = Omit<TextInputProps, 'style'> & {
  ref?: Ref<TextInput>;
  /** Placeholder while the field rests, raised onto the border while it has the focus. */
  label?: string;
  /** Leaves the label in its place. */
  hideLabel?: boolean;
  /**
   * When left out, this counts as an empty text, so the input stays controlled and the counter can
   * read a length.
   */
  value?: string;
  /**
   * Applies to the frame and to the row of messages, so that both line up. It comes last in the
   * frame's styles and so wins over a width in `style`.
   */
  width?: DimensionValue;
  startIcon?: ReactNode;
  endIcon?: ReactNode;
  onPressEndIcon?: () => void;
  /** Offers to empty the field, by `onClearText`. */
  clearable?: boolean;
  onClearText?: () => void;
  /**
   * Turns the border and the raised label red, and hides `hintMessage` while it is set.
   */
  errorMessage?: string;
  /**
   * Turns only the border red: the label keeps its gray, and no message appears.
   */
  isError?: boolean;
  hintMessage?: string;
  hintMessageNumberOfLines?: number;
  /** Also shows a counter. */
  maxLength?: number;
  inputStyle?: StyleProp<TextStyle>;
  tooltipComponent?: ReactNode;
  /**
   * Can add margins, but can't change the frame's background or corner radius: the frame's own
   * styles come after it.
   */
  style?: StyleProp<ViewStyle>;
};

/** A line of text with a border, a rising label and a message under it. The caller keeps the text. */
export function TextField({
  ref,
  label,
  hideLabel,
  value = '',
  editable = true,
  width = '100%',
  startIcon,
  endIcon,
  onPressEndIcon,
  clearable = false,
  onClearText,
  errorMessage,
  isError,
  hintMessage,
  hintMessageNumberOfLines,
  maxLength,
  inputStyle,
  tooltipComponent,
  style,
  testID,
  ...rest
}: Props) {
  const [isFocused, setIsFocused] = useState(false);
  // A filled field counts as raised even without the focus. `progress` starts at 1 for it, so on
  // focus its label is on the border at once, while the label of an empty field moves there.
  const isRaised = isFocused || value !== '';
  // Sizes and places can't be moved by the native driver.
  const progress = useAnimatedNumber(value ? 1 : 0);
  // After a blur the label is no longer drawn, so the way back to 0 isn't seen. It is still
  // needed, so that the label of an empty field starts from rest at the next focus.
  useEffect(() => {
    Animated.timing(progress, {toValue: isRaised ? 1 : 0, duration: 200, useNativeDriver: false}).start();
  }, [isRaised, progress]);
  // Maps `progress` to a size or place. Halfway, at 0.5, `between(16, 12)` gives a font size of 14
  // and `between(10, -10)` a top of 0.
  const between = (atRest: number, raised: number) =>
    progress.interpolate({inputRange: [0, 1], outputRange: [atRest, raised]});

  // An error outranks the focus: a focused field with an error stays red.
  const borderColor = errorMessage || isError ? Red[600] : isFocused ? Gray[300] : Gray[100];
  // `inputStyle` may be a nested array, hence the flattening. A height of 40 makes the box 48
  // high. Without a height, or with one such as '50%', the box is 44 high.
  const height = StyleSheet.flatten(inputStyle)?.height;
  // With a `maxLength` of 0 this can be 0, and React Native fails on a bare number outside a
  // `Text`. So the JSX below tests it with `? :` and not with `&&`.
  const hasMessage = errorMessage || hintMessage || maxLength;
  return (
    <View {...hidesKeyboard}>
      <View style={[style, styles.frame, {width}]}>
        {isFocused && !hideLabel && label ? (
          <Animated.View
            pointerEvents="none"
            style={[styles.label, {left: between(startIcon ? 40 : 10, 10), top: between(10, -10)}]}
          >
            <Animated.Text
              style={[
                FontWeight.Regular,
                {
                  fontSize: between(16, 12),
                  color: progress.interpolate({
                    inputRange: [0, 1],
                    outputRange: [Gray[300], errorMessage ? Red[600] : Gray[300]],
                  }),
                },
              ]}
            >
              {label}
            </Animated.Text>
          </Animated.View>
        ) : null}
        <View
          style={[
            styles.box,
            {borderColor, height: typeof height === 'number' ? height + 8 : 44},
            !editable && styles.readOnly,
          ]}
        >
          {startIcon && <View style={styles.startIcon}>{startIcon}</View>}
          <TextInput
            accessibilityLabel={label}
            editable={editable}
            maxLength={maxLength}
            onBlur={() => setIsFocused(false)}
            onFocus={() => setIsFocused(true)}
            placeholder={isFocused && !hideLabel ? '' : label}
            placeholderTextColor={Gray[300]}
            underlineColorAndroid="transparent"
            {...rest}
            ref={ref}
            style={[styles.input, inputStyle]}
            testID={testID}
            value={value}
          />
          {endIcon && (
            <TouchableOpacity activeOpacity={1} hitSlop={12} onPress={onPressEndIcon} style={styles.endIcon}>
              {endIcon}
            </TouchableOpacity>
          )}
          {clearable && value !== '' && isFocused && (
            <TouchableOpacity
              ref={keepsFocus}
              // It goes as soon as the field loses the focus: the Tab key passes it by.
              focusable={false}
              accessibilityLabel={t('common.delete')}
              activeOpacity={1}
              hitSlop={12}
              onPress={onClearText}
              style={styles.endIcon}
              testID={`${testID}_clear`}
            >
              <Icon name="CloseCircle" width={20} height={20} color={Gray[500]} />
            </TouchableOpacity>
          )}
        </View>
        <View style={styles.tooltip}>{tooltipComponent}</View>
      </View>
      {hasMessage ? (
        <View style={[styles.messages, {width}]}>
          {errorMessage ? (
            <Text aria-live="polite" color={Red[600]} style={styles.message} testID={`${testID}_errorMessage`}>
              {errorMessage}
            </Text>
          ) : (
            <Text
              color={Gray[500]}
              fontSize="S12"
              numberOfLines={hintMessageNumberOfLines}
              style={styles.message}
              testID={`${testID}_hintMessage`}
            >
              {hintMessage}
            </Text>
          )}
          {maxLength ? (
            <Text color={Gray[500]} style={styles.counter} testID={`${testID}_maxLength`}>
              {`${value.length}/${maxLength}`}
            </Text>
          ) : null}
        </View>
      ) : null}
    </View>
  );
}

/**
 * `label` lies over the box with a white background of its own, which interrupts the border behind
 * the raised text. `outlineWidth: 0` removes the outline that browsers draw around a focused
 * input.
 */
const styles = StyleSheet.create({
  frame: {borderRadius: Radius.R8, backgroundColor: Gray.white},
  label: {position: 'absolute', zIndex: 1, paddingHorizontal: Space.S4, backgroundColor: Gray.white},
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: Space.S12,
    borderWidth: 1,
    borderRadius: Radius.R8,
  },
  readOnly: {backgroundColor: Gray[75]},
  startIcon: {marginRight: Space.S12},
  input: {
    ...FontWeight.Regular,
    ...FontSize.S16,
    flex: 1,
    alignSelf: 'stretch',
    margin: 0,
    padding: 0,
    color: Gray[850],
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  endIcon: {marginLeft: Space.S12},
  tooltip: {zIndex: 1},
  messages: {flexDirection: 'row', justifyContent: 'space-between', marginTop: Space.S4},
  message: {flexShrink: 1, marginLeft: Space.S12, marginRight: Space.S64},
  counter: {marginLeft: 'auto', marginRight: Space.S12},
});
