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
   * Sets the function that `moveIn` calls at its end. `dispatchAction` has to dispatch an action of any type: the store only
   * runs the cache's reducer on an action, and the reducer has to create the cache's state before the first query.
   */
  whenMovedIn(dispatchAction: () => void) {
    dispatchAnyAction = dispatchAction;
  },
};
