import {useLeaveUnasked} from '@/ui/useLeaveUnasked';

/** The reports ask for their period in a sheet of their own: a link to it leads back. */
export default function ReportDatePage() {
  useLeaveUnasked(false);
  return null;
}
