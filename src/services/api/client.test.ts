/*
 * Tests the REST client through real HTTP requests to the test backend, which records what arrives
 * and can be told to fail or to hold an answer. A typical test puts a session into the store with
 * `signIn`, calls a method of `api`, and then looks at three places: the recorded requests, the
 * session in the store and the error popup. The backend, the store and the `api` instance are
 * shared, so `beforeEach` restores what the tests change.
 */
import {createServer} from 'node:http';
import type {AddressInfo} from 'node:net';
import {store} from '@/app/store';
import {navigate} from '@/base/navigate';
import {addTrackingSink} from '@/base/tracking';
import {userLog} from '@/base/userLog';
import {unleashClient} from '@/config/flagClient';
import {secrets} from '@/device/keychain/index.memory';
import {signed, signer} from '@/device/signer/index.memory';
import {eventPushToken} from '@/features/orders/alerts/state/pushToken';
import {i18n} from '@/i18n/i18n';
import {eventAppReady} from '@/store/state/appReady';
import {backend, runBackend} from '@/testing/backend';
import {until} from '@/testing/waiting';

import type {Backend} from '../../../backend/start';
import {api} from './client';
import {maskSecrets} from './maskSecrets';
import {actionsApiToken} from './operations/apiToken';
import {hasServerEndedSession, registerSessionEnd} from './sessionEnd';
import {eventApiToken} from './state/apiToken';

// These tests have no screens.
jest.mock('@/base/navigate', () => ({...jest.requireActual('@/base/navigate'), navigate: jest.fn()}));

const initState = jest.fn(async () => {});
const record = jest.spyOn(userLog, 'record');
const track = jest.fn();

runBackend();
beforeAll(() => {
  // Both hooks hand out the same mock, so the number of its calls covers the two together.
  registerSessionEnd({setPushToken: eventPushToken.setPushToken, initState: () => initState, logout: () => initState});
  addTrackingSink({customTrackEvent: track});
  store.dispatch(eventAppReady.setIsAppReady(true));
});

beforeEach(() => {
  backend.reset();
  backend.requests.length = 0;
  // Needed before each test, since the test of the next page points the client to a server of its
  // own.
  api.endpoint = backend.url;
  i18n.locale = 'en';
  store.dispatch({type: 'RESET'});
  // Clears the recorded calls but keeps the implementations, so `navigate` stays a mock. It comes
  // last, so calls that the reset causes aren't counted.
  jest.clearAllMocks();
});

const session = () => store.getState().apiToken;
const popup = () => store.getState().errorPopup.apiError;
/**
 * Compares the path without its query, which the backend records separately.
 */
const sentTo = (path: string) => backend.requests.filter(request => request.path === path);

/**
 * `change` alters only what the app believes about its tokens. With `expiresIn: 30`, for example,
 * the app sees a token that soon expires, while the backend's own record stays as it was.
 */
function signIn(change: Partial<ReturnType<Backend['signIn']>> = {}) {
  const tokens = {...backend.signIn(), ...change};
  store.dispatch(actionsApiToken.setApiToken(tokens));
  return tokens;
}

function photo(size = 3) {
  const form = new FormData();
  form.append('file', new File(['x'.repeat(size)], 'image.jpg', {type: 'image/jpeg'}));
  form.append('type', 'menu');
  return form;
}

