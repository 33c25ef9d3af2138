import {useLeaveUnless} from '@/ui/useLeaveUnless';

/** The reports ask for their period in a sheet of their own: a link to it leads back. */
export default function ReportDatePage() {
  useLeaveUnless(false);
  return null;
}
