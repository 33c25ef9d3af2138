/*
 * Drives the GraphQL client against a test backend and checks both what arrives there and what the
 * app's store holds afterwards. Most tests send through the SDK, and two call `graphqlQuery` to
 * pass their own variables or abort signal. Before each test the backend, its list of requests,
 * the popup and the endpoint are reset and a user signs in, so the tests share one store but no
 * session. The session tests follow one order: hold an answer, wait until the request has arrived,
 * sign in again, then release the answer.
 */
import {sha256} from 'js-sha256';
import {store} from '@/app/store';
import {facts} from '@/device/facts';
import {written} from '@/device/files/index.memory';
import {api} from '@/services/api/client';
import {hasServerEndedSession, registerSessionEnd} from '@/services/api/sessionEnd';
import {eventApiToken} from '@/services/api/state/apiToken';
import {eventErrorPopup, selectApiError} from '@/services/api/state/errorPopup';
import {backend, runBackend} from '@/testing/backend';
import {stopTimers, until} from '@/testing/waiting';

import {graphqlQuery} from './client';
import {AdStatusDocument} from './documents.generated';
import {updateGraphqlEndpoint} from './endpoint';
import {persistedQueryHashes} from './hashes.generated';
import {getGraphqlSdk} from './sdk';

/**
 * Returns a thunk, because the session end dispatches its result. The same mock also serves as
 * `logout` below, so its call count covers both.
 */
const initState = jest.fn(() => async () => {});
const setPushToken = jest.fn(() => ({type: 'pushToken/keep'}));

runBackend();
beforeAll(() => registerSessionEnd({setPushToken, initState, logout: initState}));

/**
 * `expiresIn` is a duration in seconds, while the store wants a moment in seconds. At
 * 1,700,000,000,000 ms with 3600 s left, `expiresAt` becomes 1,700,003,600.
 */
function signIn(email?: string) {
  const {expiresIn, ...tokens} = backend.signIn(email);
  store.dispatch(eventApiToken.setToken({...tokens, expiresAt: Date.now() / 1000 + expiresIn}));
  return tokens.accessToken;
}

beforeEach(() => {
  backend.reset();
  // Empties the array in place, so that the tests count only their own requests.
  backend.requests.length = 0;
  initState.mockClear();
  store.dispatch(eventErrorPopup.resetApiError());
  signIn();
  // Also undoes the development address that one test sets.
  updateGraphqlEndpoint({domain: backend.url});
});

const sendQuery = () => getGraphqlSdk().adStatus({userId: 1, businessId: 1001});
const popup = () => selectApiError(store.getState());
const token = () => store.getState().apiToken.accessToken;
const sent = (header: string) => backend.requests.map(({headers}) => headers[header]);

// Two calls make three requests: hash alone, hash with text after the server didn't know it, then
// hash alone again.
test('A request contains the hash of its document, and the text only if the server does not know the hash', async () => {
  await sendQuery();
  await sendQuery();
  const extensions = {persistedQuery: {version: 1, sha256Hash: persistedQueryHashes.adStatus}};
  const query = expect.stringContaining('query adStatus');
  expect(backend.requests.map(({body}) => body)).toEqual([
    {operationName: 'adStatus', variables: {userId: 1, businessId: 1001}, extensions},
    {operationName: 'adStatus', variables: {userId: 1, businessId: 1001}, extensions, query},
    {operationName: 'adStatus', variables: {userId: 1, businessId: 1001}, extensions},
  ]);
  // The repetition with the text has an id of its own, unlike the repetition after a 401 below.
  expect(new Set(sent('client-request-id')).size).toBe(3);
  expect(popup()).toBeUndefined();
});

