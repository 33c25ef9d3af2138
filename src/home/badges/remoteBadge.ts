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

/**
 * Returns the key under which the device stores that the user has seen a badge. If the platform changes `id`, all
 * badges count as new again.
 */
function seenKey({id}: BadgeSettings, badge: BadgeEntry, {restaurant}: RootState): string {
  const isSeenPerShop = badge.everyRestaurant;
  const shopId = restaurant.value?.businessInformation?.id;
  return (isSeenPerShop ? [id, badge.id, shopId] : [id, badge.id]).join('_');
}

/** `endDate` is the first day without the badge. */
function isInPeriod({startDate, endDate}: BadgeEntry): boolean {
  const [start, end] = [startDate, endDate].map(date => dateLib(date, 'DDMMYYYY', true));
  if (!start?.isValid() || !end?.isValid()) return false;
  const today = dateLib();
  return !today.isBefore(start, 'day') && today.isBefore(end, 'day');
}

/**
 * Returns the badge that the remote setting `badge` has for a part of the home. `undefined` if its period is over, or
 * if the user has seen it.
 */
export function useRemoteBadge(id: string): BadgeEntry | undefined {
  const settings = useRemoteConfigValue('badge');
  const badge = findBadge(settings, id);
  const isSeen = useAppSelector(
    state => badge !== undefined && state.storage.newBadgeIds.includes(seenKey(settings, badge, state)),
  );
  return badge && isVersionAllowed(badge.acceptVersion) && !isSeen && isInPeriod(badge) ? badge : undefined;
}

/** Call it when the user presses the part of the home that has the badge. A permanent badge stays. */
export const markBadgeSeen =
  (id: string): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const settings = getRemoteConfigValue('badge');
    const badge = findBadge(settings, id);
    if (!badge || badge.permanent || !isInPeriod(badge)) return;
    const key = seenKey(settings, badge, getState());
    const seenKeys = getState().storage.newBadgeIds;
    if (!seenKeys.includes(key)) await dispatch(actionsStorage.set('newBadgeIds', [...seenKeys, key]));
  };
