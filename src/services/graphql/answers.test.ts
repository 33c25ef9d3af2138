import {createServer, type ServerResponse} from 'node:http';
import type {AddressInfo} from 'node:net';
import {store} from '@/app/store';
import {errorReports, registerErrorReports} from '@/base/errorReports';
import {unleashClient} from '@/config/flagClient';
import {facts} from '@/device/facts';
import {signed, signer} from '@/device/signer/index.memory';
import {changeLanguage} from '@/i18n/i18n';
import {eventApiToken} from '@/services/api/state/apiToken';
import {eventErrorPopup, selectApiError} from '@/services/api/state/errorPopup';

import {updateGraphqlEndpoint} from './endpoint';
import {execAsyncAction} from './execAsyncAction';
import {requester} from './requester';
import {getGraphqlSdk} from './sdk';

const flags = new Map<string, string>();
jest.spyOn(unleashClient.Context, 'getVariant').mockImplementation(name => {
  const value = flags.get(name);
  return {name, enabled: value !== undefined, payload: {type: 'string', value: value ?? ''}};
});

// Answers that the stand-in gateway never gives, each as the server, or whoever stands before it, would send it.
let answer = (_response: ServerResponse) => {};
let count = 0;
const server = createServer((request, response) => {
  count += 1;
  request.resume();
  response.setHeader('client-request-id', 'request-1');
  answer(response);
});

const endpoint = () => `http://127.0.0.1:${(server.address() as AddressInfo).port}/`;

const recorded: string[] = [];
const captured: object[] = [];

beforeAll(async () => {
  await new Promise<void>(resolve => server.listen(0, '127.0.0.1', resolve));
  registerErrorReports({
    ...errorReports,
    recordError: ({name, message}) => recorded.push(`${name}: ${message}`),
    captureException: (_error, tags = {}) => captured.push(tags),
  });
});

afterAll(() => {
  server.closeAllConnections();
  server.close();
});

beforeEach(() => {
  count = 0;
  recorded.length = 0;
  captured.length = 0;
  flags.clear();
  store.dispatch(eventErrorPopup.resetApiError());
  store.dispatch(eventApiToken.setToken({accessToken: 'access', refreshToken: 'refresh', expiresAt: 4e9}));
  updateGraphqlEndpoint({domain: endpoint()});
});

const say = (status: number, body: string | object) => {
  answer = response => {
    response.statusCode = status;
    response.end(typeof body === 'string' ? body : JSON.stringify(body));
  };
};

const ask = (showDefaultAlert?: boolean) =>
  execAsyncAction(getGraphqlSdk().adStatus({userId: 1, businessId: 2}, {showDefaultAlert}));

const popup = () => selectApiError(store.getState());

const UNKNOWN = {requestId: '', traceId: '', apiRequest: ''};
const TRACED = {requestId: 'request-1', traceId: '-', apiRequest: 'adStatus'};

test.each([
  [503, 'Out for lunch', '503', {statusCode: '503', message: 'Out for lunch', ...UNKNOWN}],
  [400, {errors: [{message: 'No such field'}]}, '400', {statusCode: '400', message: 'No such field', ...UNKNOWN}],
  [400, {reason: 'none'}, '400', {statusCode: '400', message: expect.stringContaining('400'), ...UNKNOWN}],
  [502, '', '502', {statusCode: '502', message: expect.stringContaining('502'), ...UNKNOWN}],
  [200, '<html>Sign in to the café</html>', '200', {statusCode: 'Unknown', ...UNKNOWN}],
  [200, {errors: [{message: '403 Forbidden'}]}, '403', {statusCode: '403', message: '403 Forbidden', ...TRACED}],
  [
    200,
    {data: {my: {}}, errors: [{message: 'Too late'}]},
    '-',
    {statusCode: 'Unknown', message: 'Too late', ...TRACED},
  ],
  [200, {errors: [{message: '42'}]}, '42', {statusCode: '42', ...TRACED}],
  [200, {errors: [{}]}, '-', {statusCode: 'Unknown', message: '', ...TRACED}],
])('%s %j shows the popup "%s" and is told to the caller', async (status, body, code, failure) => {
  say(status, body);
  const [, error] = await ask();
  expect(error).toMatchObject({name: 'THandleErrorResponse', appVersion: facts.appVersion, ...failure});
  expect(popup()).toMatchObject({code, requestId: 'request-1', traceId: '-', apiRequest: 'adStatus'});
  expect(recorded).toEqual([expect.stringMatching(/^GraphqlError: \S+ - /)]);
  expect(captured).toHaveLength(status >= 500 ? 1 : 0);
});

