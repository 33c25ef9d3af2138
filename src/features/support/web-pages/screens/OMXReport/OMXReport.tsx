import type {Screen} from '@/base/screen';
import {OMXWebview} from '@/shared/web-page/OMXWebview';
import {useAppSelector} from '@/store/hooks';
import {useRestaurantPart} from '@/store/useRestaurant';

import {reportUrl} from '../../managerUrls';

type Params = {report?: unknown; page?: unknown; campaignId?: unknown; startDate?: string; endDate?: string};

const OMXReport: Screen<Params | undefined> = ({route: {params = {}}}) => {
  const shopId = useRestaurantPart(shop => shop?.businessInformation.publicId);
  const url = useAppSelector(state => reportUrl(state, params, shopId));
  return <OMXWebview testID="omxReportWebview" url={url} />;
};

export default OMXReport;
