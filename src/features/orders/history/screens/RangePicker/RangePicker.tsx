import {useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {formatDate} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import type {DateRange} from '@/store/state/dateRange';
import {CustomDatePicker} from '@/ui/datePicker/CustomDatePicker';
import {DateField} from '@/ui/datePicker/DateField';
import {ModalBottomSheet} from '@/ui/ModalBottomSheet';
import {Space} from '@/ui/tokens';

type Props = {
  dateRange: DateRange;
  visible: boolean;
  onDismiss: () => void;
  onConfirm: (range: DateRange) => void;
};

/** Lets staff choose a first and a last day. Their choice stays for the next time, even if they don't confirm it. */
export default function RangePicker({dateRange, visible, onDismiss, onConfirm}: Props) {
  const [{startDate, endDate}, setRange] = useState(dateRange);
  return (
    <ModalBottomSheet
      visible={visible}
      title={t('order_history.title')}
      onDone={() => onConfirm({startDate, endDate})}
      onDismiss={onDismiss}
      testID="rangePicker"
    >
      <Dates {...{startDate, endDate}} onChange={setRange} />
    </ModalBottomSheet>
  );
}

/** Mounts each time the sheet opens. So the last day to choose is always today, even if the app runs for days. */
function Dates({startDate, endDate, onChange}: DateRange & {onChange: (range: DateRange) => void}) {
  const [now] = useState(() => new Date());
  return (
    <View style={styles.fields}>
      <CustomDatePicker
        initialDate={startDate}
        maxDate={now}
        // If the new first day is after the last day, the last day changes, too.
        onDone={date => onChange({startDate: date, endDate: date > endDate ? date : endDate})}
        testID="rangePicker_start"
      >
        <DateField label={t('order_history.start')} text={formatDate(startDate, 'D MMMM YYYY')} />
      </CustomDatePicker>
      <CustomDatePicker
        initialDate={endDate}
        minDate={startDate}
        maxDate={now}
        onDone={date => onChange({startDate, endDate: date})}
        testID="rangePicker_end"
      >
        <DateField label={t('order_history.end')} text={formatDate(endDate, 'D MMMM YYYY')} />
      </CustomDatePicker>
    </View>
  );
}

const styles = StyleSheet.create({
  fields: {gap: Space.S16, paddingVertical: Space.S16},
});