test('the time of a failure has the year of the language', async () => {
  say(200, {errors: [{message: 'No'}]});
  const year = new Date().getFullYear();
  await changeLanguage('en');
  expect((await ask())[1]).toMatchObject({time: expect.stringMatching(new RegExp(`/${year} \\d\\d:\\d\\d:\\d\\d$`))});
  await changeLanguage('th');
  expect((await ask())[1]).toMatchObject({time: expect.stringContaining(`/${year + 543} `)});
});

test('a broken connection shows the popup without a status', async () => {
  answer = response => response.destroy();
  expect((await ask())[1]).toMatchObject({statusCode: 'Unknown'});
  expect(popup()).toMatchObject({code: '-', traceId: '-'});
});

test('a failure shows one popup: from the client, or by the flag from who runs the operation', async () => {
  say(200, {errors: [{message: '403 Forbidden'}]});
  await ask(false);
  expect(popup()).toBeUndefined();

  flags.set('dpq.omx-app.refactor-show-error-popup-logic.allowed-version', '1.0.0');
  await ask(false);
  expect(popup()).toEqual({code: '403', messageError: '403 Forbidden', ...TRACED});

  store.dispatch(eventErrorPopup.resetApiError());
  const failure = new Error('not from the server');
  expect(await execAsyncAction(Promise.reject(failure))).toEqual([null, failure]);
  expect(await execAsyncAction(Promise.resolve(5))).toEqual([5, null]);
  expect(popup()).toBeUndefined();
});

test.each(['"\u202eสมชาย"', String.raw`"\u202eสมชาย"`])('no answer turns the direction of writing (%s)', async name => {
  say(200, `{"data": {"my": {"userSettings": {"name": ${name}}}}}`);
  await expect(getGraphqlSdk().getUserSettings({userId: 1})).resolves.toEqual({my: {userSettings: {name: 'สมชาย'}}});
});

test('an answer without data is a failure', async () => {
  say(200, {data: null});
  await expect(getGraphqlSdk().getUserSettings({userId: 1})).rejects.toThrow(
    'No data presented in the GraphQL response',
  );
});

test.each([
  ['query a{a}query b{b}', 'must contain a single query or mutation'],
  ['fragment A on B{c}query a{...A}', 'must contain a single query or mutation'],
  ['subscription a{a}', 'Subscription requests through SDK interface are not supported'],
])('"%s" is refused', async (document, message) => {
  await expect(requester(document)).rejects.toThrow(message);
  expect(count).toBe(0);
});

test('what the gateway has no hash for is not sent, nor is what nobody is signed in for', async () => {
  await expect(requester('query ofMine{my{userId}}')).rejects.toMatchObject({statusCode: 'Unknown'});
  store.dispatch(eventApiToken.removeToken());
  const message = 'Error while getting token: Error: No refreshToken';
  expect((await ask())[1]).toMatchObject({statusCode: 'Unknown', message});
  expect(count).toBe(0);
  expect(popup()).toBeUndefined();
});

test('a chain signs all its requests or none, as the flag stands at the first', async () => {
  say(200, {data: {my: {}}});
  await ask();
  flags.set('dpq.omx-app.artisel.allowed-version', '1.0.0');
  await ask();
  expect(signed).toEqual([]);

  updateGraphqlEndpoint({domain: endpoint()});
  await ask();
  expect(signed).toEqual([
    {
      httpMethod: 'POST',
      url: `${endpoint()}graphql?operationName=adStatus`,
      headers: expect.objectContaining({
        authorization: 'Bearer access',
        'content-length': expect.stringMatching(/^\d+$/),
      }),
    },
  ]);

  jest.spyOn(signer, 'sign').mockRejectedValueOnce(new Error('Not today'));
  expect((await ask())[1]).toMatchObject({statusCode: 'Unknown', message: 'Not today'});
  expect(popup()).toMatchObject({code: '-'});
  expect(count).toBe(3);

  jest.spyOn(signer, 'isPresent').mockReturnValueOnce(false);
  updateGraphqlEndpoint({domain: endpoint()});
  await ask();
  expect([signed.length, count]).toEqual([1, 4]);
});
