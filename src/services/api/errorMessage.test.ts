/*
 * Provokes failures, passes them to `errorMessage` or the popup's actions, and checks where they
 * show up: the popup in the store, system alerts, tracking and error reports. `failureOf` gets
 * genuine REST failures from a local backend that fails on demand. The spies, the alert list and
 * the store outlive a test, so a hook clears them before the next one. The last group runs a
 * second HTTP server as the error-reporting service, and follows a report from the gateway to that
 * fallback.
 */
import {createServer} from 'node:http';
import type {AddressInfo} from 'node:net';

import {AxiosError} from 'axios';
import {store} from '@/app/store';
import {errorReports} from '@/base/errorReports';
import {settings} from '@/base/settings';
import {addTrackingSink} from '@/base/tracking';
import {unleashClient} from '@/config/flagClient';
import {shownAlerts} from '@/device/systemAlert/index.memory';
import {i18n} from '@/i18n/i18n';
import {eventPopup, PopupName} from '@/store/state/popup';
import {backend, runBackend} from '@/testing/backend';
import {actionsToast} from '@/ui/operations/toast';

import type {Backend} from '../../../backend/start';
import {api} from './client';
import {registerErrorLogSender} from './errorLog';
import {errorMessage} from './errorMessage';
import {actionsErrorPopup} from './operations/errorPopup';
import {eventApiToken} from './state/apiToken';

const recordError = jest.spyOn(errorReports, 'recordError');
const captureException = jest.spyOn(errorReports, 'captureException');
const killSwitch = jest.spyOn(unleashClient.Context, 'isEnabled');
const toast = jest.spyOn(actionsToast, 'show').mockReturnValue(async () => {});
const track = jest.fn();

runBackend();
beforeAll(() => {
  api.endpoint = backend.url;
  i18n.locale = 'en';
  addTrackingSink({trackEvent: track});
});

beforeEach(() => {
  backend.reset();
  // Clears recorded calls but keeps the implementations, so the toast stays replaced. The kill
  // switch needs its value set again, because a test may have left it on `true`.
  jest.clearAllMocks();
  killSwitch.mockReturnValue(false);
  shownAlerts.length = 0;
  store.dispatch({type: 'RESET'});
});

const popup = () => store.getState().errorPopup.apiError;

/**
 * Logs in with a fault set for that path, and returns the rejection as a value, so that a test can
 * hand it to `errorMessage`.
 */
async function failureOf(fault: Parameters<Backend['fail']>[0]): Promise<unknown> {
  backend.fail({path: 'auth/login', ...fault});
  return api.login('a@b.c', 'secret', '').catch(failure => failure);
}

// After the popup's content come the tracked code and the number of calls to `recordError` and
// `captureException`. A 422 is a refusal: it is tracked, but not reported. A 404 counts as a fault
// of the server, like a 503, and goes to both. A lost connection has no status to track, and only
// `recordError` gets it.
test.each([
  ['a refusal', {status: 422}, {code: '422', explanation: expect.any(String)}, 422, 0, 0],
  ['a missing page', {status: 404}, {code: '404'}, 404, 1, 1],
  ['a broken gateway', {status: 503}, {code: '503', explanation: undefined}, 503, 1, 1],
  ['a lost connection', {drop: true}, {code: '', traceId: '-', explanation: expect.any(String)}, undefined, 1, 0],
])('%s shows the error popup, and is reported', async (_case, fault, shown, tracked, recorded, captured) => {
  errorMessage(await failureOf(fault));
  expect(popup()).toMatchObject({requestId: expect.stringMatching(/^[\w-]{36}$/), ...shown});
  // Drops the third argument that the sink receives, and leaves the name and the parameters to
  // compare.
  expect(track.mock.calls.map(([name, params]) => [name, params])).toEqual(
    tracked ? [['api_error', {code: tracked}]] : [],
  );
  expect(captureException).toHaveBeenCalledTimes(captured);
  expect(recordError.mock.calls.map(([, facts]) => facts?.['restError.url'])).toEqual(recorded ? ['auth/login'] : []);
});

test('The popup has the title of the caller, and a general text for a failure without a message', () => {
  errorMessage(new Error(''), undefined, {customErrorMessage: 'Sorry, unable to log in'});
  expect(popup()).toMatchObject({
    messageError: 'We are working to resolve the issue ASAP, sorry for any inconvenience.',
    customMessageTitle: 'Sorry, unable to log in',
  });
});

test('A timeout on Android is reported as a timeout', () => {
  // The code isn't `ECONNABORTED`, so only `_response` on the request marks this as a timeout,
  // which is tracked as 408.
  errorMessage(new AxiosError('Network Error', 'ERR_NETWORK', undefined, {_response: 'timeout'}));
  expect(track).toHaveBeenCalledWith('api_error', {code: 408}, expect.any(String));
});

