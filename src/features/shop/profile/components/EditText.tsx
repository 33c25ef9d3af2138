import {isValidElement, type ReactNode, type Ref} from 'react';
import {
  Image,
  type ImageSourcePropType,
  type KeyboardTypeOptions,
  type StyleProp,
  StyleSheet,
  TextInput,
  View,
  type ViewStyle,
} from 'react-native';

import {AppText} from '@/ui/AppText';
import {focusFieldOnPress} from '@/ui/press';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {FontSize, FontWeight, Frame, Gray, Red, Space} from '@/ui/tokens';

/** Props of both looks. */
type RowProps = {
  value: string;
  /** At the end of the row: an image source or an element. */
  icon?: ReactNode | ImageSourcePropType;
  iconPress?: () => void;
  /** Says what a press on the icon does, for screen readers. */
  iconLabel?: string;
  boxStyle?: StyleProp<ViewStyle>;
  testID?: string;
};

type InputProps = RowProps & {
  /** A fixed text in front of the input. */
  header?: string;
  placeholder?: string;
  onChangeText?: (text: string) => void;
  keyboardType?: KeyboardTypeOptions;
  inputRef?: Ref<TextInput>;
  maxLength?: number;
  error?: boolean;
  accessibilityLabel?: string;
};

/** `text`: shows the value as plain text. The props for the input then have no effect. */
type Props = InputProps & {text?: boolean};

/** A framed row with a text input, or with `text` a read-only value. */
export const EditText = ({text: isReadOnly, ...props}: Props) =>
  isReadOnly ? <ReadOnlyRow {...props} /> : <InputRow {...props} />;

const ReadOnlyRow = ({value, icon, iconPress, iconLabel, boxStyle, testID}: RowProps) => (
  <View style={[styles.row, boxStyle]} testID={testID}>
    <AppText fontSize="S16" numberOfLines={1} style={styles.text}>
      {value}
    </AppText>
    <IconButton icon={icon} iconLabel={iconLabel} iconPress={iconPress} testID={testID} />
  </View>
);

function InputRow({
  value,
  header: prefix,
  icon,
  iconPress,
  iconLabel,
  keyboardType = 'default',
  inputRef,
  error,
  boxStyle,
  testID,
  ...input
}: InputProps) {
  return (
    <View ref={focusFieldOnPress} style={[styles.row, error && styles.wrong, boxStyle]}>
      {prefix && (
        <View style={styles.header}>
          <AppText color={Gray[550]} numberOfLines={1}>
            {prefix}
          </AppText>
        </View>
      )}
      <TextInput
        autoCapitalize="none"
        placeholderTextColor={Gray[300]}
        underlineColorAndroid="transparent"
        {...input}
        keyboardType={keyboardType}
        ref={inputRef}
        style={styles.input}
        testID={testID}
        value={value}
      />
      <IconButton icon={icon} iconLabel={iconLabel} iconPress={iconPress} testID={testID} />
    </View>
  );
}

type IconButtonProps = Pick<RowProps, 'icon' | 'iconPress' | 'iconLabel' | 'testID'>;

function IconButton({icon, iconPress, iconLabel, testID}: IconButtonProps) {
  if (!icon) return null;
  return (
    <TouchableOpacity
      accessibilityLabel={iconLabel}
      hitSlop={12}
      onPress={iconPress}
      style={styles.icon}
      testID={`${testID}_icon`}
    >
      {isValidElement(icon) ? icon : <Image source={icon as ImageSourcePropType} style={styles.picture} />}
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: {
    ...Frame,
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 44,
    overflow: 'hidden',
    backgroundColor: Gray.white,
  },
  wrong: {borderColor: Red[600]},
  header: {
    alignSelf: 'stretch',
    justifyContent: 'center',
    // Leaves space for the input on a narrow screen.
    flexShrink: 1,
    maxWidth: '60%',
    paddingHorizontal: Space.S8,
    backgroundColor: Gray[75],
  },
  text: {flex: 1, paddingHorizontal: Space.S12},
  input: {
    ...FontWeight.Regular,
    ...FontSize.S16,
    flex: 1,
    minWidth: 0,
    alignSelf: 'stretch',
    paddingHorizontal: Space.S12,
    paddingVertical: 0,
    color: Gray[850],
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  icon: {marginRight: Space.S12},
  picture: {width: 15, height: 15},
});
