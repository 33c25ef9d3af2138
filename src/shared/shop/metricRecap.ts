import {useRemoteConfigValue} from '@/config/remoteConfig';
import {dateLib} from '@/i18n/dates';
import {Locale} from '@/i18n/locale';
import {useAppSelector} from '@/store/hooks';
import {actionsStorage} from '@/store/operations/storage';
import type {AppThunk} from '@/store/types';

/** The sides of the shop's work that the page "omxMetrics" shows by themselves. */
export const MetricsPage = {
  ReadyToPickUp: 'ready-to-pick-up',
  Cancellation: 'cancellation',
  Complaint: 'complaint',
  Penalty: 'penalty',
} as const;

export const MetricRecapKey = 'metricBadgeRecap';

/** Languages begin their weeks on different days; the number that is kept must not depend on that. */
const thisWeek = () => dateLib().locale(Locale.EN).week();

/** Whether the figures of last week are out and nobody has looked at them yet for the business being managed. */
export function useIsShowMetricRecap(): boolean {
  const {resultDay} = useRemoteConfigValue('metric');
  const seenWeek = useAppSelector(({storage, restaurant}) => storage[MetricRecapKey]?.[restaurant.value?.id ?? '']);
  return seenWeek !== thisWeek() && resultDay.includes(dateLib().day());
}

/** Notes that somebody has looked at them. */
export const markMetricRecapSeen = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const {storage, restaurant} = getState();
  const id = restaurant.value?.id;
  if (id) await dispatch(actionsStorage.set(MetricRecapKey, {...storage[MetricRecapKey], [id]: thisWeek()}));
};
