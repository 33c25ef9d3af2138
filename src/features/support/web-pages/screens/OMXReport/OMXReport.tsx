import type {Screen} from '@/base/screen';
import {OMXWebview} from '@/shared/web-page/OMXWebview';
import {useRestaurantPublicId} from '@/store/currentReaders';
import {useAppSelector} from '@/store/hooks';

import {reportUrl} from '../../managerUrls';

type Params = {
  report?: unknown;
  page?: unknown;
  campaignId?: unknown;
  /** The dates are for a campaign's report. `OMXWebview` adds them to the address, like all route params. */
  startDate?: string;
  endDate?: string;
};

const OMXReport: Screen<Params | undefined> = ({route: {params = {}}}) => {
  const publicShopId = useRestaurantPublicId();
  const url = useAppSelector(state => reportUrl(state, params, publicShopId));
  return <OMXWebview testID="omxReportWebview" url={url} />;
};

export default OMXReport;
