/*
 * Loads the metrics summary of the current shop for the current week, through an endpoint added to
 * the shared API. The hook joins the ids and the week into the query arguments, which also
 * identify the cache entry.
 */
import {skipToken} from '@reduxjs/toolkit/query';

import {dateLib} from '@/i18n/dates';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {
  GetMerchantPerformanceQuery,
  GetMerchantPerformanceQueryVariables,
} from '@/services/graphql/types.generated';
import {baseApi} from '@/store/baseApi';
import {useUserId} from '@/store/currentReaders';
import type {ResponsePart} from '@/store/responsePart';
import {required} from '@/store/serverAnswer';
import {toQueryResult} from '@/store/toQueryResult';
import {useRestaurantId} from '@/store/useRestaurant';

export type MetricSummary = ResponsePart<
  GetMerchantPerformanceQuery,
  ['my', 'merchantPerformance', 'summaryMetric', 'summary']
>;

/** Without `summaryMetric`, the request has failed. */
async function loadSummary(variables: GetMerchantPerformanceQueryVariables): Promise<MetricSummary | null> {
  const {my} = await getGraphqlSdk().getMerchantPerformance(variables);
  // A missing `my` or `summary` gives null, which counts as a loaded result.
  return my ? (required(my.merchantPerformance?.summaryMetric).summary ?? null) : null;
}

const merchantPerformanceApi = baseApi.injectEndpoints({
  endpoints: build => ({
    getMerchantPerformance: build.query<MetricSummary | null, GetMerchantPerformanceQueryVariables>({
      queryFn: variables => toQueryResult(() => loadSummary(variables)),
    }),
  }),
});

/** Returns the week of a day, from Monday to Sunday. */
export function weekOf(now: Date = new Date()) {
  // `getDay` starts with Sunday as 0, so this subtracts the days since Monday: 0 for Monday (1), 2
  // for Wednesday (3) and 6 for Sunday (0).
  const monday = dateLib(now)
    .startOf('day')
    .subtract((now.getDay() + 6) % 7, 'day');
  return {startDate: String(monday.valueOf()), endDate: String(monday.add(6, 'day').endOf('day').valueOf())};
}

export function useMerchantPerformance() {
  const userId = useUserId();
  const businessId = useRestaurantId();
  // `weekOf` returns whole days, so renders within one week share a cache entry. With the exact
  // time, new arguments would start request after request.
  return merchantPerformanceApi.useGetMerchantPerformanceQuery(
    userId && businessId ? {userId, businessId: String(businessId), ...weekOf()} : skipToken,
  );
}
