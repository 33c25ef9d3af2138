import {useLeaveUnless} from '@/ui/useLeaveUnless';

/** Closes a screen that a link has opened without the data that it needs. */
export function LeaveScreen() {
  useLeaveUnless(false);
  return null;
}
