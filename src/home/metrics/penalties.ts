import {skipToken} from '@reduxjs/toolkit/query';

import {formatDate} from '@/i18n/dates';
import {Locale} from '@/i18n/locale';
import {TGenMetricName, TGenPenaltyAction} from '@/services/graphql/enums';
import {isServerUnavailable} from '@/services/graphql/errors';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {GetActivePenaltyQuery, GetActivePenaltyQueryVariables} from '@/services/graphql/types.generated';
import {baseApi} from '@/store/baseApi';
import {useUserId} from '@/store/currentReaders';
import type {ResponsePart} from '@/store/responsePart';
import {selectUserId} from '@/store/selectUserId';
import {required} from '@/store/serverAnswer';
import {toQueryResult} from '@/store/toQueryResult';
import type {RootState} from '@/store/types';
import {useRestaurantId} from '@/store/useRestaurant';

import {useRefetchOnFocus} from '../useRefetchOnFocus';

export type Penalty = ResponsePart<GetActivePenaltyQuery, ['my', 'penalty', 'activePenalty', 'data', number]>;

async function loadPenalties(variables: GetActivePenaltyQueryVariables): Promise<Penalty[]> {
  const {my} = await getGraphqlSdk().getActivePenalty(variables);
  return my ? (required(my.penalty).activePenalty?.data ?? []) : [];
}

async function loadWarnings(variables: GetActivePenaltyQueryVariables): Promise<TGenMetricName[]> {
  const {my} = await getGraphqlSdk().getPenaltyWarnings(variables);
  return my ? (required(my.penalty).penaltyWarnings ?? []) : [];
}

const penaltyApi = baseApi.injectEndpoints({
  endpoints: build => ({
    getActivePenalty: build.query<Penalty[], GetActivePenaltyQueryVariables>({
      queryFn: variables => toQueryResult(() => loadPenalties(variables)),
    }),
    getPenaltyWarnings: build.query<TGenMetricName[], GetActivePenaltyQueryVariables>({
      queryFn: variables => toQueryResult(() => loadWarnings(variables)),
    }),
  }),
});

function useQueryVariables() {
  const userId = useUserId();
  const businessId = useRestaurantId();
  return userId && businessId ? {userId, businessId: String(businessId)} : skipToken;
}

/** Finds the only penalty that the home shows: fewer customers see the shop, since it has cancelled too many orders. */
export const findCanceledOrderPenalty = (penalties?: Penalty[]) =>
  penalties?.find(
    ({criteria}) =>
      criteria?.metricName === TGenMetricName.Cancellation &&
      criteria.penalty?.action === TGenPenaltyAction.VisibilityDeboost,
  );

export function useCanceledOrderPenalty() {
  const {currentData, ...query} = penaltyApi.useGetActivePenaltyQuery(useQueryVariables());
  return {...query, currentData: findCanceledOrderPenalty(currentData)};
}

/** Like `useCanceledOrderPenalty`, but only reads the query cache. With a missing id (0), it finds nothing there. */
export function selectCanceledOrderPenalty(state: RootState): Penalty | undefined {
  const userId = selectUserId(state) || 0;
  const businessId = String(state.restaurant.value?.businessInformation?.id ?? 0);
  return findCanceledOrderPenalty(penaltyApi.endpoints.getActivePenalty.select({userId, businessId})(state).data);
}

/** Loads whether the platform warns the shop of a penalty for cancellations. */
export function useIsCancellationMetricPenaltyWarning() {
  const {currentData, isUninitialized, refetch} = penaltyApi.useGetPenaltyWarningsQuery(useQueryVariables());
  useRefetchOnFocus(async () => isUninitialized || refetch().unwrap());
  return currentData?.includes(TGenMetricName.Cancellation) ?? false;
}

/**
 * Returns a function that reloads the penalties and warnings, or `undefined` if none of them has failed to load. A
 * refusal (4xx) doesn't count as a failure, since the data isn't for this user.
 */
export function usePenaltyRetry() {
  const variables = useQueryVariables();
  const queries = [penaltyApi.useGetActivePenaltyQuery(variables), penaltyApi.useGetPenaltyWarningsQuery(variables)];
  const failed = queries.filter(
    ({isError, error, currentData}) => isError && isServerUnavailable(error) && !currentData,
  );
  return failed.length > 0 ? () => Promise.all(failed.map(({refetch}) => refetch())) : undefined;
}

const formatDay = (time?: number | null) => formatDate(time, 'YYYYMMDD', Locale.EN);

/** Returns the penalty as data for tracking events. */
export const getMetricPenaltyTrackingCustom = (penalty?: Penalty) =>
  penalty
    ? {
        penaltyStatus: true,
        penaltyPeriodStart: formatDay(penalty.penaltyStartTime),
        penaltyPeriodEnd: formatDay(penalty.penaltyEndTime),
      }
    : {penaltyStatus: false};

export const useMetricPenaltyTrackingData = () => getMetricPenaltyTrackingCustom(useCanceledOrderPenalty().currentData);
