import {useIsFocused} from '@react-navigation/native';
import {useEffect, useEffectEvent, useState} from 'react';

import {fireAndForget} from '@/base/fireAndForget';
import {getStore} from '@/store/current';
import {useAppSelector} from '@/store/hooks';
import {actionsStorage} from '@/store/operations/storage';
import type {StorageState} from '@/store/storageState';
import {useRestaurantId} from '@/store/useRestaurant';

type Memories = {[Key in 'homeHeights' | 'homePins']: StorageState[Key][string]};

/** Milliseconds until the home counts as complete: sooner, some sections may still load. */
const LONG_ENOUGH = 10_000;

/** Milliseconds after the first drawing in which nobody can have aimed at anything: the home may still move. */
const UNAIMED = 300;

/**
 * How the home of this shop last stood, as known when staff came back or the app began: by that it keeps places for what
 * comes late, so that nothing moves under the finger. At the very first visit it is how the home stood when staff could
 * first press something, and nothing until then. `current`: how it stands now.
 */
export function useLastVisit<Key extends keyof Memories>(key: Key, current: Memories[Key]) {
  const shopId = useRestaurantId() ?? 0;
  const isInFront = useIsFocused();
  const kept = useAppSelector(({storage}) => (storage[key] as Record<number, Memories[Key] | undefined>)[shopId]);
  const [visit, setVisit] = useState({shopId, isInFront, last: kept});
  if (visit.shopId !== shopId || visit.isInFront !== isInFront) {
    const isOther = visit.shopId !== shopId;
    setVisit({shopId, isInFront, last: isOther ? kept : (isInFront && kept) || visit.last});
  }

  const isDrawn = Object.keys(current).length > 0;
  const isUnknown = !visit.last && isInFront && isDrawn;
  const holdPlaces = useEffectEvent(() => setVisit(({last, ...rest}) => ({...rest, last: last ?? current})));
  useEffect(() => {
    if (!isUnknown) return undefined;
    const timer = setTimeout(holdPlaces, UNAIMED);
    return () => clearTimeout(timer);
  }, [isUnknown, shopId]);

  const remember = useEffectEvent((id: number) => {
    // Another shop may have come into the home meanwhile: `current` is of that one then.
    if (id !== shopId) return;
    const {dispatch, getState} = getStore();
    fireAndForget(dispatch(actionsStorage.set(key, {...getState().storage[key], [id]: current})));
  });
  useEffect(() => {
    if (!isInFront || !shopId) return undefined;
    let isComplete = false;
    // Most apps are closed while their home is in front.
    const timer = setTimeout(() => {
      isComplete = true;
      remember(shopId);
    }, LONG_ENOUGH);
    return () => {
      clearTimeout(timer);
      if (isComplete) remember(shopId);
    };
  }, [isInFront, shopId]);
  return visit.last;
}