test('A development gateway gets a hash that is computed from the text', async () => {
  // The path contains `dev` but resolves to the backend's root, so the client sees a development
  // gateway and the same server still answers.
  updateGraphqlEndpoint({domain: `${backend.url}dev/../`});
  await getGraphqlSdk().getBusiness({userId: 1, restaurantId: 2, hasFinancePermission: true});
  // The last request is the repetition that carries the text. The hash must cover that whole text,
  // including the fragment that `getBusiness` needs.
  const {extensions, query} = backend.requests.at(-1)?.body ?? {};
  expect(extensions).toEqual({persistedQuery: {version: 1, sha256Hash: sha256(String(query))}});
});

test('Every request has headers with the app, the platform, the language and the access token', async () => {
  await sendQuery();
  expect(backend.requests[0]).toMatchObject({
    query: 'operationName=adStatus',
    headers: {
      'gql-operation': 'adStatus',
      'accept-version': `<=${facts.appVersion}`,
      'user-agent': `OMX-ANDROID/${facts.appVersion} (TH)`,
      'x-app-version': facts.appVersion,
      'x-platform': 'android',
      'client-request-id': expect.stringMatching(/^[\da-f-]{36}$/),
      locale: 'th',
      authorization: `Bearer ${token()}`,
    },
  });
});

test('After a 401, the request is sent once more, and no popup appears', async () => {
  // Teaches the server the hash first. Otherwise a request with the text would be added to the two
  // that are counted below.
  await sendQuery();
  backend.requests.length = 0;
  backend.fail({operation: 'adStatus', status: 401});
  await sendQuery();
  // Both attempts carry the same id, so the server can recognise them as one request.
  expect(new Set(sent('client-request-id')).size).toBe(1);
  expect(backend.requests).toHaveLength(2);
  expect(popup()).toBeUndefined();
  expect(initState).not.toHaveBeenCalled();
});

test('If several requests get a 401 twice, the session ends only once', async () => {
  backend.sessions.endAll();
  const results = await Promise.allSettled([sendQuery(), sendQuery(), sendQuery()]);
  // Gives the status code of a rejected call, or `fulfilled` for one that succeeded, so an
  // unexpected success shows up in the comparison.
  expect(results.map(({status, ...rest}) => ('reason' in rest ? rest.reason.statusCode : status))).toEqual([
    '401',
    '401',
    '401',
  ]);
  expect(token()).toBeUndefined();
  expect(initState).toHaveBeenCalledTimes(1);
  // The store has no push token here, and the client turns that into an empty string.
  expect(setPushToken).toHaveBeenCalledWith('');
});

test('A server error whose message begins with 401 ends the session without a retry', async () => {
  // Here the code comes from the message of a GraphQL error, not from the HTTP status as in the
  // test above.
  backend.fail({operation: 'adStatus', message: '401 Unauthorized'});
  await expect(sendQuery()).rejects.toMatchObject({statusCode: '401', apiRequest: 'adStatus'});
  expect(backend.requests).toHaveLength(1);
  expect(initState).toHaveBeenCalledTimes(1);
  // The login page says that the session has ended, so no popup appears.
  expect([hasServerEndedSession(), popup()]).toEqual([true, undefined]);
});

test('A late 401 of an earlier session does not end the new session', async () => {
  const answer = backend.hold({operation: 'adStatus', message: '401 Unauthorized'});
  const late = sendQuery();
  // The request has to leave with the old token. Signing in earlier would send it with the new
  // one, and the test would check nothing.
  await until(() => backend.requests.length > 0);
  const accessToken = signIn();
  answer();
  await expect(late).rejects.toMatchObject({statusCode: '401'});
  expect(token()).toBe(accessToken);
  expect(initState).not.toHaveBeenCalled();
});

test('A request of a user who has signed out is not sent again for the next user', async () => {
  const answer = backend.hold({operation: 'userChangeEmail', status: 401});
  const change = getGraphqlSdk().userChangeEmail({in: {newEmail: 'mine@example.com'}});
  await until(() => backend.requests.length > 0);
  // Another user, unlike in the test before. A mutation repeated now would change the wrong
  // account.
  signIn('chain@example.com');
  answer();
  await expect(change).rejects.toMatchObject({statusCode: '401'});
  expect(backend.requests).toHaveLength(1);
});

