/*
 * Shows a wheel below a cancel and a done button, in a sheet over the app. It keeps no state:
 * turning the wheel calls the caller's `setDate`, and the new date comes back through `date`.
 * `onDone` therefore passes no date, and the caller has to remember the last one.
 */
import {StyleSheet, View} from 'react-native';

import {AppText} from '../AppText';
import {OverApp} from '../OverApp';
import {TouchableOpacity} from '../TouchableOpacity';
import {Column, Gray, Orange, Space} from '../tokens';
import type {WheelProps} from './types';
import {Wheel} from './Wheel';

/**
 * `mode` is left out because the wheel's mode arrives as `iosMode`. The other wheel props are
 * collected in `wheel` and handed on unchanged.
 */
type Props = Omit<WheelProps, 'mode'> & {
  visible: boolean;
  iosMode: WheelProps['mode'];
  allowFontScaling?: boolean;
  cancelText: string;
  doneText: string;
  onCancel: () => void;
  onDone: () => void;
};

/** The panel with the date picker, on iOS and also in browsers. Android has a dialog instead. */
export function DatePickerIos({
  visible,
  iosMode,
  allowFontScaling = true,
  cancelText,
  doneText,
  onCancel,
  onDone,
  ...wheel
}: Props) {
  const label = (text: string) => (
    <AppText allowFontScaling={allowFontScaling} color={Orange[600]} fontSize="S16">
      {text}
    </AppText>
  );
  // A request to close the panel counts as cancelling, so it never reports a date.
  return (
    <OverApp visible={visible} onRequestClose={onCancel}>
      <View style={styles.backdrop}>
        <View style={styles.sheet}>
          <View style={styles.buttons}>
            <TouchableOpacity onPress={onCancel} style={styles.button}>
              {label(cancelText)}
            </TouchableOpacity>
            <TouchableOpacity onPress={onDone} style={styles.button} testID="datePickerIos_done">
              {label(doneText)}
            </TouchableOpacity>
          </View>
          <Wheel mode={iosMode} {...wheel} />
        </View>
      </View>
    </OverApp>
  );
}

/**
 * `flex-end` keeps the sheet at the bottom, while the backdrop dims the rest.
 */
const styles = StyleSheet.create({
  backdrop: {flex: 1, justifyContent: 'flex-end', backgroundColor: 'rgba(0,0,0,0.5)'},
  sheet: {...Column.Form, backgroundColor: Gray.white},
  buttons: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    borderTopWidth: 1,
    borderTopColor: Gray[100],
  },
  button: {justifyContent: 'center', minHeight: 44, paddingHorizontal: Space.S16},
});
