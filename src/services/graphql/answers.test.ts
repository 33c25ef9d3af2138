/*
 * Runs the real GraphQL client and store against a local HTTP server, and checks what the caller,
 * the error popup and the error reports get from bad answers. A test first sets the answer by
 * `say`, then sends an operation, and reads the outcome from the error or by `popup`. The tests
 * share the store, the server, the flags and the lists of reports, so `beforeEach` resets these
 * and signs in again. The language, the current answer and `signed` carry over from one test to
 * the next, so the order of the tests matters.
 */
import {createServer, type ServerResponse} from 'node:http';
import type {AddressInfo} from 'node:net';
import {store} from '@/app/store';
import {errorReports, registerErrorReports} from '@/base/errorReports';
import {execPromise} from '@/base/execPromise';
import {unleashClient} from '@/config/flagClient';
import {facts} from '@/device/facts';
import {signed, signer} from '@/device/signer/index.memory';
import {actionsOrder} from '@/features/orders/order/operations/order';
import {changeLanguage, t} from '@/i18n/i18n';
import {eventApiToken} from '@/services/api/state/apiToken';
import {eventErrorPopup, selectApiError} from '@/services/api/state/errorPopup';

import {updateGraphqlEndpoint} from './endpoint';
import {isRefused} from './errors';
import {requester} from './requester';
import {getGraphqlSdk} from './sdk';

/**
 * Feature flags by name. A name that isn't in the map is a disabled flag.
 */
const flags = new Map<string, string>();
// The map is read at each call, so a test can switch a flag between two requests.
jest.spyOn(unleashClient.Context, 'getVariant').mockImplementation(name => {
  const value = flags.get(name);
  return {name, enabled: value !== undefined, payload: {type: 'string', value: value ?? ''}};
});

// Sends responses that the test backend never sends: errors of the real gateway, or pages of a proxy in front of it.
let answer = (_response: ServerResponse) => {};
/**
 * Counts the requests that reached the server. Zero proves that the client stopped before sending.
 */
let count = 0;
const server = createServer((request, response) => {
  count += 1;
  // Discards the body. Node doesn't finish reading a request whose data nobody consumes.
  request.resume();
  response.setHeader('client-request-id', 'request-1');
  answer(response);
});

/**
 * A function, because the port is known only once the server listens.
 */
const endpoint = () => `http://127.0.0.1:${(server.address() as AddressInfo).port}/`;

const recorded: string[] = [];
const captured: object[] = [];

beforeAll(async () => {
  // Port 0 lets the system choose a free port, so test files that run in parallel don't collide.
  await new Promise<void>(resolve => server.listen(0, '127.0.0.1', resolve));
  registerErrorReports({
    ...errorReports,
    recordError: ({name, message}) => recorded.push(`${name}: ${message}`),
    captureException: (_error, tags = {}) => captured.push(tags),
  });
});

afterAll(() => {
  // Connections kept alive for reuse would otherwise delay the end of the server.
  server.closeAllConnections();
  server.close();
});

beforeEach(() => {
  count = 0;
  // Empties the array in place, since the functions registered in `beforeAll` keep pushing to this
  // same one.
  recorded.length = 0;
  captured.length = 0;
  flags.clear();
  store.dispatch(eventErrorPopup.resetApiError());
  // `expiresAt` is in seconds, and 4e9 lies in the year 2096. The token therefore counts as fresh,
  // and no refresh gets in the way.
  store.dispatch(eventApiToken.setToken({accessToken: 'access', refreshToken: 'refresh', expiresAt: 4e9}));
  updateGraphqlEndpoint({domain: endpoint()});
});

/**
 * A text is sent as it is, which allows HTML and hand-written JSON. The answer stays until it is
 * replaced.
 */
const say = (status: number, body: string | object) => {
  answer = response => {
    response.statusCode = status;
    response.end(typeof body === 'string' ? body : JSON.stringify(body));
  };
};

/** Sends a query whose failure shows the error popup. */
const sendQuery = (showDefaultAlert = true) =>
  execPromise(getGraphqlSdk().adStatus({userId: 1, businessId: 2}, {showDefaultAlert}));

