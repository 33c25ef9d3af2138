import {store} from '@/app/store';
import {baseApi} from '@/store/baseApi';
import {type Backend, type BackendOptions, startBackend} from '../../backend/start';

/** For tests: the backend of `runBackend`, there from the first `beforeAll` on. */
export let backend: Backend;

/** For tests: a backend that runs until the tests of the file, or of the surrounding `describe`, are over. */
export function runBackend(options?: BackendOptions) {
  beforeAll(async () => {
    backend = await startBackend(options);
  });
  afterAll(async () => {
    // Its timers outlive the tests.
    store.dispatch(baseApi.util.resetApiState());
    await backend.stop();
  });
}
