import type {Screen} from '@/base/screen';
import {OMXWebview} from '@/shared/web-page/OMXWebview';
import {useAppSelector} from '@/store/hooks';

import {reportPage} from '../../managerPages';

type Params = {report?: unknown; page?: unknown; campaignId?: unknown; startDate?: string; endDate?: string};

/** One of the platform's reports. */
const OMXReport: Screen<Params | undefined> = ({route: {params = {}}}) => (
  <OMXWebview testID="omxReportWebview" url={useAppSelector(state => reportPage(state, params))} />
);

export default OMXReport;