describe('A request', () => {
  test('contains its parameters, the language, the access token and a new id', async () => {
    const {accessToken} = signIn();
    // The 404 doesn't matter here, since the backend records the request before the test looks at
    // it.
    await expect(api.orderCountWithId(5)).rejects.toThrow('404');
    await expect(api.orderCountWithId(5)).rejects.toThrow('404');
    const [first, second] = backend.requests;
    expect(first).toMatchObject({
      method: 'GET',
      path: 'bff-proxy/orders/count',
      query: 'businessId=5&locale=en',
      headers: {
        'content-type': 'application/json',
        'accept-version': '<=11.20261222.1',
        'user-agent': 'DPQ/11.20261222.1 (1) Test agent',
        authorization: `Bearer ${accessToken}`,
      },
    });
    expect(first?.headers['client-request-id']).not.toBe(second?.headers['client-request-id']);
  });

  // The expected queries show three rules: an undefined value is left out, a repeated name such as
  // `date` is kept twice, and `locale` is sorted in among the other names.
  test.each([
    ['absent values', () => api.getSMPPromotion(7, undefined, 'ITEM_DISCOUNT'), 'locale=en&subtype=ITEM_DISCOUNT'],
    [
      'its own query',
      () => api.orderHistory('date=2026%2F01%2F02&date=2026%2F01%2F03&orderStatus=FINISH'),
      'date=2026%2F01%2F02&date=2026%2F01%2F03&locale=en&orderStatus=FINISH',
    ],
    [
      'dates in Thai',
      () => {
        // Thai dates are often written with the Buddhist year, 2569 for 2026. The query has to
        // keep 2026 whatever the language is.
        i18n.locale = 'th';
        return api.orderHistoryStatistic({startDate: new Date(2026, 0, 2, 12), endDate: new Date(2026, 0, 3, 12)});
      },
      'date=2026%2F01%2F02&date=2026%2F01%2F03&locale=th',
    ],
  ])('has the right query with %s', async (_case, call, query) => {
    signIn();
    await call().catch(() => undefined);
    expect(backend.requests[0]?.query).toBe(query);
  });

  test('is not sent without a session, unless its path needs none', async () => {
    const track = jest.fn();
    addTrackingSink({customTrackEvent: track});
    // The client rejects with a plain string here, not an `Error`, so `toThrow` wouldn't fit.
    await expect(api.orderCount()).rejects.toBe('Operation cancel no token');
    expect(track.mock.calls[0]?.[0]).toMatchObject({ec: 'api', ea: 'request', el: 'No Token'});
    expect(popup()).toBeUndefined();
    expect(backend.requests).toHaveLength(0);

    // With a session in the store, the missing header proves that this path leaves the token out,
    // and not merely that there was none.
    signIn();
    await expect(api.config()).resolves.toHaveProperty('omxConfig');
    expect(backend.requests[0]?.headers.authorization).toBeUndefined();
  });

  test('encodes ids, so that no id changes the path', async () => {
    signIn();
    await expect(api.orderById('../../auth/logout?x=')).rejects.toThrow('404');
    // The slashes, the question mark and the equals sign are encoded, so the whole id stays a
    // single segment of the path.
    expect(backend.requests[0]?.path).toBe('bff-proxy/orders/..%2F..%2Fauth%2Flogout%3Fx%3D');
    // Two dots contain nothing to encode, and a URL parser would take them as a step up. The
    // method throws at once instead of rejecting, hence the arrow function.
    expect(() => api.orderById('..')).toThrow('".." is no id');
  });

  test.each([
    [
      'refused',
      {status: 422, message: 'Sold out'},
      {code: '422', apiRequest: 'bff-proxy/orders/12/status', messageError: 'Request failed with status code 422'},
    ],
    ['dropped', {drop: true}, {code: '', apiRequest: '', messageError: 'socket hang up'}],
    ['unanswered in time', {until: new Promise(() => {})}, {code: '', messageError: 'timeout of 100ms exceeded'}],
  ])('that is %s fails, shows the error popup and is logged', async (_case, fault, shown) => {
    const timeouts: unknown[] = [];
    const {request} = api.instance.interceptors;
    // Notes the timeout that the client has set, and shortens it to 100 ms only in the case whose
    // answer never comes. Otherwise that case would take the full 25 seconds.
    const hurry = request.use(config => {
      timeouts.push(config.timeout);
      return 'until' in fault ? {...config, timeout: 100} : config;
    });
    signIn();
    const path = 'bff-proxy/orders/12/status';
    backend.fail({path, ...fault});
    // Ejected whatever the outcome, because later tests use the same instance and would get the
    // short timeout too.
    const call = api.updateOrderStatus(12, {status: 'READ'}).finally(() => request.eject(hurry));
    await expect(call).rejects.toThrow(shown.messageError);
    // A single entry also shows that the failed request wasn't repeated.
    expect(timeouts).toEqual([25_000]);
    expect(popup()).toMatchObject(shown);
    expect(record).toHaveBeenCalledWith('API', expect.stringMatching(/^\(.+\) POST bff-proxy\/orders\/12\/status$/));
  });

  test('is signed with its final headers, or sent unsigned if the signer fails', async () => {
    const {accessToken} = signIn();
    // Turns on only the variant for signing; all other names get a disabled one.
    jest.spyOn(unleashClient.Context, 'getVariant').mockImplementation(name => ({
      name,
      enabled: name === 'dpq.omx-app.artisel.allowed-version',
      payload: {type: 'string', value: '1.0.0'},
    }));
    await expect(api.orderCountWithId(5)).rejects.toThrow('404');
    // Only the next call fails, so the first request above is signed and the second isn't.
    jest.spyOn(signer, 'sign').mockRejectedValueOnce(new Error('no key'));
    await expect(api.orderCountWithId(5)).rejects.toThrow('404');
    // Has to be undone here, since `clearAllMocks` in `beforeEach` would leave the replaced
    // implementation in place.
    jest.mocked(unleashClient.Context.getVariant).mockRestore();

    const [first, second] = backend.requests;
    // Holds one entry, because the rejected call never reached the signer's own code. The request
    // id is taken from what the backend received, which proves that the signed headers are the
    // ones sent.
    expect(signed).toEqual([
      {
        httpMethod: 'GET',
        url: `${backend.url}bff-proxy/orders/count?businessId=5&locale=en`,
        headers: {
          'Content-Type': 'application/json',
          'Accept-Version': '<=11.20261222.1',
          'User-Agent': 'DPQ/11.20261222.1 (1) Test agent',
          'client-request-id': first?.headers['client-request-id'],
          Authorization: `Bearer ${accessToken}`,
        },
      },
    ]);
    expect(first?.headers['x-signature']).toBe('signature 1');
    expect(second?.headers['x-signature']).toBeUndefined();
  });

  test.each([
    ['bff-proxy/businesses/1001/settings', () => api.chainSettings(1001)],
    ['photos', () => api.uploadImage(photo())],
  ])('to %s fails if the user signs out before the response', async (path, call) => {
    signIn();
    const answer = backend.hold({path});
    const result = call();
    // The request has to reach the backend before the sign-out. Otherwise this would test a
    // request without a session, which is never sent.
    await until(() => sentTo(path).length === 1);
    store.dispatch({type: 'RESET'});
    answer();
    await expect(result).rejects.toThrow('signed out');
    expect(popup()).toBeUndefined();
  });

  test('whose caller shows failures itself shows no popup', async () => {
    await expect(api.login('nobody@example.com', 'x', '')).rejects.toMatchObject({response: {status: 401}});
    expect(popup()).toBeUndefined();
  });
});

