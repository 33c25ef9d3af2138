/*
 * Tests how the gateway's configuration reaches the store, falls back to the built-in one and is
 * refreshed on terminals, and which addresses count as platform pages. The first group runs
 * `getConfig` against a test backend and compares the store with the copy on the device. The other
 * tests dispatch events, replace `api.config` or call a plain function. They share one store, so
 * it is reset before each test.
 */
import {store} from '@/app/store';
import {storage} from '@/device/storage';
import {api} from '@/services/api/client';
import {backend, runBackend} from '@/testing/backend';

import {CONFIG} from './builtInConfig';
import {actionsConfig} from './operations/config';
import {isPlatformPage} from './platformPages';
import {refreshConfigSunmi} from './refreshConfig';
import {eventConfig} from './state/config';
import {eventRemoteConfig} from './state/remoteConfig';

const state = () => store.getState().config;

beforeEach(() => store.dispatch({type: 'RESET'}));

describe('against the gateway', () => {
  runBackend();
  beforeAll(() => void (api.endpoint = backend.url));

  test('getConfig stores the configuration of the gateway in the store and on the device', async () => {
    await store.dispatch(actionsConfig.getConfig());
    expect(state().value?.omxConfig.mqttBaseTopic).toBe('omx-local');
    backend.config.omxConfig.mqttBaseTopic = 'omx-moved';
    await store.dispatch(actionsConfig.getConfig());
    expect(state()).toMatchObject({value: {omxConfig: {mqttBaseTopic: 'omx-moved'}}, isFetching: false});
    // `getConfig` doesn't await this write, so a rejected write wouldn't make the call above fail.
    // Only reading the copy back shows that it is there.
    expect(JSON.parse((await storage.getItem('config')) ?? '')).toEqual(state().value);
  });

  test('getConfig fails if the gateway responds with an error, and keeps the last configuration', async () => {
    await store.dispatch(actionsConfig.getConfig());
    // `getConfig` has a `finally` but no `catch`: the error reaches the caller, yet `isFetching`
    // is false again. So the whole state can be compared, not just the value.
    const before = state();
    const mend = backend.fail({path: 'omx/config', status: 500});
    await expect(store.dispatch(actionsConfig.getConfig())).rejects.toBeDefined();
    mend();
    expect(state()).toEqual(before);
  });

  test('getConfig ignores the sign-in page of a public Wi-Fi', async () => {
    await store.dispatch(actionsConfig.getConfig());
    const [before, copy] = [state(), await storage.getItem('config')];
    const response = jest.spyOn(api, 'config').mockResolvedValue('<html>Welcome to our café</html>');
    await expect(store.dispatch(actionsConfig.getConfig())).resolves.toBeUndefined();
    response.mockRestore();
    expect([state(), await storage.getItem('config')]).toEqual([before, copy]);
  });
});

// The fallback replaces whole halves, not single fields: `{iosAppId: '1'}` stays as sent, and an
// empty `dpqConfig` stays empty. A payload that isn't a record leaves the reset store without a
// value.
test.each([
  ['a missing half', {omxConfig: {iosAppId: '1'}}, {omxConfig: {iosAppId: '1'}, dpqConfig: CONFIG.dpqConfig}],
  ['a half that is null', {omxConfig: null, dpqConfig: {}}, {omxConfig: CONFIG.omxConfig, dpqConfig: {}}],
  ['both halves if both are missing', {}, CONFIG],
  ['nothing if the payload is null', null, undefined],
  ['nothing if the payload is a text', 'gateway is down', undefined],
])('setConfig uses the built-in configuration for %s', (_, sent, value) => {
  store.dispatch(eventConfig.setConfig(sent));
  expect(state().value).toEqual(value);
});

test('refreshConfigSunmi loads the configuration every minute on terminals, with one timer for several sign-ins', async () => {
  jest.useFakeTimers();
  const fetchConfig = jest.spyOn(api, 'config').mockResolvedValue(undefined);
  expect(refreshConfigSunmi(true)).toBeUndefined();
  store.dispatch(eventRemoteConfig.updateRemoteConfig({key: 'refreshConfigDisable', remoteConfigValue: 'false'}));
  expect(refreshConfigSunmi(false)).toBeUndefined();
  refreshConfigSunmi(true);
  const timer = refreshConfigSunmi(true);
  // The async variant also lets promises settle, so the load that the timer began has ended when
  // `isFetching` is read. Two timers would give two calls here.
  await jest.advanceTimersByTimeAsync(60_000);
  expect(fetchConfig).toHaveBeenCalledTimes(1);
  expect(state().isFetching).toBe(false);
  clearInterval(timer);
  await jest.advanceTimersByTimeAsync(60_000);
  expect(fetchConfig).toHaveBeenCalledTimes(1);
  jest.useRealTimers();
});

test.each([
  ['https://merchant.example', true],
  ['https://merchant.example/menu?id=1', true],
  ['https://merchant.example#top', true],
  ['https://merchant.example.evil.example/', false],
  ['https://merchant.example@evil.example/', false],
  ['https://merchant.example-evil.example/', false],
  ['http://merchant.example/', false],
])('isPlatformPage accepts only pages of the platform: %s', (address, isAllowed) => {
  expect(isPlatformPage(address, ['https://other.example', 'https://merchant.example'])).toBe(isAllowed);
  expect(isPlatformPage(address, undefined)).toBe(false);
});
