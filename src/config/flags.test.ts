/*
 * Tests the flag client and the functions that read flags against a local backend that plays the
 * flag proxy. A test sets a flag in the backend, restarts the client to load it, and then reads
 * it. The client is shared and keeps its address and key between tests, so the first test has to
 * run first: its `changeUnleashKey` points the client at the backend, while the later
 * `reloadConfig` calls only reuse that.
 */
import {settings} from '@/base/settings';
import {facts} from '@/device/facts';
import {stored} from '@/device/storage/index.memory';

import {type Backend, startBackend} from '../../backend/start';
import {getUnleashEnvironment, getUnleashVariant, setUnleashContext, unleashClient} from './flagClient';
import {getFeatureDisabled, getRevampHomePageEnabled, isFeatureFlagEnabled} from './flags';

const flag = 'dpq.omx-app.revamp-home-page.allowed-version';

let backend: Backend;
beforeAll(async () => {
  backend = await startBackend();
  // The client was built on import with the beta address. This one takes effect only when
  // `changeUnleashKey` applies the environment.
  settings.flags.proxy.dev = `${backend.url}proxy`;
});
afterAll(async () => {
  // Ends the client's timers, which would otherwise outlive the backend.
  unleashClient.stop();
  await backend.stop();
});

test('flags are off until they are loaded, and are not loaded without a key', async () => {
  backend.flags.set(flag, '1.0.0');
  await unleashClient.changeUnleashKey('');
  expect(backend.requests.filter(({path}) => path.startsWith('proxy'))).toEqual([]);
  expect(getRevampHomePageEnabled()).toBe(false);
  await unleashClient.changeUnleashKey('a-key');
  expect(getRevampHomePageEnabled()).toBe(true);
});

// Parts are compared from left to right: 12.20200101.0 passes because 12 is above 11, despite the
// lower second part, and in 11.20240825.9 the last 9 no longer counts. `soon` and `11` aren't full
// versions, so the flag stays off.
test.each([
  ['11.20240826.1', '11.20240826.1', true],
  ['11.20240826.1', '11.20240901.0', true],
  ['11.20240826.1', '11.20240825.9', false],
  ['11.20240826.1', '12.20200101.0', true],
  ['soon', '11.20240826.1', false],
  ['11', '11.20240826.1', false],
])('a version flag with the value %s is for app version %s: %s', async (lowest, appVersion, isOn) => {
  facts.appVersion = appVersion;
  backend.flags.set(flag, lowest);
  // Without a restart, the new value would arrive only with the next regular load, up to 15
  // minutes later.
  await unleashClient.reloadConfig();
  expect(isFeatureFlagEnabled(flag)).toBe(isOn);
});

test('a kill switch and a flag with a record of settings change while the app is running', async () => {
  const killSwitch = 'dpq.omx-app.error-send-log.disabled';
  const record = 'dpq.omx-app.register-hidden-campaign-toast.enabled';
  expect([getFeatureDisabled(killSwitch), getUnleashVariant(record)]).toEqual([false, undefined]);
  backend.flags.set(killSwitch, true);
  backend.flags.set(record, {showEvery: 3});
  await unleashClient.reloadConfig();
  expect([getFeatureDisabled(killSwitch), getUnleashVariant(record)]).toEqual([true, {showEvery: 3}]);
});

test('setUnleashContext loads the flags again only if the managed shop has changed', async () => {
  const countRequests = () => backend.requests.filter(({path}) => path.startsWith('proxy')).length;
  await setUnleashContext({userId: '7'});
  const before = countRequests();
  await setUnleashContext({userId: '7'});
  expect(countRequests()).toBe(before);
  // Going from a shop to none is a change too, and costs exactly one request.
  await setUnleashContext({userId: undefined});
  expect(countRequests()).toBe(before + 1);
});

test('several restarts at once leave only one client running', async () => {
  const started = jest.spyOn(global, 'setInterval');
  const ended = jest.spyOn(global, 'clearInterval');
  await Promise.all([unleashClient.reloadConfig(), unleashClient.reloadConfig(), unleashClient.reloadConfig()]);
  // The spies still call the real functions, so each started timer can be matched with the calls
  // that ended it by its handle.
  const endedTimers = ended.mock.calls.map(([timer]) => timer);
  // One timer loads the flags, the other reports their use. More of them would cost terminals mobile data.
  const running = started.mock.calls.filter((_, index) => !endedTimers.includes(started.mock.results[index]?.value));
  expect(running.map(([, delay]) => delay)).toEqual([900_000, 900_000]);
  jest.restoreAllMocks();
});

test.each([
  ['https://api.production.example/', 'prod'],
  ['https://beta.development.example/', 'beta'],
  ['https://api.development.example/', 'dev'],
  ['https://beta.elsewhere.example/', 'dev'],
])('the gateway %s has the flags of the environment %s', async (endpoint, environment) => {
  Object.assign(settings.domain, {production: 'production.example', development: 'development.example'});
  stored.set('endpoint', endpoint);
  expect(await getUnleashEnvironment()).toBe(environment);
});

test('the client ignores a null entry in the list of flags', async () => {
  // `fetchFlags` wraps the `json` method it finds on the response, so the mocked list still passes
  // through its filter.
  const response = jest
    .spyOn(Response.prototype, 'json')
    .mockResolvedValue({toggles: [null, {name: flag, enabled: true}]});
  await unleashClient.reloadConfig();
  response.mockRestore();
  // Read from the client directly: this entry carries no version, so `isFeatureFlagEnabled` would
  // be false even with the flag on.
  expect(unleashClient.Context.isEnabled(flag)).toBe(true);
  expect(isFeatureFlagEnabled('dpq.omx-app.artisel.allowed-version')).toBe(false);
});
