import {useIsFocused} from '@react-navigation/native';
import {useEffect, useEffectEvent, useState} from 'react';

import {fireAndForget} from '@/base/fireAndForget';
import {getStore} from '@/store/current';
import {useAppSelector} from '@/store/hooks';
import {actionsStorage} from '@/store/operations/storage';
import {selectUserId} from '@/store/selectUserId';
import type {StorageState} from '@/store/storageState';
import {useRestaurantId} from '@/store/useRestaurant';

/** The heights of the home's sections, and the ids of its pins. */
type Layouts = {[Key in 'homeHeights' | 'homePins']: StorageState[Key][string]};

/** Time until the layout of the open home is stored. Before that, some sections may still load. */
const COMPLETE_AFTER_MS = 10_000;

/** At the first visit, sections may move for this time after the home is drawn: nobody presses a button so soon. */
const STEADY_AFTER_MS = 300;

/**
 * Returns the layout that the home had at the user's last visit to this shop. The home keeps space for sections that
 * load late, so that no button moves under the user's finger. At the first visit, returns `undefined` until the home is
 * drawn, and then its first layout. `current`: the layout as it is now, stored for the next visit.
 */
export function useRememberedHomeLayout<Key extends keyof Layouts>(key: Key, current: Layouts[Key]) {
  const shopId = useRestaurantId();
  const userId = useAppSelector(selectUserId);
  // Staff and owner of a shop see different sections.
  const homeId = shopId ? `${userId ?? ''}@${shopId}` : '';
  const isFocused = useIsFocused();
  const stored = useAppSelector(({storage}) => (storage[key] as Record<string, Layouts[Key] | undefined>)[homeId]);
  const lastLayout = useLastLayout({homeId, isFocused, stored, current});
  useLayoutStorage({key, homeId, isFocused, current});
  return lastLayout;
}

type LastLayoutInput<Layout> = {homeId: string; isFocused: boolean; stored: Layout | undefined; current: Layout};

/**
 * Returns the stored layout, as it was when staff came to the home. A change while they look at it would move the
 * buttons. Without a stored layout, returns the first one of this visit.
 */
function useLastLayout<Layout extends object>({homeId, isFocused, stored, current}: LastLayoutInput<Layout>) {
  const [visit, setVisit] = useState({homeId, isFocused, lastLayout: stored});
  const isOtherHome = visit.homeId !== homeId;
  const hasFocusChanged = visit.isFocused !== isFocused;
  if (isOtherHome) {
    setVisit({homeId, isFocused, lastLayout: stored});
  } else if (hasFocusChanged) {
    const hasNewLayout = isFocused && stored;
    setVisit({homeId, isFocused, lastLayout: hasNewLayout ? stored : visit.lastLayout});
  }

  const isDrawn = Object.keys(current).length > 0;
  const needsFirstLayout = !visit.lastLayout && isFocused && isDrawn;
  const keepFirstLayout = useEffectEvent(() =>
    setVisit(({lastLayout, ...rest}) => ({...rest, lastLayout: lastLayout ?? current})),
  );
  useEffect(() => {
    if (!needsFirstLayout) return undefined;
    const timer = setTimeout(keepFirstLayout, STEADY_AFTER_MS);
    return () => clearTimeout(timer);
  }, [needsFirstLayout, homeId]);
  return visit.lastLayout;
}

type StorageInput<Key extends keyof Layouts> = {
  key: Key;
  homeId: string;
  isFocused: boolean;
  current: Layouts[Key];
};

/**
 * Stores the layout when it is complete, since many apps are closed on the home, and again when staff leave the home.
 */
function useLayoutStorage<Key extends keyof Layouts>({key, homeId, isFocused, current}: StorageInput<Key>) {
  const store = useEffectEvent((visitedHomeId: string) => {
    // If the home shows another shop by now, `current` is the layout of that shop.
    if (visitedHomeId !== homeId) return;
    const {dispatch, getState} = getStore();
    fireAndForget(dispatch(actionsStorage.set(key, {...getState().storage[key], [visitedHomeId]: current})));
  });
  useEffect(() => {
    if (!isFocused || !homeId) return undefined;
    let isComplete = false;
    const timer = setTimeout(() => {
      isComplete = true;
      store(homeId);
    }, COMPLETE_AFTER_MS);
    return () => {
      clearTimeout(timer);
      if (isComplete) store(homeId);
    };
  }, [isFocused, homeId]);
}
