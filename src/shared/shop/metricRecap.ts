import {useRemoteConfigValue} from '@/config/remoteConfig';
import {dateLib} from '@/i18n/dates';
import {Locale} from '@/i18n/locale';
import {useAppSelector} from '@/store/hooks';
import {actionsStorage} from '@/store/operations/storage';
import type {AppThunk} from '@/store/types';

/** Values of the param `page` of the screen "omxMetrics". */
export const MetricsPage = {
  ReadyToPickUp: 'ready-to-pick-up',
  Cancellation: 'cancellation',
  Complaint: 'complaint',
  Penalty: 'penalty',
} as const;

export const MetricRecapKey = 'metricBadgeRecap';

/** Returns the week's number. In some languages, weeks begin on another day, so the language is fixed. */
const thisWeek = () => dateLib().locale(Locale.EN).week();

/** True if the badge for new metrics shows: on certain weekdays, until the user has opened the shop's metrics. */
export function useIsShowMetricRecap(): boolean {
  const {resultDay} = useRemoteConfigValue('metric');
  const seenWeek = useAppSelector(({storage, restaurant}) => storage[MetricRecapKey]?.[restaurant.value?.id ?? '']);
  return seenWeek !== thisWeek() && resultDay.includes(dateLib().day());
}

export const markMetricRecapSeen = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const {storage, restaurant} = getState();
  const id = restaurant.value?.id;
  if (id) await dispatch(actionsStorage.set(MetricRecapKey, {...storage[MetricRecapKey], [id]: thisWeek()}));
};
