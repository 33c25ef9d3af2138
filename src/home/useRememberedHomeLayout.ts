import {useIsFocused} from '@react-navigation/native';
import {useEffect, useEffectEvent, useState} from 'react';

import {fireAndForget} from '@/base/fireAndForget';
import {getStore} from '@/store/current';
import {useAppSelector} from '@/store/hooks';
import {actionsStorage} from '@/store/operations/storage';
import {selectUserId} from '@/store/selectUserId';
import type {StorageState} from '@/store/storageState';
import {useRestaurantId} from '@/store/useRestaurant';

type Memories = {[Key in 'homeHeights' | 'homePins']: StorageState[Key][string]};

/** Milliseconds until the home counts as complete: sooner, some sections may still load. */
const LONG_ENOUGH = 10_000;

/** Milliseconds after the first drawing in which nobody can have aimed at anything: the home may still move. */
const UNAIMED = 300;

/**
 * How the home of this shop last stood for this user, as known when staff came back or the app began: by that it keeps
 * places for what comes late, so that nothing moves under the finger. At the very first visit it is how the home stood when
 * staff could first press something, and nothing until then. `current`: how it stands now.
 */
export function useRememberedHomeLayout<Key extends keyof Memories>(key: Key, current: Memories[Key]) {
  const shopId = useRestaurantId();
  const userId = useAppSelector(selectUserId);
  // Staff of a shop see less of it than its owner.
  const homeId = shopId ? `${userId ?? ''}@${shopId}` : '';
  const isInFront = useIsFocused();
  const kept = useAppSelector(({storage}) => (storage[key] as Record<string, Memories[Key] | undefined>)[homeId]);
  const [visit, setVisit] = useState({homeId, isInFront, last: kept});
  if (visit.homeId !== homeId || visit.isInFront !== isInFront) {
    const isOther = visit.homeId !== homeId;
    setVisit({homeId, isInFront, last: isOther ? kept : (isInFront && kept) || visit.last});
  }

  const isDrawn = Object.keys(current).length > 0;
  const isUnknown = !visit.last && isInFront && isDrawn;
  const holdPlaces = useEffectEvent(() => setVisit(({last, ...rest}) => ({...rest, last: last ?? current})));
  useEffect(() => {
    if (!isUnknown) return undefined;
    const timer = setTimeout(holdPlaces, UNAIMED);
    return () => clearTimeout(timer);
  }, [isUnknown, homeId]);

  const remember = useEffectEvent((id: string) => {
    // Another shop may have come into the home meanwhile: `current` is of that one then.
    if (id !== homeId) return;
    const {dispatch, getState} = getStore();
    fireAndForget(dispatch(actionsStorage.set(key, {...getState().storage[key], [id]: current})));
  });
  useEffect(() => {
    if (!isInFront || !homeId) return undefined;
    let isComplete = false;
    // Most apps are closed while their home is in front.
    const timer = setTimeout(() => {
      isComplete = true;
      remember(homeId);
    }, LONG_ENOUGH);
    return () => {
      clearTimeout(timer);
      if (isComplete) remember(homeId);
    };
  }, [isInFront, homeId]);
  return visit.last;
}
