import {createDynamicMiddleware} from '@reduxjs/toolkit';

import type {baseApi} from './baseApi';

type Cache = Pick<typeof baseApi, 'reducer' | 'middleware'>;

const {middleware, addMiddleware} = createDynamicMiddleware();
const nothingYet = {} as ReturnType<Cache['reducer']>;
let current: Cache['reducer'] = (state = nothingYet) => state;
const reducer: Cache['reducer'] = (state, action) => current(state, action);
let onMovedIn = () => {};

/**
 * Stands in for the query cache (`baseApi`) when the store is created. The code of the cache only loads with the first screen
 * that needs it, and then calls `moveIn`. This keeps the start of the app fast.
 */
export const queryCacheSlot = {
  name: 'api' as const,
  reducer,
  middleware,
  moveIn(cache: Cache) {
    current = cache.reducer;
    addMiddleware(cache.middleware);
    onMovedIn();
  },
  /** `makeState` has to dispatch an action, which creates the state of the cache. The first query needs this state. */
  whenMovedIn(makeState: () => void) {
    onMovedIn = makeState;
  },
};
