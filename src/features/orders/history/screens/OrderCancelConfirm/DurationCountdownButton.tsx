import {useState} from 'react';

import {secondsSince} from '@/base/secondsSince';
import {useInterval} from '@/base/useInterval';
import {AppButton, type AppButtonProps} from '@/ui/AppButton';

type Props = Omit<AppButtonProps, 'text'> & {
  /** In milliseconds since the epoch. */
  fromTime: number;
  /** In seconds after `fromTime`. */
  timeToChange: number;
  beforeText: string;
  afterText?: string;
};

/** Changes its text once the time is over, up to 5 seconds late. So `onPress` has to check the time itself. */
export function DurationCountdownButton({fromTime, timeToChange, beforeText, afterText, ...button}: Props) {
  const [secondsPassed, setSecondsPassed] = useState(() => secondsSince(fromTime));
  const isOver = secondsPassed > timeToChange;
  useInterval(() => setSecondsPassed(secondsSince(fromTime)), isOver ? null : 5000);
  return <AppButton {...button} text={(isOver && afterText) || beforeText} />;
}