test('A failed request of a user who has signed out shows no popup to the next user', async () => {
  const answer = backend.hold({operation: 'adStatus', message: '500 Broken'});
  const late = sendQuery();
  await until(() => backend.requests.length > 0);
  signIn('chain@example.com');
  answer();
  await expect(late).rejects.toMatchObject({statusCode: '500'});
  expect(popup()).toBeUndefined();
});

test('A response for a user who has signed out is dropped', async () => {
  const answer = backend.hold({operation: 'userAccountUpdate'});
  const change = getGraphqlSdk().userAccountUpdate({in: {name: 'สมชาย'}});
  await until(() => backend.requests.length > 0);
  signIn('chain@example.com');
  answer();
  // The backend answers with success here, so the rejection comes from the client itself.
  await expect(change).rejects.toThrow('signed out');
});

test('The first request after a start refreshes the token, and this also brings the id of the user', async () => {
  const {refreshToken} = backend.signIn();
  // There is no access token, and an expiry of 0 lies in 1970, so the query can't go out before a
  // refresh.
  store.dispatch(eventApiToken.setToken({refreshToken, expiresAt: 0}));
  api.endpoint = backend.url;
  await expect(sendQuery()).resolves.toBeDefined();
});

test('Files in the variables are uploaded in a form', async () => {
  written.set('file:///documents/log.csv', 'time,tag\n12:00,ร้าน');
  const file = {uri: 'file:///documents/log.csv', name: '20261222.csv', type: 'text/csv'};
  await getGraphqlSdk().uploadActivityLog({in: {file, logDate: '2026-12-22'}});
  expect(backend.received.activityLogs).toEqual([
    {logDate: '2026-12-22', filename: '20261222.csv', text: 'time,tag\n12:00,ร้าน'},
  ]);
});

test('Records in the variables are sent without type names, except inside a record that had one', async () => {
  const record = {__typename: 'A', x: {__typename: 'B', a: 1}};
  const variables = {userId: 1, businessId: 1001, in: record, list: [record, {y: {__typename: 'C'}}], none: null};
  await graphqlQuery({query: AdStatusDocument, variables});
  // `x` keeps its type name because the record around it had one. `y` loses its own, since the
  // list entry around it had none.
  const bare = {x: {__typename: 'B', a: 1}};
  expect(backend.requests[0]?.body.variables).toEqual({...variables, in: bare, list: [bare, {y: {}}]});
});

test('A query without a response fails after 25 seconds, and an upload does not', async () => {
  written.set('file:///documents/log.csv', '');
  const file = {uri: 'file:///documents/log.csv', name: '20261222.csv', type: 'text/csv'};
  const answers = ['adStatus', 'uploadActivityLog'].map(operation => backend.hold({operation}));
  // The fake clock has to be in place before the calls start their timeouts, or advancing it would
  // not reach them.
  stopTimers();
  const query = sendQuery();
  const upload = getGraphqlSdk().uploadActivityLog({in: {file, logDate: '2026-12-22'}});
  await until(() => backend.requests.length === 2);
  jest.advanceTimersByTime(25_000);
  jest.useRealTimers();
  await expect(query).rejects.toMatchObject({message: 'timeout of 25000ms exceeded', statusCode: 'Unknown'});
  // Releases both answers. The one for the query comes too late, while the upload is still waiting
  // for its own.
  for (const answer of answers) answer();
  await expect(upload).resolves.toBeDefined();
});

test('The caller can abort a request', async () => {
  const abort = new AbortController();
  // The answer takes 200 ms and the abort comes after 20 ms, so the call is still open when it is
  // aborted.
  backend.fail({operation: 'adStatus', delay: 200});
  const variables = {userId: 1, businessId: 1001};
  const call = graphqlQuery({query: AdStatusDocument, variables, context: {fetchOptions: {signal: abort.signal}}});
  setTimeout(() => abort.abort(), 20);
  await expect(call).rejects.toMatchObject({statusCode: 'Unknown'});
});