test('The next page of a list comes from the address in the response, with the same parameters', async () => {
  const asked: (string | undefined)[] = [];
  // A separate server, because the test needs the raw address of each request and an answer with
  // `next` of its own making.
  const server = createServer((request, response) => {
    asked.push(request.url);
    // The address says `q=old` although the call asked for `rice`. The second request must take
    // `page=2` from it and keep `q=rice` and `size=20` from the call.
    const next = asked.length === 1 ? 'bff-proxy/photos/defaults?page=2&q=old' : null;
    response.end(JSON.stringify({data: [asked.length], next}));
  }).listen(0);
  // Port 0 lets the system choose a free port, so the number has to be read back from the server.
  api.endpoint = `http://127.0.0.1:${(server.address() as AddressInfo).port}/`;
  signIn();

  const first = await api.getDefaultPhotoMenuMart('rice');
  const second = await first.next?.();
  server.close();
  expect(asked).toEqual([
    '/bff-proxy/photos/defaults?locale=en&q=rice&size=20',
    '/bff-proxy/photos/defaults?locale=en&page=2&q=rice&size=20',
  ]);
  expect(second).toEqual({data: [2], next: undefined});
});

test('An upload is sent as a form, and reports its progress', async () => {
  signIn();
  const progress: number[] = [];
  await expect(api.uploadImage(photo(300_000), part => progress.push(part))).resolves.toHaveProperty('id');
  expect(backend.requests[0]).toMatchObject({path: 'photos', body: {type: 'menu'}});
  // Progress is a fraction, so 1 means that the whole form has been sent.
  expect(progress.at(-1)).toBe(1);
});

describe('An access token that is about to expire', () => {
  test('is refreshed once for a hundred requests', async () => {
    const old = signIn({expiresIn: 30});
    await Promise.all(Array.from({length: 100}, () => api.uploadImage(photo())));
    // All hundred uploads start together and have to wait for the same refresh. A refresh for each
    // would show up here as more than one request.
    expect(sentTo('auth/refresh-token')).toHaveLength(1);
    const tokens = new Set(sentTo('photos').map(request => request.headers.authorization));
    // The set has one member, so no upload went out with the old token.
    expect([...tokens]).toEqual([`Bearer ${session().accessToken}`]);
    expect(session().accessToken).not.toBe(old.accessToken);
  });

  test('does not sign the user in again if they sign out during the refresh', async () => {
    const {refreshToken} = signIn({expiresIn: 0});
    // The token has expired, so this call first has to refresh it. The session is read when
    // `logout` is called, which lets the request finish although the store is emptied below.
    const signOut = api.logout({refreshToken, firebaseToken: null});
    // Lets the call get under way before the session is removed.
    await Promise.resolve();
    store.dispatch(eventApiToken.removeToken());
    store.dispatch({type: 'RESET'});
    await expect(signOut).resolves.toEqual({success: true});
    expect(session()).toEqual({expiresAt: 0});
    // Tokens that the refresh brings after the sign-out must not be stored, neither in the store
    // nor in the keychain.
    expect(secrets.size).toBe(0);
  });
});