const popup = () => selectApiError(store.getState());

const TRACED = {requestId: 'request-1', traceId: '-', apiRequest: 'adStatus'};

// With the status 200, the code comes from a number at the start of the message: "403 Forbidden"
// gives the code 403 and the explanation "Forbidden", "42" gives a code but no explanation, and
// "Late" gives neither. With 400, the popup shows the server's message; with 503, only the error
// carries it. A page with the status 200 counts as no answer, but one with 403 doesn't. Errors
// beside data are still a failure.
test.each([
  [503, 'Out for lunch', undefined, {statusCode: '503', message: 'Out for lunch'}],
  [400, {errors: [{message: 'No dish'}]}, 'No dish', {statusCode: '400', message: 'No dish'}],
  [400, {reason: 'none'}, undefined, {statusCode: '400', message: expect.stringContaining('400')}],
  [403, '<html>Not in this café</html>', undefined, {statusCode: '403'}],
  [502, '', undefined, {statusCode: '502', message: expect.stringContaining('502')}],
  [200, '<html>Sign in to the café</html>', t('error.timeout'), {statusCode: 'Unknown', isUnanswered: true}],
  [200, {errors: [{message: '403 Forbidden'}]}, 'Forbidden', {statusCode: '403', message: '403 Forbidden'}],
  [200, {data: {my: {}}, errors: [{message: 'Late'}]}, undefined, {statusCode: 'Unknown', message: 'Late'}],
  [200, {errors: [{message: '42'}]}, undefined, {statusCode: '42'}],
  [200, {errors: [{}]}, undefined, {statusCode: 'Unknown', message: ''}],
])('The response %s %j shows the explanation "%s", and throws', async (status, body, explanation, failure) => {
  say(status, body);
  const [, error] = await sendQuery();
  // `failure` is spread last, so a case can override `isUnanswered`.
  expect(error).toMatchObject({
    name: 'THandleErrorResponse',
    appVersion: facts.appVersion,
    isUnanswered: false,
    ...TRACED,
    ...failure,
  });
  const {statusCode: code} = failure;
  expect(popup()).toMatchObject({code, explanation, ...TRACED});
  expect(recorded).toEqual([expect.stringMatching(/^GraphqlError: \S+ - /)]);
  // Every failure is recorded once, but only a status from 500 is captured as well: here 503 and
  // 502.
  expect(captured).toHaveLength(status >= 500 ? 1 : 0);
});

test('The time of a failure is written in the calendar of the language', async () => {
  say(200, {errors: [{message: 'No'}]});
  const year = new Date().getFullYear();
  await changeLanguage('en');
  expect((await sendQuery())[1]).toMatchObject({
    time: expect.stringMatching(new RegExp(`/${year} \\d\\d:\\d\\d:\\d\\d$`)),
  });
  // The language stays Thai afterwards, so a later test must look up a text by `t` when it
  // compares, as the next one does.
  await changeLanguage('th');
  expect((await sendQuery())[1]).toMatchObject({time: expect.stringContaining(`/${year + 543} `)});
});

test('Without a response, the popup says that the request has timed out', async () => {
  // Closes the connection before any status is sent, so the client has no response to read a code
  // from.
  answer = response => response.destroy();
  expect((await sendQuery())[1]).toMatchObject({statusCode: 'Unknown', isUnanswered: true});
  expect(popup()?.explanation).toBe(t('error.timeout'));
});

test('A failed mutation shows the error popup by default, and a failed query does not', async () => {
  say(200, {errors: [{message: '403 Forbidden'}]});
  await execPromise(getGraphqlSdk().adStatus({userId: 1, businessId: 2}));
  await execPromise(getGraphqlSdk().forceFinishCKOrder({in: {id: 1}}, {showDefaultAlert: false}));
  // Covers both calls above: the query by its default, the mutation by its option.
  expect(popup()).toBeUndefined();
  await execPromise(getGraphqlSdk().forceFinishCKOrder({in: {id: 1}}));
  expect(popup()).toMatchObject({explanation: 'Forbidden', apiRequest: 'forceFinishCKOrder'});
});

