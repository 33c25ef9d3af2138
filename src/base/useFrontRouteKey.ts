import {useSyncExternalStore} from 'react';

import {followScreens, getFrontRouteKey} from './navigate';

/** Returns the route key of the screen in front, and draws the component again when it changes. */
export const useFrontRouteKey = () => useSyncExternalStore(followScreens, getFrontRouteKey);
