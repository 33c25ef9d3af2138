/*
 * Asks the backend for overdue loans, but only if the feature flag is on and both ids are known.
 * Callers get the query's state together with the flag, so they can tell a switched-off feature
 * from data that is still missing.
 */
import {skipToken} from '@reduxjs/toolkit/query';

import {useFeatureFlagEnabled} from '@/config/flags';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {GetLoanHistoryOverdueQuery, GetLoanHistoryOverdueQueryVariables} from '@/services/graphql/types.generated';
import {baseApi} from '@/store/baseApi';
import {useRestaurantPublicId, useUserId} from '@/store/currentReaders';
import type {ResponsePart} from '@/store/responsePart';
import {toQueryResult} from '@/store/toQueryResult';

import {useRefetchOnFocus} from '../useRefetchOnFocus';

type LoanHistoryOverdue = ResponsePart<GetLoanHistoryOverdueQuery, ['my', 'getLoanHistoryOverdue']>;

async function load(variables: GetLoanHistoryOverdueQueryVariables): Promise<LoanHistoryOverdue | null> {
  const {my} = await getGraphqlSdk().getLoanHistoryOverdue(variables);
  // Null stands for a loaded answer without data, since RTK Query doesn't accept `undefined` as a
  // result.
  return my.getLoanHistoryOverdue ?? null;
}

const loanHistoryApi = baseApi.injectEndpoints({
  endpoints: build => ({
    getLoanHistoryOverdue: build.query<LoanHistoryOverdue | null, GetLoanHistoryOverdueQueryVariables>({
      queryFn: variables => toQueryResult(() => load(variables)),
    }),
  }),
});

/** Loads which lenders wait for a repayment. `isOn`: the state of the feature flag. If it is false, nothing loads. */
export function useLoanHistoryOverdue() {
  const isOn = useFeatureFlagEnabled('dpq.omx-app.consolidated-loan-overdue-banner.allowed-version');
  const userId = useUserId();
  // This request takes the public id of the shop, unlike the metrics requests, which send
  // `useRestaurantId` as text.
  const businessId = useRestaurantPublicId();
  const query = loanHistoryApi.useGetLoanHistoryOverdueQuery(
    isOn && userId && businessId ? {userId, businessId} : skipToken,
  );
  // A skipped query can't be refetched, so the callback stops early while the flag is off or an id
  // is missing.
  useRefetchOnFocus(async () => query.isUninitialized || query.refetch().unwrap());
  return {...query, isOn};
}
