import {createDynamicMiddleware} from '@reduxjs/toolkit';

import type {baseApi} from './baseApi';

type Cache = Pick<typeof baseApi, 'reducer' | 'middleware'>;

const {middleware, addMiddleware} = createDynamicMiddleware();
const emptyState = {} as ReturnType<Cache['reducer']>;
let cacheReducer: Cache['reducer'] = (state = emptyState) => state;
const reducer: Cache['reducer'] = (state, action) => cacheReducer(state, action);
let runReducers = () => {};

/**
 * The place of the query cache (`baseApi`) in the store. The cache only loads with the first screen that needs it, and
 * then calls `install`, so that the app starts faster.
 */
export const queryCacheSlot = {
  name: 'api' as const,
  reducer,
  middleware,
  install(cache: Cache) {
    cacheReducer = cache.reducer;
    addMiddleware(cache.middleware);
    // The store only runs reducers on an action, and the cache's state has to exist before the first query.
    runReducers();
  },
  /** `dispatchAction`: dispatches an action of any type. */
  registerDispatch(dispatchAction: () => void) {
    runReducers = dispatchAction;
  },
};
