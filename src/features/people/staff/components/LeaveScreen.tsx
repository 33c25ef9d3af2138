import {useLeaveUnless} from '@/ui/useLeaveUnless';

/** In place of a screen that a link opened without anybody to show. */
export function LeaveScreen() {
  useLeaveUnless(false);
  return null;
}
