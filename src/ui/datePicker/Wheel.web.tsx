/*
 * Lets the user pick a day or a time in browsers' own form fields, on the same props as a wheel.
 * Both fields turn `date` into text in a fixed format and parse the chosen text back. They put the
 * result into a copy of `date`, so the other half of the value survives, and clamp it before
 * `setDate`. The owner keeps the date.
 */
import type {ChangeEvent, CSSProperties} from 'react';

import {formatDate} from '@/i18n/dates';
import {t} from '@/i18n/i18n';

import {FontWeight, Gray, Radius} from '../tokens';
import {clampDate} from './clampDate';
import type {WheelProps} from './types';

const DAY = 'YYYY-MM-DD';
/**
 * With leading zeros and 24 hours, sorting the texts also sorts the times.
 */
const TIME = 'HH:mm';

/**
 * The locale is fixed, since browsers and the parsing below need the same text in any app
 * language.
 */
const toFieldText = (date: Date, format: string) => formatDate(date, format, 'en');

/** Browsers have no wheel, but fields for dates and times. */
export const Wheel = ({mode, ...props}: WheelProps) =>
  mode === 'date' ? <DayField {...props} /> : <TimeField {...props} />;

type Props = Omit<WheelProps, 'mode'>;

function DayField({date, setDate, minDate, maxDate, testID}: Props) {
  const change = ({target}: ChangeEvent<HTMLInputElement>) => {
    // A cleared or incomplete field has an empty value, which would give an invalid `Date`.
    if (!target.value) return;
    const [year = 0, month = 0, day] = target.value.split('-').map(Number);
    const chosen = new Date(date);
    // '2024-03-05' becomes (2024, 2, 5), as months count from 0. Set one by one, 31 January would
    // overflow on its way to February.
    chosen.setFullYear(year, month - 1, day);
    // `min` and `max` don't stop typed dates. The kept time can also exceed a limit on the first
    // or last day.
    setDate(clampDate(chosen, minDate, maxDate));
  };
  return (
    <input
      aria-label={t('holiday.selectDate')}
      data-testid={testID}
      // Uncontrolled, since a half-typed date is no `Date`. On blur the field shows `date` again.
      defaultValue={toFieldText(date, DAY)}
      max={toFieldText(maxDate, DAY)}
      min={toFieldText(minDate, DAY)}
      onBlur={({target}) => {
        // After an edit the field ignores a new `defaultValue`, so the text is written to the
        // element. This also shows a clamped date.
        target.value = toFieldText(date, DAY);
      }}
      onChange={change}
      onClick={({currentTarget}) => currentTarget.showPicker()}
      style={fieldStyle}
      type="date"
    />
  );
}

/** Lists the times in steps of `minuteInterval`. The browser's own field would accept any minute. */
function TimeField({date, setDate, minDate, maxDate, minuteInterval, accessibilityLabel, testID}: Props) {
  const current = toFieldText(date, TIME);
  // With an interval of 15 there are 96 steps, and the last, 95 * 15 = 1425 minutes, is 23:45. The
  // day is arbitrary.
  const steps = Array.from({length: (24 * 60) / minuteInterval}, (_, step) =>
    toFieldText(new Date(2000, 0, 1, 0, step * minuteInterval), TIME),
  );
  // The current time may be between the steps.
  const times = [...new Set([...steps, current])].sort();

  const change = ({target}: ChangeEvent<HTMLSelectElement>) => {
    const [hours = 0, minutes] = target.value.split(':').map(Number);
    const chosen = new Date(date);
    chosen.setHours(hours, minutes);
    // The list also offers times beyond the limits. Picking one gives the limit, which then joins
    // the list if it lies between the steps.
    setDate(clampDate(chosen, minDate, maxDate));
  };
  return (
    <select
      aria-label={accessibilityLabel ?? t('acceptOrderSetting.selectTimeDropdown')}
      data-testid={testID}
      onChange={change}
      style={fieldStyle}
      value={current}
    >
      {times.map(time => (
        <option key={time}>{time}</option>
      ))}
    </select>
  );
}

/**
 * The width includes padding and border, which leaves 240 - 32 - 2 = 206 for the text.
 */
const fieldStyle: CSSProperties = {
  ...FontWeight.Regular,
  alignSelf: 'center',
  boxSizing: 'border-box',
  width: 240,
  height: 56,
  margin: 32,
  padding: '0 16px',
  border: `1px solid ${Gray[300]}`,
  borderRadius: Radius.R8,
  backgroundColor: Gray.white,
  color: Gray[900],
  fontSize: 20,
};