describe('A 401', () => {
  const refuse = (path: string, times = 1) => backend.fail({path, status: 401, times});

  test('ends the session, and only the push token stays in the store', async () => {
    signIn();
    store.dispatch(eventPushToken.setPushToken('push'));
    refuse('bff-proxy/orders/count');
    await expect(api.orderCount()).rejects.toMatchObject({response: {status: 401}});
    // This is the state of a signed-out user, with no tokens left.
    expect(session()).toEqual({expiresAt: 0});
    expect(secrets.size).toBe(0);
    expect(store.getState().pushToken).toBe('push');
    expect(initState).toHaveBeenCalledTimes(1);
    expect(navigate).toHaveBeenCalledWith('login');
    // The login page says that the session has ended, so no popup appears.
    expect([hasServerEndedSession(), popup()]).toEqual([true, undefined]);
  });

  test('to an upload shows no popup above the login page, but another failure of an upload does', async () => {
    signIn();
    refuse('photos');
    await expect(api.uploadImage(photo())).rejects.toThrow('401');
    expect(popup()).toBeUndefined();
    // The 401 above has ended the session, and without a new one the next upload wouldn't be sent
    // at all.
    signIn();
    backend.fail({path: 'photos', status: 500});
    await expect(api.uploadImage(photo())).rejects.toThrow('500');
    expect(popup()).toBeTruthy();
  });

  test.each([
    ['auth/login', () => api.login('a@b.c', 'x', '')],
    ['auth/request-login-otp', () => api.loginWithPhone('081')],
    ['auth/login-by-phone', () => api.loginWithOTP('081', '1')],
  ])('to %s does not end the session: the login page handles it', async (path, call) => {
    // A session exists on purpose, so that the test would notice if the 401 ended it.
    signIn();
    refuse(path);
    await expect(call()).rejects.toThrow('401');
    expect(session().accessToken).toBeTruthy();
    expect(navigate).not.toHaveBeenCalled();
  });

  test.each([
    ['omx/config', () => api.config()],
    ['acknowledge-notification', () => api.acknowledgeNotification({data: []})],
  ])('to %s does not end the session, since the request has no access token', async (path, call) => {
    signIn();
    refuse(path);
    await expect(call()).rejects.toThrow('401');
    expect(session().accessToken).toBeTruthy();
    expect(initState).not.toHaveBeenCalled();
  });

  test('to many requests at once ends the session only once', async () => {
    signIn();
    // The fault applies five times, so each of the five requests gets its own 401.
    refuse('bff-proxy/orders/count', 5);
    await Promise.allSettled(Array.from({length: 5}, () => api.orderCount()));
    expect(initState).toHaveBeenCalledTimes(1);
  });

  test('that comes late, for an earlier session, does not end the new session', async () => {
    signIn();
    const answer = backend.hold({path: 'bff-proxy/orders/count', status: 401});
    const late = api.orderCount();
    // Makes sure that the request has left with the first session's token before the second
    // sign-in replaces it.
    await until(() => backend.requests.length > 0);
    const {accessToken} = signIn();
    answer();
    await expect(late).rejects.toMatchObject({response: {status: 401}});
    // A 401 counts only against the session that the request was sent with, and this one belonged
    // to the first.
    expect(session().accessToken).toBe(accessToken);
    expect(initState).not.toHaveBeenCalled();
  });
});

test('The request log contains no passwords and no tokens', async () => {
  const [person] = backend.world.users;
  const {email = '', password = ''} = person ?? {};
  await store.dispatch(actionsApiToken.login(email, password, 'no robot'));
  await api.logout({refreshToken: session().refreshToken, firebaseToken: 'push'});
  // The server still gets the real values: masking concerns what is logged, not what is sent.
  expect(backend.requests[0]?.body).toEqual({email, password, recaptchaToken: 'no robot'});

  const {logRequests} = store.getState().debug;
  expect(logRequests[0]).toMatchObject({
    request: {url: 'auth/login', data: {email, password: '***', recaptchaToken: '***'}},
    response: {accessToken: '***', refreshToken: '***', userId: person?.id},
    isError: false,
  });
  const text = JSON.stringify(logRequests);
  // Searches the log as one text, so a secret in a field that the check above doesn't name is
  // found too. "Bearer" would reveal a logged authorization header.
  for (const secret of [password, 'no robot', 'Bearer', session().accessToken, session().refreshToken]) {
    expect(text).not.toContain(secret);
  }
  // This is the expected result, and the input below puts real values in place of the stars.
  // Masking goes by the name of a field at any depth, also within lists, and leaves `name` and
  // `os` alone.
  const employee = {name: 'สุดา', pin: '***', newPin: '***', devices: [{token: '***', os: 'android'}]};
  expect(
    maskSecrets({in: {...employee, pin: '1234', newPin: '5678', devices: [{token: 'push', os: 'android'}]}}),
  ).toEqual({in: employee});
});
