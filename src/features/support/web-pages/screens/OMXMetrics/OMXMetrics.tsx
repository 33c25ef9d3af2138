/*
 * Shows the metrics page of the current shop in a web view. While it is open, it also marks the
 * metric recap as seen, which is a side effect apart from the page itself.
 */
import {useEffect} from 'react';

import {fireAndForget} from '@/base/fireAndForget';
import type {Screen} from '@/base/screen';
import {markMetricRecapSeen, useIsShowMetricRecap} from '@/shared/shop/metricRecap';
import {OMXWebview} from '@/shared/web-page/OMXWebview';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useRestaurantPart} from '@/store/useRestaurant';

import {metricsUrl} from '../../managerUrls';

/** The shop's performance figures. `page`: one of them, such as "complaint". */
const OMXMetrics: Screen<{page?: unknown} | undefined> = ({route: {params}}) => {
  const dispatch = useAppDispatch();
  const isNewMetricsBadgeShown = useIsShowMetricRecap();
  // Depends on the flag, so a recap that turns up while the screen is already open is marked too.
  // While the flag is false, nothing is dispatched.
  useEffect(() => {
    if (isNewMetricsBadgeShown) fireAndForget(dispatch(markMetricRecapSeen()));
  }, [isNewMetricsBadgeShown, dispatch]);
  const shopId = useRestaurantPart(shop => shop?.id);
  return <OMXWebview testID="metricsWebview" url={useAppSelector(state => metricsUrl(state, params?.page, shopId))} />;
};

export default OMXMetrics;
