import {createDynamicMiddleware} from '@reduxjs/toolkit';

import type {baseApi} from './baseApi';

type Cache = Pick<typeof baseApi, 'reducer' | 'middleware'>;

const {middleware, addMiddleware} = createDynamicMiddleware();
const emptyState = {} as ReturnType<Cache['reducer']>;
let cacheReducer: Cache['reducer'] = (state = emptyState) => state;
const reducer: Cache['reducer'] = (state, action) => cacheReducer(state, action);
let dispatchAnyAction = () => {};

/**
 * The place of the query cache (`baseApi`) in the store. The cache only loads with the first screen that needs it, and
 * then calls `moveIn`, so that the app starts faster.
 */
export const queryCacheSlot = {
  name: 'api' as const,
  reducer,
  middleware,
  moveIn(cache: Cache) {
    cacheReducer = cache.reducer;
    addMiddleware(cache.middleware);
    dispatchAnyAction();
  },
  /**
   * `dispatchAction` has to dispatch an action of any type. `moveIn` calls it, since the store only runs reducers on an
   * action, and the cache's state has to exist before the first query.
   */
  whenMovedIn(dispatchAction: () => void) {
    dispatchAnyAction = dispatchAction;
  },
};
