import {useSyncExternalStore} from 'react';

import {getFrontPage, navigationRef} from './navigate';

const follow = (tell: () => void) => navigationRef.addListener('state', tell);

/** The page in front, by its key. */
export const useFrontPage = () => useSyncExternalStore(follow, getFrontPage);
