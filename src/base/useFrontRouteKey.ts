import {useSyncExternalStore} from 'react';

import {followScreens, getFrontRouteKey} from './navigate';

/** The page in front, by its key. */
export const useFrontRouteKey = () => useSyncExternalStore(followScreens, getFrontRouteKey);
