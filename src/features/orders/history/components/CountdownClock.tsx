import {useEffect, useState} from 'react';

import {useInterval} from '@/base/useInterval';
import {appState} from '@/device/appState';
import {dateLib} from '@/i18n/dates';

import {Tag} from './Tag';

type Props = {
  orderAcceptedTime: number;
  /** In seconds. */
  cancelAfterAcceptDuration: number;
  unit: string;
};

/** How long the shop may still cancel by itself. */
export function CountdownClock({orderAcceptedTime, cancelAfterAcceptDuration, unit}: Props) {
  const end = orderAcceptedTime + cancelAfterAcceptDuration * 1000;
  const [now, setNow] = useState(Date.now);
  const seconds = Math.max(0, Math.floor((end - now) / 1000));
  useInterval(() => setNow(Date.now()), seconds > 0 ? 1000 : null);
  // Timers stand still while the app is away.
  useEffect(() => appState.subscribe(state => state === 'active' && setNow(Date.now())), []);
  return (
    <Tag value={dateLib.duration(seconds, 'seconds').format('mm:ss')} unit={unit} testID="cancelCondition_countdown" />
  );
}