test('A mutation without a result shows the error popup', async () => {
  say(200, {data: {userChangeEmail: null}});
  const [, failure] = await execPromise(getGraphqlSdk().userChangeEmail({in: {newEmail: 'a@b.c'}}));
  expect(popup()).toMatchObject({...TRACED, apiRequest: 'userChangeEmail', explanation: undefined});
  // The server may have made the change anyway.
  expect(isRefused(failure)).toBe(false);
});

test.each(['IN_PROGRESS', 'READY_TO_PICK_UP', 'FINISH', 'CANCELED_OWNER'])(
  'Changing an order to %s is no failure if the response has no result, since the order changes later',
  async status => {
    flags.set('dpq.omx-app.async-order-update.allowed-version', '0.0.1');
    const names = ['InProgress', 'ReadyToPickUp', 'Finish', 'CanceledOwner'];
    // The body names all four mutations with null, so it fits whichever one the status selects.
    say(200, {data: Object.fromEntries(names.map(name => [`orderStatusMark${name}V2`, null]))});
    const change = actionsOrder.updateStatus(1, {status}, {showDefaultAlert: false});
    await expect(store.dispatch(change)).resolves.toBeNull();
    expect(popup()).toBeUndefined();
  },
);

// The first name contains the mark itself, the second its JSON escape, which becomes a mark only
// by parsing. Cleaning just the raw text would miss the second.
test.each(['"\u202eสมชาย"', String.raw`"\u202eสมชาย"`])('Writing direction marks are removed: %s', async name => {
  say(200, `{"data": {"my": {"userSettings": {"name": ${name}}}}}`);
  await expect(getGraphqlSdk().getUserSettings({userId: 1})).resolves.toEqual({my: {userSettings: {name: 'สมชาย'}}});
});

test('A response without data is a failure', async () => {
  say(200, {data: null});
  await expect(getGraphqlSdk().getUserSettings({userId: 1})).rejects.toThrow(
    'No data presented in the GraphQL response',
  );
});

// The first two documents have two definitions each, even though the second has only one
// operation.
test.each([
  ['query a{a}query b{b}', 'must contain a single query or mutation'],
  ['fragment A on B{c}query a{...A}', 'must contain a single query or mutation'],
  ['subscription a{a}', 'Subscription requests through SDK interface are not supported'],
])('The client refuses the document "%s"', async (document, message) => {
  await expect(requester(document)).rejects.toThrow(message);
  expect(count).toBe(0);
});

test('No request is sent for an operation without a hash, or if nobody is signed in', async () => {
  // The user is still signed in here, so this failure comes from the missing hash alone.
  await expect(requester('query ofMine{my{userId}}')).rejects.toMatchObject({statusCode: 'Unknown'});
  store.dispatch(eventApiToken.removeToken());
  const message = 'Error while getting token: Error: No refreshToken';
  expect((await sendQuery())[1]).toMatchObject({statusCode: 'Unknown', message});
  expect(count).toBe(0);
  // `sendQuery` asks for the popup, but a failure before the request doesn't show it.
  expect(popup()).toBeUndefined();
});

test('A request is signed if the feature flag is on at this moment', async () => {
  say(200, {data: {my: {}}});
  await sendQuery();
  // No earlier test turns on the flag for signing, which this relies on.
  expect(signed).toEqual([]);
  flags.set('dpq.omx-app.artisel.allowed-version', '1.0.0');
  await sendQuery();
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
  expect((await sendQuery())[1]).toMatchObject({statusCode: 'Unknown', message: 'Not today'});
  // Still the two requests from above: if signing fails, a GraphQL request isn't sent.
  expect(count).toBe(2);

  // Without a signer, the request goes out unsigned despite the flag: the count rises to 3, and
  // `signed` stays at one.
  jest.spyOn(signer, 'isPresent').mockReturnValueOnce(false);
  await sendQuery();
  expect([signed.length, count]).toEqual([1, 3]);
});