test('With a retry function, a timeout only shows an alert that offers the retry', async () => {
  // The backend never answers, so axios gives up after 50 ms. The interceptor is removed
  // afterwards, or later requests would get the same short limit.
  const hurry = api.instance.interceptors.request.use(config => ({...config, timeout: 50}));
  const failure = await failureOf({until: new Promise(() => {})});
  api.instance.interceptors.request.eject(hurry);
  const retry = jest.fn();
  errorMessage(failure, retry);
  expect(popup()).toBeUndefined();
  shownAlerts[0]?.buttons.find(({text}) => text === 'Try Again')?.onPress?.();
  expect(retry).toHaveBeenCalledTimes(1);
});

describe('While another popup is queued,', () => {
  // Runs after the outer hook, whose `RESET` would otherwise remove this popup. `void` keeps the
  // hook from returning the dispatched value, which Jest could reject.
  beforeEach(() => void store.dispatch(eventPopup.showPopup(PopupName.announcement)));

  test.each([
    [false, ['Close', 'Report issue']],
    [true, ['Close']],
  ])('the phone shows one alert for several failures (reports switched off: %s)', (isOff, buttons) => {
    const fail = () => store.dispatch(actionsErrorPopup.showApiErrorPopup({code: '500'}));
    killSwitch.mockReturnValue(isOff);
    fail();
    fail();
    expect(popup()).toBeUndefined();
    expect(shownAlerts.map(alert => alert.buttons.map(({text}) => text))).toEqual([buttons]);
    shownAlerts[0]?.buttons[0]?.onPress?.();
    fail();
    expect(shownAlerts).toHaveLength(2);
    // The outer hook only empties the list of alerts, so this one is dismissed here to let the
    // next test show its own.
    shownAlerts[1]?.onDismiss?.();
  });

  test('the phone also shows popups with texts of the caller', () => {
    const onPress = jest.fn();
    store.dispatch(actionsErrorPopup.showCustomError({title: 'Pharmacy?', buttons: [{text: 'Yes', onPress}]}));
    expect(store.getState().errorPopup.customError).toBeUndefined();
    expect(shownAlerts).toEqual([{title: 'Pharmacy?', message: '', buttons: [{text: 'Yes', onPress}]}]);
  });
});

describe('An error report', () => {
  const error = {code: '500', requestId: 'request-1', traceId: 'trace-1', apiRequest: 'getOrder', messageError: 'Down'};
  const log = {
    errorStatus: '500',
    requestId: 'request-1',
    traceId: 'trace-1',
    apiRequest: 'getOrder',
    messageError: 'Down',
  };
  const report = () => store.dispatch(actionsErrorPopup.reportError(error));
  const received: string[] = [];
  let status = 200;
  const service = createServer(async (request, response) => {
    let text = '';
    for await (const part of request) text += part;
    received.push(text);
    response.writeHead(status).end('{}');
  });

  beforeAll(async () => {
    // Port 0 makes the system pick a free port, which is known only once the server listens. The
    // address for reports is therefore built afterwards.
    await new Promise<void>(resolve => service.listen(0, resolve));
    settings.errorLogDsn = `http://${'0'.repeat(32)}@127.0.0.1:${(service.address() as AddressInfo).port}/42`;
  });
  afterAll(() => {
    service.closeAllConnections();
    service.close();
  });
  beforeEach(() => {
    received.length = 0;
    status = 200;
    killSwitch.mockReturnValue(false);
    store.dispatch(eventApiToken.setToken({accessToken: 'access', expiresAt: 0, userId: 7}));
    jest.spyOn(unleashClient.Context, 'getVariant').mockReturnValue({
      name: 'refactor-show-error-popup-logic',
      enabled: true,
      payload: {type: 'string', value: '0.0.1'},
    });
  });

  test('goes to the gateway', async () => {
    const send = jest.fn(async () => true);
    registerErrorLogSender(send);
    await report();
    expect(send).toHaveBeenCalledWith(expect.objectContaining({...log, userId: 7, os: 'android'}));
    expect(toast).toHaveBeenCalledTimes(1);
    expect(received).toEqual([]);
  });

  // An answer of `false` and a rejection have the same result: the report takes the other way, and
  // the user is thanked once.
  test.each([
    ['the gateway refuses it', async () => false],
    ['the gateway is down', async () => Promise.reject(new Error('503'))],
  ])('goes to the error-reporting service when %s', async (_case, send) => {
    registerErrorLogSender(send);
    await report();
    const event = JSON.parse(received[0]?.split('\n')[2] ?? '');
    expect(event).toMatchObject({message: 'error request id: request-1', tags: {...log, source: 'omx'}});
    expect(toast).toHaveBeenCalledTimes(1);
  });

  test('goes to the error-reporting service at once if nobody is signed in', async () => {
    const send = jest.fn(async () => true);
    registerErrorLogSender(send);
    store.dispatch(eventApiToken.removeToken());
    await report();
    expect(send).not.toHaveBeenCalled();
    expect(received).toHaveLength(1);
  });

  test('shows no thanks if neither service accepts it', async () => {
    registerErrorLogSender(async () => false);
    status = 500;
    await report();
    expect(toast).not.toHaveBeenCalled();
    // `reportError` resolves despite the failure and only omits the toast, while `sendErrorLog`
    // passes the failure of the last service on to its caller.
    await expect(store.dispatch(actionsErrorPopup.sendErrorLog(error))).rejects.toThrow('500');
  });
});
