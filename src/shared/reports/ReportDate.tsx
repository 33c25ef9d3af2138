import {useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {REPORT_DATE} from '@/base/constants/dates';
import {formatDate} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {CustomDatePicker} from '@/ui/datePicker/CustomDatePicker';
import {DateField} from '@/ui/datePicker/DateField';
import {ModalBottomSheet} from '@/ui/ModalBottomSheet';
import {Radio} from '@/ui/Radio';
import {Space} from '@/ui/tokens';
import {calculateDates, lastReportDay, yesterdayLabel} from './getCurrentReportPeriod';
import {actionsReports} from './operations/reports';
import type {ReportDate as StoredDate} from './state/report';

type Props = {
  /** True while the sheet is open. */
  dateVisible: boolean;
  /** Offers "today", and includes today in the other ranges. */
  canPickToday?: boolean;
  /** Called after the choice was saved in the store. */
  onSave: (date: Partial<StoredDate>) => void;
  /** Called when the sheet has to close. Set `dateVisible` to false then. */
  closeDate: () => void;
};

type Range = Pick<StoredDate, 'customStartDate' | 'customEndDate'>;

/**
 * The sheet where staff choose the period that all reports share. It keeps picked days, even if staff don't save them.
 */
export default function ReportDate({dateVisible, canPickToday, onSave, closeDate}: Props) {
  const dispatch = useAppDispatch();
  const stored = useAppSelector(({report}) => report.value.date);
  const [selected, setSelected] = useState(stored.type);
  const [range, setRange] = useState<Range>(stored);

  const save = () => {
    const date = calculateDates({...range, type: selected}, canPickToday);
    dispatch(actionsReports.setDate(date));
    onSave(date);
    closeDate();
  };
  const dismiss = () => {
    setSelected(stored.type);
    closeDate();
  };
  const pick = (picked: Range) => {
    setRange(picked);
    setSelected(REPORT_DATE.custom);
  };

  const renderChoice = (name: keyof typeof REPORT_DATE, text = t(`report.${name}`)) => (
    <Radio
      active={selected === REPORT_DATE[name]}
      onActive={() => setSelected(REPORT_DATE[name])}
      testID={`reportDate_${name}`}
      text={text}
    />
  );
  return (
    <ModalBottomSheet
      onDismiss={dismiss}
      onDone={save}
      testID="reportDate_title"
      title={t('report.date_title')}
      visible={dateVisible}
    >
      <View style={styles.page} testID="reportDate_page">
        {canPickToday && renderChoice('today')}
        {renderChoice('yesterday', yesterdayLabel())}
        {renderChoice('last7')}
        {renderChoice('last14')}
        {renderChoice('last30')}
        {renderChoice('custom')}
        {selected === REPORT_DATE.custom && (
          <CustomRange {...range} lastDay={lastReportDay(canPickToday)} onChange={pick} />
        )}
      </View>
    </ModalBottomSheet>
  );
}

type CustomRangeProps = Range & {lastDay: Date; onChange: (range: Range) => void};

const earlier = (one: Date, other: Date) => (one < other ? one : other);
const later = (one: Date, other: Date) => (one > other ? one : other);

/** If the user picks a start after the end, the end moves to that day, too. */
function CustomRange({customStartDate, customEndDate, lastDay, onChange}: CustomRangeProps) {
  // The stored start may be today, from a report with `canPickToday`. In other reports, the user can then pick
  // yesterday as the end, and the start moves to yesterday, too.
  const firstEndDate = earlier(customStartDate, lastDay);
  return (
    <>
      <CustomDatePicker
        initialDate={customStartDate}
        maxDate={lastDay}
        onDone={day => onChange({customStartDate: day, customEndDate: later(day, customEndDate)})}
        testID="reportDate_openStartDate"
      >
        <DateField
          label={t('report.start_date')}
          testID="reportDate_startDate"
          text={formatDate(customStartDate, 'DD MMM YYYY')}
        />
      </CustomDatePicker>
      <CustomDatePicker
        initialDate={customEndDate}
        maxDate={lastDay}
        minDate={firstEndDate}
        onDone={day => onChange({customStartDate: earlier(customStartDate, day), customEndDate: day})}
        testID="reportDate_openEndDate"
      >
        <DateField
          label={t('report.end_date')}
          testID="reportDate_endDate"
          text={formatDate(customEndDate, 'DD MMM YYYY')}
        />
      </CustomDatePicker>
    </>
  );
}

const styles = StyleSheet.create({page: {gap: Space.S16, paddingVertical: Space.S16}});
