/*
 * Re-renders a component when `getFrontRouteKey` gives a new value after a screen change.
 */
import {useSyncExternalStore} from 'react';

import {followScreens, getFrontRouteKey} from './navigate';

export const useFrontRouteKey = () => useSyncExternalStore(followScreens, getFrontRouteKey);
