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

test('every built-in value but the empty notices passes its own check', () => {
  const failing = Object.entries(remoteKeys).filter(([, {shape, default: value}]) => !shape().try(value).ok);
  expect(failing.map(([key]) => key)).toEqual(['customAlertNotice', 'customAlertNotice2']);
});

test.each([
  ['a number', 'timeToRefreshOrders', '5000', 5000],
  ['a number as a JSON text', 'timeToRefreshOrders', '"5000"', undefined],
  ['seconds in place of milliseconds', 'timeToRefreshOrders', '30', undefined],
  ['a switch', 'enableInAppMqtt', 'false', false],
  ['another word for a switch', 'enableInAppMqtt', 'off', undefined],
  ['a bare text', 'sentryMinVersion', '>=12', '>=12'],
  ['a text of digits', 'martUnitAllowVersion', '11', undefined],
  ['a quoted text of digits', 'martUnitAllowVersion', '"11"', '11'],
  ['a number past its bound', 'orderMenuOpacity', '1.5', undefined],
  ['a date', 'changePasswordDate', '2027-01-31', '2027-01-31'],
  ['a date of month 13', 'changePasswordDate', '2027-13-01', undefined],
  ['one page too many', 'readyToPickUpIntroduction', pages(3), undefined],
  ['reasons of one source', 'disputableReasonsBySource', '{"CS": []}', {CS: []}],
  ['reasons of an unknown source', 'disputableReasonsBySource', '{"RIDER": []}', undefined],
  ['half a record', 'merchantCallable', '{"customerDuration": 1, "riderDuration": 1}', undefined],
  ['a record of which all is optional', 'badge', '{"id": 3}', {id: 3}],
] as const)('a fetched value is taken as the platform means it, or not at all: %s', (_, key, text, taken) => {
  store.dispatch(setRemoteConfig({[key]: text}));
  expect(getRemoteConfigValue(key)).toEqual(taken ?? remoteConfigDefaults[key]);
});

function pages(count: number) {
  const text = {th: '', en: ''};
  return JSON.stringify({data: Array.from({length: count}, () => ({title: text, description: text}))});
}

test('a value gone bad falls back to the default after a full fetch, but stays as it was after a live change', () => {
  const key = 'timeToRefreshOrders';
  store.dispatch(setRemoteConfig({[key]: '5000'}));
  store.dispatch(updateRemoteConfig({key, remoteConfigValue: 'soon'}));
  expect(getRemoteConfigValue(key)).toBe(5000);
  store.dispatch(setRemoteConfig({[key]: 'soon'}));
  expect(getRemoteConfigValue(key)).toBe(30000);
});

test('names that the app does not know are passed over', () => {
  store.dispatch(setRemoteConfig({TimeToRefreshOrders: '1', toString: '1', ['__proto__']: '1'}));
  expect(store.getState().remoteConfig).toEqual(remoteConfigDefaults);
});

test('plain code reads the texts "true" and "false" as switches', () => {
  store.dispatch(setRemoteConfig({regex_eco: '"false"'}));
  expect(getRemoteConfigValue('regex_eco')).toBe(false);
  expect(store.getState().remoteConfig.regex_eco).toBe('false');
});

test('the start goes on after a failed fetch, and a second attempt follows by itself', async () => {
  const record = jest.spyOn(userLog, 'record');
  jest.spyOn(remoteConfigService, 'fetchAndActivate').mockRejectedValueOnce(new Error('no network'));
  platform.lastRun = {timeToRefreshOrders: '6000'};
  platform.values = {timeToRefreshOrders: '5000'};
  await store.dispatch(actionsRemoteConfig.fetchRemoteConfig());
  expect(getRemoteConfigValue('timeToRefreshOrders')).toBe(6000);
  expect(record).toHaveBeenCalledWith('FETCH REMOTE CONFIG ERROR', 'Error: no network');
  await new Promise(setImmediate);
  expect(getRemoteConfigValue('timeToRefreshOrders')).toBe(5000);
});

test('a setting that the platform takes back has its default again', async () => {
  platform.values = {timeToRefreshOrders: '5000'};
  await store.dispatch(actionsRemoteConfig.fetchRemoteConfig());
  platform.values = {};
  await store.dispatch(actionsRemoteConfig.updateConfigByKeys(['timeToRefreshOrders']));
  expect(getRemoteConfigValue('timeToRefreshOrders')).toBe(30000);
});
