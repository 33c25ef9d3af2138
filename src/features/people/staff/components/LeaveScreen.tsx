import {useEffect, useEffectEvent} from 'react';

import {useLeaveScreen} from '@/ui/useLeaveScreen';

/** In place of a screen that a link opened without anybody to show. */
export function LeaveScreen() {
  const leave = useEffectEvent(useLeaveScreen());
  useEffect(() => leave(), []);
  return null;
}
