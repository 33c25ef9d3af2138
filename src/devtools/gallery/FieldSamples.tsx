/*
 * Shows a text field whose label is hidden unless it has the focus, and the date and time pickers.
 * Each picker wraps an `InputButton` that displays the picked value.
 */
import {useState} from 'react';

import {formatDate} from '@/i18n/dates';
import {Calendar} from '@/ui/datePicker/Calendar';
import {CustomDatePicker} from '@/ui/datePicker/CustomDatePicker';
import {FormTextField} from '@/ui/FormTextField';
import {InputButton} from '@/ui/InputButton';

/**
 * Set once when the module loads, so the earliest day stays the same object in each render.
 */
const today = new Date();

export function FieldSamples() {
  const [text, setText] = useState('');
  const [date, setDate] = useState<Date>();
  // Undefined until a time is picked, and so long the button shows its error message.
  const [time, setTime] = useState<Date>();
  return (
    <>
      <FormTextField
        $hintMessage="ชื่อที่ลูกค้าเห็น"
        $label="ชื่อเมนู ญี่ปุ่น"
        $hideLabelUnlessFocused
        onChangeText={setText}
        value={text}
      />
      <CustomDatePicker minDate={today} onDone={setDate} testID="gallery_date">
        <InputButton icon={<Calendar />} placeholder="Date" value={formatDate(date, 'DD MMM YYYY')} />
      </CustomDatePicker>
      <CustomDatePicker androidMode="time" iosMode="time" minuteInterval={30} onDone={setTime}>
        <InputButton errorMessage={time ? '' : 'กรุณาเลือกเวลา'} placeholder="Time" value={formatDate(time, 'HH:mm')} />
      </CustomDatePicker>
    </>
  );
}
