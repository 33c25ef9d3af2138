import {StyleSheet, View} from 'react-native';

import {dateLib, formatDate} from '@/i18n/dates';
import {AppText} from '@/ui/AppText';
import {CustomDatePicker} from '@/ui/datePicker/CustomDatePicker';
import {ErrorText} from '@/ui/ErrorText';
import {useFormError} from '@/ui/FormErrors';
import {Icon} from '@/ui/Icon';
import {Frame, Gray, Red, Space} from '@/ui/tokens';

const LAST_DAY = new Date(2200, 1, 1);

type Props = {
  date?: Date;
  errors?: (string | false | undefined)[];
  /** Today by default. */
  firstDay?: Date;
  lastDay?: Date;
  /** The day that the picker shows first: `date` by default. */
  initialDate?: Date;
  /** Shows a red frame, also without a message. */
  isWrong?: boolean;
  /** The language of the shown date: the app's by default. */
  locale?: string;
  onDone: (date: Date) => void;
  placeholder: string;
  testID: string;
};

/** The first or the last day of a promotion. A press opens the date picker. */
export function DayBox({
  date,
  errors = [],
  firstDay,
  lastDay = LAST_DAY,
  initialDate,
  isWrong = false,
  locale,
  onDone,
  placeholder,
  testID,
}: Props) {
  const messages = errors.filter(Boolean);
  const hasError = isWrong || messages.length > 0;
  return (
    <View ref={useFormError(hasError)}>
      <CustomDatePicker
        initialDate={initialDate ?? date}
        maxDate={lastDay}
        minDate={dateLib(firstDay).startOf('day').toDate()}
        onDone={onDone}
        testID={testID}
      >
        <View style={[styles.box, hasError && styles.wrong]}>
          <AppText color={date ? Gray[850] : Gray[500]} fontSize="S16" style={styles.text}>
            {date ? formatDate(date, undefined, locale) : placeholder}
          </AppText>
          <Icon name="CalendarDateTime" width={20} height={20} color={Gray[500]} />
        </View>
      </CustomDatePicker>
      {messages.map(message => (
        <ErrorText key={String(message)}>{message}</ErrorText>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    ...Frame,
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 44,
    paddingHorizontal: Space.S12,
    backgroundColor: Gray.white,
  },
  wrong: {borderColor: Red[600]},
  text: {flex: 1},
});
