import {useSyncExternalStore} from 'react';

import {followScreens, getFrontPage} from './navigate';

/** The page in front, by its key. */
export const useFrontPage = () => useSyncExternalStore(followScreens, getFrontPage);
