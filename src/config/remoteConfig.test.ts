/*
 * Feeds text values into the app's real store and reads them back through `getRemoteConfigValue`,
 * so parsing, validation, storage and the fallback to defaults are tested together. Some tests
 * dispatch the texts directly. Others put them into the in-memory `platform` and let the fetching
 * actions load them. Store and `platform` are shared by all tests, so each test relies on the
 * reset before it.
 */
import {store} from '@/app/store';
import {userLog} from '@/base/userLog';
import {platform, remoteConfigService} from '@/device/remoteConfig/index.memory';

import {actionsRemoteConfig} from './operations/remoteConfig';
import {getRemoteConfigValue} from './remoteConfig';
import {remoteConfigDefaults, remoteKeys} from './remoteKeys/all';
import {eventRemoteConfig} from './state/remoteConfig';

const {setRemoteConfig, updateRemoteConfig} = eventRemoteConfig;

beforeEach(() => {
  store.dispatch({type: 'RESET'});
  platform.values = {};
  platform.failure = undefined;
});

test('every built-in value matches its shape, except for the two empty notices', () => {
  // `try` returns a result instead of throwing, so one run lists every failing key, in the order
  // of `remoteKeys`.
  const failing = Object.entries(remoteKeys).filter(([, {shape, default: value}]) => !shape().try(value).ok);
  expect(failing.map(([key]) => key)).toEqual(['customAlertNotice', 'customAlertNotice2']);
});

// Columns: label, key, the platform's text, expected value. `undefined` means that the text is
// rejected: '30' is below the minimum of 5000, so the default 30000 stays.
test.each([
  ['a number', 'timeToRefreshOrders', '5000', 5000],
  ['a number as a JSON text', 'timeToRefreshOrders', '"5000"', undefined],
  ['seconds in place of milliseconds', 'timeToRefreshOrders', '30', undefined],
  ['a boolean', 'enableInAppMqtt', 'false', false],
  ['a word that is no boolean', 'enableInAppMqtt', 'off', undefined],
  ['a bare text', 'sentryMinVersion', '>=12', '>=12'],
  ['a text of digits', 'martUnitAllowVersion', '11', undefined],
  ['a quoted text of digits', 'martUnitAllowVersion', '"11"', '11'],
  ['a number above its limit', 'orderMenuOpacity', '1.5', undefined],
  ['a date', 'changePasswordDate', '2027-01-31', '2027-01-31'],
  ['a date of month 13', 'changePasswordDate', '2027-13-01', undefined],
  ['one page too many', 'readyToPickUpIntroduction', pages(3), undefined],
  ['reasons of one source', 'disputableReasonsBySource', '{"CS": []}', {CS: []}],
  ['reasons of an unknown source', 'disputableReasonsBySource', '{"RIDER": []}', undefined],
  ['half a record', 'merchantCallable', '{"customerDuration": 1, "riderDuration": 1}', undefined],
  ['a record with optional fields only', 'badge', '{"id": 3}', {id: 3}],
] as const)('setRemoteConfig accepts a valid value, and ignores an invalid one: %s', (_, key, text, taken) => {
  store.dispatch(setRemoteConfig({[key]: text}));
  // `??` keeps an expected `false`. With `||`, the row for 'false' would wrongly expect the
  // default `true`.
  expect(getRemoteConfigValue(key)).toEqual(taken ?? remoteConfigDefaults[key]);
});

/**
 * Must stay a function declaration: the table above calls it before this line runs. The setting
 * takes exactly two pages, so three fail.
 */
function pages(count: number) {
  const text = {th: '', en: ''};
  return JSON.stringify({data: Array.from({length: count}, () => ({title: text, description: text}))});
}

test('an invalid value gets its default after a full load, and is ignored if it comes as a single change', () => {
  const key = 'timeToRefreshOrders';
  // Starts from 5000, not the default, so that "ignored" (still 5000) and "reset" (30000) can be
  // told apart.
  store.dispatch(setRemoteConfig({[key]: '5000'}));
  store.dispatch(updateRemoteConfig({key, remoteConfigValue: 'soon'}));
  expect(getRemoteConfigValue(key)).toBe(5000);
  store.dispatch(setRemoteConfig({[key]: 'soon'}));
  expect(getRemoteConfigValue(key)).toBe(30000);
});

test('setRemoteConfig ignores keys that the app does not know', () => {
  // `toString` is inherited by every object, so a lookup with `in` would accept it. The brackets
  // make `__proto__` an ordinary own key instead of setting the prototype.
  store.dispatch(setRemoteConfig({TimeToRefreshOrders: '1', toString: '1', ['__proto__']: '1'}));
  expect(store.getState().remoteConfig).toEqual(remoteConfigDefaults);
});

test('getRemoteConfigValue returns the texts "true" and "false" as booleans', () => {
  store.dispatch(setRemoteConfig({regex_eco: '"false"'}));
  expect(getRemoteConfigValue('regex_eco')).toBe(false);
  expect(store.getState().remoteConfig.regex_eco).toBe('false');
});

test('fetchRemoteConfig uses the values of the last run after a failure, and tries a second time by itself', async () => {
  const record = jest.spyOn(userLog, 'record');
  // Only the first call fails. The differing numbers show the source: 6000 is the last run, 5000
  // the second try.
  jest.spyOn(remoteConfigService, 'fetchAndActivate').mockRejectedValueOnce(new Error('no network'));
  platform.lastRun = {timeToRefreshOrders: '6000'};
  platform.values = {timeToRefreshOrders: '5000'};
  await store.dispatch(actionsRemoteConfig.fetchRemoteConfig());
  expect(getRemoteConfigValue('timeToRefreshOrders')).toBe(6000);
  expect(record).toHaveBeenCalledWith('FETCH REMOTE CONFIG ERROR', 'Error: no network');
  // The action doesn't wait for its second try, so this lets pending promises finish first.
  await new Promise(setImmediate);
  expect(getRemoteConfigValue('timeToRefreshOrders')).toBe(5000);
});

test('a setting that the platform has removed gets its default again', async () => {
  platform.values = {timeToRefreshOrders: '5000'};
  await store.dispatch(actionsRemoteConfig.fetchRemoteConfig());
  platform.values = {};
  // Unlike an invalid single change, a missing key doesn't keep the old 5000.
  await store.dispatch(actionsRemoteConfig.updateConfigByKeys(['timeToRefreshOrders']));
  expect(getRemoteConfigValue('timeToRefreshOrders')).toBe(30000);
});
