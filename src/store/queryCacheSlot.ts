import {createDynamicMiddleware} from '@reduxjs/toolkit';

import type {baseApi} from './baseApi';

type Cache = Pick<typeof baseApi, 'reducer' | 'middleware'>;

const {middleware, addMiddleware} = createDynamicMiddleware();
const nothingYet = {} as ReturnType<Cache['reducer']>;
let current: Cache['reducer'] = (state = nothingYet) => state;
const reducer: Cache['reducer'] = (state, action) => current(state, action);
let onMovedIn = () => {};

/** The store's place for the query cache, which moves in when the first screen wants to ask it. */
export const queryCacheSlot = {
  name: 'api' as const,
  reducer,
  middleware,
  moveIn(cache: Cache) {
    current = cache.reducer;
    addMiddleware(cache.middleware);
    onMovedIn();
  },
  /** The first question already looks at the cache's state, so the store has to make it at once. */
  whenMovedIn(makeState: () => void) {
    onMovedIn = makeState;
  },
};
