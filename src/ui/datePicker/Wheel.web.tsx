import type {ChangeEvent, CSSProperties} from 'react';

import {formatDate} from '@/i18n/dates';
import {t} from '@/i18n/i18n';

import {FontWeight, Gray, Radius} from '../tokens';
import {clampDate} from './clampDate';
import type {WheelProps} from './types';

const formats = {date: 'YYYY-MM-DD', time: 'HH:mm'};

/** The day or the time that the field names, and the rest of the date before. Browsers offer minutes between the steps. */
function merge(date: Date, text: string, minuteInterval: number): Date {
  const merged = new Date(date);
  const [first = 0, second = 0, third] = text.split(/[-:]/).map(Number);
  if (third === undefined) merged.setHours(first, second - (second % minuteInterval));
  else merged.setFullYear(first, second - 1, third);
  return merged;
}

/** Browsers have no wheel: their own field for dates and times takes its place. */
export function Wheel({date, setDate, mode, minDate, maxDate, minuteInterval, testID}: WheelProps) {
  const text = (value: Date) => formatDate(value, formats[mode], 'en');
  // The steps count from `min`, or else from the value that the field came with.
  const limits = mode === 'date' ? {min: text(minDate), max: text(maxDate)} : {min: '00:00', step: minuteInterval * 60};

  const change = ({target}: ChangeEvent<HTMLInputElement>) => {
    if (target.value) setDate(clampDate(merge(date, target.value, minuteInterval), minDate, maxDate));
  };

  return (
    <input
      {...limits}
      aria-label={mode === 'date' ? t('holiday.selectDate') : t('acceptOrderSetting.selectTimeDropdown')}
      data-testid={testID}
      // Half a date can't be kept: the field has its own text until it is left.
      defaultValue={text(date)}
      onBlur={({target}) => {
        target.value = text(date);
      }}
      onChange={change}
      onClick={({currentTarget}) => currentTarget.showPicker()}
      style={field}
      type={mode}
    />
  );
}

const field: CSSProperties = {
  ...FontWeight.Regular,
  alignSelf: 'center',
  boxSizing: 'border-box',
  width: 240,
  height: 56,
  margin: 32,
  padding: '0 16px',
  border: `1px solid ${Gray[300]}`,
  borderRadius: Radius.R8,
  color: Gray[900],
  fontSize: 20,
};
