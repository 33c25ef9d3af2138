/*
 * Turns the route's params and the shop's public id into the address of a report, and shows it in
 * a web view.
 */
import type {Screen} from '@/base/screen';
import {OMXWebview} from '@/shared/web-page/OMXWebview';
import {useRestaurantPublicId} from '@/store/currentReaders';
import {useAppSelector} from '@/store/hooks';

import {reportUrl} from '../../managerUrls';

type Params = {
  report?: unknown;
  page?: unknown;
  campaignId?: unknown;
  /** `OMXWebview` adds the dates to the address. */
  startDate?: string;
  endDate?: string;
};

const OMXReport: Screen<Params | undefined> = ({route: {params = {}}}) => {
  // `reportUrl` gets the public id here, not the `shop.id` that the campaign and metrics screens
  // pass on.
  const publicShopId = useRestaurantPublicId();
  const url = useAppSelector(state => reportUrl(state, params, publicShopId));
  return <OMXWebview testID="omxReportWebview" url={url} />;
};

export default OMXReport;
