/*
 * Wraps the native spinner and keeps no date itself: `onValueChange` passes the new value to
 * `setDate`, and the caller must return it as `date`.
 */
import DateTimePicker from '@react-native-community/datetimepicker';
import {Dimensions} from 'react-native';

import {i18n} from '@/i18n/i18n';

import {Gray} from '../tokens';
import type {WheelProps} from './types';

/**
 * Read once when the module loads, so the default width doesn't follow later changes of the
 * window.
 */
const {width: windowWidth} = Dimensions.get('window');

/** The wheel of iOS, for dates and times. */
export const Wheel = ({
  date,
  setDate,
  mode,
  minDate,
  maxDate,
  minuteInterval,
  width = windowWidth,
  height,
  accessibilityLabel,
  testID,
}: WheelProps) => (
  <DateTimePicker
    accessibilityLabel={accessibilityLabel}
    display="spinner"
    locale={i18n.locale}
    maximumDate={maxDate}
    minimumDate={minDate}
    minuteInterval={minuteInterval}
    mode={mode}
    onValueChange={(_, value) => setDate(value)}
    style={{width, height}}
    testID={testID}
    textColor={Gray[900]}
    themeVariant="light"
    value={date}
  />
);
