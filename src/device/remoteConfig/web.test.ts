import {EventEmitter, once} from 'node:events';

import {until} from '@/testing/waiting';
import {type Backend, startBackend} from '../../../backend/start';

let isConnected = false;

/** Replaces the browser's `EventSource`, which Node lacks, as far as the app uses it. */
class EventStream {
  onopen = () => {};
  onmessage = () => {};
  private readonly ending = new AbortController();

  constructor(address: string) {
    this.read(address).catch(() => {});
  }

  private async read(address: string) {
    const {body} = await fetch(address, {signal: this.ending.signal});
    this.onopen();
    isConnected = true;
    for await (const chunk of body ?? []) {
      if (Buffer.from(chunk).toString().includes('data:')) this.onmessage();
    }
  }

  close() {
    this.ending.abort();
  }
}

let backend: Backend;
beforeAll(async () => {
  backend = await startBackend();
  process.env.EXPO_PUBLIC_REMOTE_CONFIG = `${backend.url}remote-config`;
  Object.assign(globalThis, {EventSource: EventStream});
});
afterAll(() => backend.stop());

test('a browser fetches the values once, learns of each change, and uses the change after `activate`', async () => {
  const {remoteConfigService} = await import('./index.web');
  await remoteConfigService.fetchAndActivate();
  const before = remoteConfigService.getAll();

  const told = new EventEmitter();
  const stop = remoteConfigService.subscribe(
    keys => told.emit('keys', keys),
    error => told.emit('error', error),
  );
  await until(() => isConnected);
  backend.remoteConfig.set('first', {half: 'done'});
  expect(await once(told, 'keys')).toEqual([['first']]);
  expect(backend.requests.map(({path}) => path)).toEqual(['remote-config', 'remote-config/updates', 'remote-config']);
  expect(remoteConfigService.getAll()).toEqual(before);
  expect(await remoteConfigService.activate()).toBe(true);
  expect(remoteConfigService.getAll()).toEqual({...before, first: '{"half":"done"}'});
  expect(await remoteConfigService.activate()).toBe(false);
  stop();
});
