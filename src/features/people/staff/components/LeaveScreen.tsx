import {useLeaveUnasked} from '@/ui/useLeaveUnasked';

/** In place of a screen that a link opened without anybody to show. */
export function LeaveScreen() {
  useLeaveUnasked(false);
  return null;
}
