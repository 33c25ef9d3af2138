import {DateTimePickerAndroid} from '@react-native-community/datetimepicker';
import {type ReactNode, useState} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';

import {facts} from '@/device/facts';
import {t} from '@/i18n/i18n';

import {TouchableOpacity} from '../TouchableOpacity';
import {clampDate} from './clampDate';
import {DatePickerIos} from './DatePickerIos';
import type {MinuteInterval, PickerMode} from './types';

type Props = {
  /** A press here opens the picker. */
  children: ReactNode;
  onDone: (date: Date) => void;
  androidMode?: PickerMode;
  /** The mode on iOS and in browsers. */
  iosMode?: PickerMode;
  /**
   * Where the picker opens; the current time by default. On Android, later values have no effect, and once the user has
   * chosen a date, the picker opens there.
   */
  initialDate?: Date;
  minDate?: Date;
  maxDate?: Date;
  minuteInterval?: MinuteInterval;
  is24Hour?: boolean;
  cancelText?: string;
  doneText?: string;
  allowFontScaling?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  testID?: string;
};

/** Limits that nobody reaches. */
const EARLIEST = new Date(1900, 1, 1);
const LATEST = new Date(2301, 0, 20);

/** Returns the day with the hours, minutes and seconds of `time`. */
function dayAtTimeOf(day: Date, time: Date): Date {
  const date = new Date(day);
  date.setHours(time.getHours(), time.getMinutes(), time.getSeconds(), 0);
  return date;
}

/** Opens a date or time picker when its children are pressed: the system's on Android, a panel elsewhere. */
export function CustomDatePicker({
  children,
  onDone,
  androidMode = 'date',
  iosMode = 'date',
  initialDate,
  minDate = EARLIEST,
  maxDate = LATEST,
  minuteInterval = 1,
  is24Hour = true,
  cancelText = t('common.cancel'),
  doneText = t('done'),
  allowFontScaling,
  containerStyle,
  testID,
}: Props) {
  /** The date with which the dialog of Android opens. */
  const [dialogDate, setDialogDate] = useState(() => initialDate ?? new Date());
  /** The date on the wheel of the panel. */
  const [wheelDate, setWheelDate] = useState(dialogDate);
  const [isPanelOpen, setIsPanelOpen] = useState(false);

  const openDialog = () =>
    DateTimePickerAndroid.open({
      value: dialogDate,
      mode: androidMode,
      is24Hour,
      minimumDate: minDate,
      maximumDate: maxDate,
      minuteInterval,
      onDismiss: () => {},
      onValueChange: (_, chosen) => {
        const date = androidMode === 'date' ? dayAtTimeOf(chosen, dialogDate) : chosen;
        setDialogDate(date);
        onDone(date);
      },
    });

  const openPanel = () => {
    // The wheel shows only dates within the limits, and "Done" must return the shown one.
    setWheelDate(clampDate(initialDate ?? new Date(), minDate, maxDate));
    setIsPanelOpen(true);
  };

  // Report the date at once, not after the panel's animation, since the next press may save the form.
  const finishPanel = () => {
    setIsPanelOpen(false);
    onDone(wheelDate);
  };

  return (
    <View style={containerStyle}>
      <DatePickerIos
        allowFontScaling={allowFontScaling}
        cancelText={cancelText}
        date={wheelDate}
        doneText={doneText}
        iosMode={iosMode}
        maxDate={maxDate}
        minDate={minDate}
        minuteInterval={minuteInterval}
        onCancel={() => setIsPanelOpen(false)}
        onDone={finishPanel}
        setDate={setWheelDate}
        visible={isPanelOpen}
      />
      <TouchableOpacity onPress={facts.os === 'android' ? openDialog : openPanel} testID={testID}>
        {children}
      </TouchableOpacity>
    </View>
  );
}
