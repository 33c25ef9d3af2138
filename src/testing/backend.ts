import {store} from '@/app/store';
import {baseApi} from '@/store/baseApi';
import {type Backend, type BackendOptions, startBackend} from '../../backend/start';

/** For tests: the backend of `runBackend`. Undefined before `beforeAll`. */
export let backend: Backend;

/** For tests: starts a backend before the tests of this file or `describe`, and stops it after them. */
export function runBackend(options?: BackendOptions) {
  beforeAll(async () => {
    backend = await startBackend(options);
  });
  afterAll(async () => {
    // Ends the timers of the query cache, which would survive the tests.
    store.dispatch(baseApi.util.resetApiState());
    await backend.stop();
  });
}
