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

/** Shows how long the shop can still cancel the order without support. */
export function CountdownClock({orderAcceptedTime, cancelAfterAcceptDuration, unit}: Props) {
  const windowEnd = orderAcceptedTime + cancelAfterAcceptDuration * 1000;
  const [now, setNow] = useState(Date.now);
  const seconds = Math.max(0, Math.floor((windowEnd - now) / 1000));
  useInterval(() => setNow(Date.now()), seconds > 0 ? 1000 : null);
  // Timers stop while the app is in the background.
  useEffect(() => appState.subscribe(state => state === 'active' && setNow(Date.now())), []);
  return (
    <Tag value={dateLib.duration(seconds, 'seconds').format('mm:ss')} unit={unit} testID="cancelCondition_countdown" />
  );
}
