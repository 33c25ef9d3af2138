/*
 * Draws a value in a frame with an error below it, and wraps both in a touchable if there is a
 * press handler. It keeps no state: the caller passes the picked value back in. `memo` skips a
 * render only while each prop stays identical, so an `icon` or `onPress` created anew on every
 * render defeats it.
 */
import {memo, type ReactNode} from 'react';
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';

import {AppText} from './AppText';
import {ErrorText} from './ErrorText';
import {TouchableOpacity} from './TouchableOpacity';
import {Frame, Gray, Red, Space} from './tokens';

type Props = {
  value?: string;
  /**
   * Takes the place of `value` when that is undefined or an empty string.
   */
  placeholder?: string;
  errorMessage?: string;
  icon?: ReactNode;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** Looks like a text field. A press opens a dialog or screen where the user picks the value. */
export const InputButton = memo(function InputButton({
  value,
  placeholder,
  errorMessage,
  icon,
  onPress,
  style,
  testID,
}: Props) {
  const field = (
    <View testID={testID}>
      <View style={[styles.box, Boolean(errorMessage) && styles.wrong, style]}>
        <AppText color={value ? Gray[700] : Gray[300]} fontSize="S16" numberOfLines={1} style={styles.value}>
          {value || placeholder}
        </AppText>
        {icon}
      </View>
      <ErrorText style={styles.error}>{errorMessage}</ErrorText>
    </View>
  );
  // Without a handler the field looks the same, but has no touchable around it.
  if (!onPress) return field;
  return (
    <TouchableOpacity onPress={onPress} style={styles.touchable}>
      {field}
    </TouchableOpacity>
  );
});

const styles = StyleSheet.create({
  touchable: {flex: 1},
  box: {
    ...Frame,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: Space.S12,
    paddingVertical: Space.S8,
    backgroundColor: Gray.white,
  },
  wrong: {borderColor: Red[600]},
  value: {flex: 1},
  error: {marginLeft: Space.S12},
});
