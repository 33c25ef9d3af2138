/*
 * Keeps the state of one opening-period dialog. `pick` fills it with a period and a callback and
 * opens it, the wheels and the switch change it, and "OK" hands the result to that callback.
 * "Cancel" just closes it, and the next `pick` overwrites what was left.
 */
import {useState} from 'react';

import {dateLib} from '@/i18n/dates';

import {ALL_DAY, DEFAULT_PERIOD, isAllDay, type Period} from './periods';
import {WorkingHourPicker} from './WorkingHourPicker';

/** The wheel has steps of 30 minutes. */
const LATEST_ON_WHEEL = '23:30';

const asDate = (time: string) => dateLib(time, 'HH:mm');

/**
 * Returns a function that asks for an opening period, and its dialog, which the component has to render: `const [pick,
 * dialog] = useTimeRangePicker()`.
 */
export function useTimeRangePicker() {
  const [isOpen, setIsOpen] = useState(false);
  const [edited, setEdited] = useState({...DEFAULT_PERIOD, is24Hr: false, onPick: (_period: Period) => {}});
  const {from, to, is24Hr, onPick} = edited;

  const pick = (period: Period, onPicked: typeof onPick) => {
    setEdited({from: period.from, to: period.to, is24Hr: isAllDay(period), onPick: onPicked});
    setIsOpen(true);
  };
  const change = (changes: Partial<typeof edited>) => setEdited(before => ({...before, ...changes}));
  const toggleAllDay = () => {
    // Switching 24 hours on keeps the times, so 09:00 to 17:00 returns when it is switched off. A
    // period that began as 00:00 to 23:59 becomes 00:00 to 23:30, as 23:59 isn't on the wheel.
    if (is24Hr) change({is24Hr: false, to: to === ALL_DAY.to ? LATEST_ON_WHEEL : to});
    else change({is24Hr: true});
  };
  const confirm = () => {
    setIsOpen(false);
    onPick(is24Hr ? ALL_DAY : {from, to});
  };
  const dialog = (
    <WorkingHourPicker
      isVisible={isOpen}
      start={asDate(from)}
      end={asDate(to)}
      is24Hr={is24Hr}
      changeIs24Hour={toggleAllDay}
      onChangeStartTime={time => change({from: time.format('HH:mm')})}
      onChangeEndTime={time => change({to: time.format('HH:mm')})}
      resetState={() => setIsOpen(false)}
      onSetTime={confirm}
    />
  );
  return [pick, dialog] as const;
}
