import {useLeaveUnless} from '@/ui/useLeaveUnless';

/** Only opened by deep links, and closes at once: reports ask for their period in a sheet. */
export default function ReportDatePage() {
  useLeaveUnless(false);
  return null;
}
