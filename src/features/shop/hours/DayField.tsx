/*
 * Shows a label above a button with the chosen day, and wraps the button in a date picker. It
 * keeps no day of its own, so the parent must store what `onDone` reports and pass it back as
 * `day`.
 */
import {View} from 'react-native';

import {dateLib, formatDate} from '@/i18n/dates';
import {AppText} from '@/ui/AppText';
import {CustomDatePicker} from '@/ui/datePicker/CustomDatePicker';
import {Icon} from '@/ui/Icon';
import {InputButton} from '@/ui/InputButton';
import {Gray} from '@/ui/tokens';

type Props = {
  label: string;
  placeholder: string;
  errorMessage?: string;
  /**
   * While undefined, nothing is formatted and the button gets no value beside its placeholder.
   */
  day?: Date;
  /**
   * The upper limit is worked out anew on each render, so this should not lie beyond it.
   */
  minDate: Date;
  onDone: (day: Date) => void;
  testID: string;
};

/** A field to choose a day, at most a year ahead. */
export const DayField = ({label, placeholder, errorMessage, day, minDate, onDone, testID}: Props) => (
  <View>
    <AppText fontWeight="Bold">{label}</AppText>
    <CustomDatePicker
      initialDate={day}
      maxDate={dateLib().add(1, 'year').toDate()}
      minDate={minDate}
      onDone={onDone}
      testID={testID}
    >
      <InputButton
        errorMessage={errorMessage}
        icon={<Icon name="CalendarDateTime" width={24} height={24} color={Gray[550]} />}
        placeholder={placeholder}
        value={day && formatDate(day, 'DD MMM YYYY')}
      />
    </CustomDatePicker>
  </View>
);
