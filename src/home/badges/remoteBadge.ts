import {isVersionAllowed} from '@/base/version';
import {getRemoteConfigValue, useRemoteConfigValue} from '@/config/remoteConfig';
import type {RemoteValues} from '@/config/remoteKeys/all';
import {dateLib} from '@/i18n/dates';
import {useAppSelector} from '@/store/hooks';
import {actionsStorage} from '@/store/operations/storage';
import type {AppThunk, RootState} from '@/store/types';

type BadgeSettings = RemoteValues['badge'];
export type BadgeEntry = NonNullable<BadgeSettings['badges']>[number];

const findBadge = ({badges}: BadgeSettings, id: string) => badges?.find(badge => badge.id === id);

/** What the device remembers once the badge was seen. New settings make every badge new again. */
const seenKey = ({id}: BadgeSettings, badge: BadgeEntry, {restaurant}: RootState) =>
  [id, badge.id, ...(badge.everyRestaurant ? [restaurant.value?.businessInformation?.id] : [])].join('_');

/** The last day doesn't count any more. */
function isInPeriod({startDate, endDate}: BadgeEntry): boolean {
  const [start, end] = [startDate, endDate].map(date => dateLib(date, 'DDMMYYYY', true));
  if (!start?.isValid() || !end?.isValid()) return false;
  const today = dateLib();
  return !today.isBefore(start, 'day') && today.isBefore(end, 'day');
}

/** The badge that the platform gives to a part of the home, while it is new there. */
export function useRemoteBadge(id: string): BadgeEntry | undefined {
  const settings = useRemoteConfigValue('badge');
  const badge = findBadge(settings, id);
  const isSeen = useAppSelector(
    state => badge !== undefined && state.storage.newBadgeIds.includes(seenKey(settings, badge, state)),
  );
  return badge && isVersionAllowed(badge.acceptVersion) && !isSeen && isInPeriod(badge) ? badge : undefined;
}

/** Whoever has pressed what carries the badge needs it no more, unless it is there to stay. */
export const markBadgeSeen =
  (id: string): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const settings = getRemoteConfigValue('badge');
    const badge = findBadge(settings, id);
    if (!badge || badge.permanent || !isInPeriod(badge)) return;
    const key = seenKey(settings, badge, getState());
    const {newBadgeIds} = getState().storage;
    if (!newBadgeIds.includes(key)) await dispatch(actionsStorage.set('newBadgeIds', [...newBadgeIds, key]));
  };
