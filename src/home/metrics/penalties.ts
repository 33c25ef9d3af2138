import {skipToken} from '@reduxjs/toolkit/query';

import {formatDate} from '@/i18n/dates';
import {Locale} from '@/i18n/locale';
import {TGenMetricName, TGenPenaltyAction} from '@/services/graphql/enums';
import {isServerUnavailable} from '@/services/graphql/errors';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {GetActivePenaltyQuery, GetActivePenaltyQueryVariables} from '@/services/graphql/types.generated';
import type {AnswerPart} from '@/store/answerPart';
import {baseApi} from '@/store/baseApi';
import {useUserId} from '@/store/currentReaders';
import {outcome} from '@/store/outcome';
import {selectUserId} from '@/store/selectUserId';
import {required} from '@/store/serverAnswer';
import type {RootState} from '@/store/types';
import {useRestaurantId} from '@/store/useRestaurant';

import {useRefetchOnFocus} from '../useRefetchOnFocus';

export type Penalty = AnswerPart<GetActivePenaltyQuery, ['my', 'penalty', 'activePenalty', 'data', number]>;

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
      queryFn: variables => outcome(() => loadPenalties(variables)),
    }),
    getPenaltyWarnings: build.query<TGenMetricName[], GetActivePenaltyQueryVariables>({
      queryFn: variables => outcome(() => loadWarnings(variables)),
    }),
  }),
});

function useQueryVariables() {
  const userId = useUserId();
  const businessId = useRestaurantId();
  return userId && businessId ? {userId, businessId: String(businessId)} : skipToken;
}

/** The one that the home tells of: for its cancellations, customers see the shop less. */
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

/** The same as far as the home has loaded it. */
export function selectCanceledOrderPenalty(state: RootState): Penalty | undefined {
  const userId = selectUserId(state) || 0;
  const businessId = String(state.restaurant.value?.businessInformation?.id ?? 0);
  return findCanceledOrderPenalty(penaltyApi.endpoints.getActivePenalty.select({userId, businessId})(state).data);
}

/** Whether the platform warns of that penalty. */
export function useIsCancellationMetricPenaltyWarning() {
  const {currentData, isUninitialized, refetch} = penaltyApi.useGetPenaltyWarningsQuery(useQueryVariables());
  useRefetchOnFocus(async () => isUninitialized || refetch());
  return currentData?.includes(TGenMetricName.Cancellation) ?? false;
}

/**
 * Asks again for the penalties, or the warnings, that didn't come: without a word the shop would seem to have none. What
 * the server refuses isn't for this user.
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

/** What the events about the shop's performance tell of its penalty. */
export const getMetricPenaltyTrackingCustom = (penalty?: Penalty) =>
  penalty
    ? {
        penaltyStatus: true,
        penaltyPeriodStart: formatDay(penalty.penaltyStartTime),
        penaltyPeriodEnd: formatDay(penalty.penaltyEndTime),
      }
    : {penaltyStatus: false};

export const useMetricPenaltyTrackingData = () => getMetricPenaltyTrackingCustom(useCanceledOrderPenalty().currentData);
