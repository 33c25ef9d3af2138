/*
 * Drives the token actions against a local backend, with a date and an uptime that only the tests
 * move, so that expiry can be checked to a fraction of a second. Tests put a session into the
 * store, shift a clock or set a fault, call `check` or the captured timer callback, and then look
 * at the session and the backend's requests. The refresh timer lives outside the store, so a
 * `RESET` doesn't stop it, and `stopPeriodicRefresh` has to run after each test.
 */
import {store} from '@/app/store';
import {errorReports} from '@/base/errorReports';
import {navigate} from '@/base/navigate';
import {backgroundTimer} from '@/device/backgroundTimer';
import {secrets} from '@/device/keychain/index.memory';
import {backend, runBackend} from '@/testing/backend';
import {settled, until} from '@/testing/waiting';

import {api} from '../client';
import {eventApiToken} from '../state/apiToken';
import {actionsApiToken, stopPeriodicRefresh} from './apiToken';

jest.mock('@/base/navigate', () => ({...jest.requireActual('@/base/navigate'), navigate: jest.fn()}));

const everyPeriod = jest.spyOn(backgroundTimer, 'setInterval');
const setUser = jest.spyOn(errorReports, 'setUser');

// The clocks of the device stand still until a test moves them. No test resets them at its end: for the app, this would
// look as if somebody had set back the date.
let now = Math.floor(Date.now() / 1000) * 1000;
let uptime = 0;
jest.spyOn(Date, 'now').mockImplementation(() => now);
jest.spyOn(performance, 'now').mockImplementation(() => uptime);

runBackend();
beforeAll(() => void (api.endpoint = backend.url));
beforeEach(() => {
  backend.reset();
  backend.requests.length = 0;
  store.dispatch({type: 'RESET'});
  jest.clearAllMocks();
});
afterEach(stopPeriodicRefresh);

const session = () => store.getState().apiToken;
const check = () => store.dispatch(actionsApiToken.getAndCheckUpdateRefreshToken());
/** Exchanges a refresh token, as every start of the app does with the stored one. */
function exchange(refreshToken: string) {
  store.dispatch(eventApiToken.setToken({refreshToken, expiresAt: 0}));
  return check();
}
/**
 * An explicit `undefined` in `change` replaces the default, which is how a test gets a response
 * without a lifetime.
 */
const tokens = (change = {}) => ({
  accessToken: 'access',
  refreshToken: 'refresh',
  expiresIn: 3600,
  userId: 7,
  ...change,
});

test('A login stores the session, also in the keychain, and starts the refresh timer', async () => {
  const [person] = backend.world.users;
  await store.dispatch(actionsApiToken.login(person?.email ?? '', person?.password ?? '', ''));
  expect(session()).toMatchObject({userId: person?.id, accessToken: expect.any(String)});
  expect(secrets.get('refreshToken')).toBe(session().refreshToken);
  expect(everyPeriod).toHaveBeenCalledWith(expect.any(Function), 3_540_000);
  expect(setUser).toHaveBeenCalledWith(String(person?.id));
});

test('The user can also sign in with a one-time code', async () => {
  const phone = backend.world.users[0]?.phoneNumber ?? '';
  await store.dispatch(actionsApiToken.loginWithPhone(phone));
  const [code = ''] = backend.codes.values();
  await expect(store.dispatch(actionsApiToken.loginWithOTP(phone, 'wrong'))).rejects.toThrow('401');
  expect(session()).toEqual({expiresAt: 0});
  await store.dispatch(actionsApiToken.loginWithOTP(phone, code));
  expect(session().accessToken).toBeTruthy();
});

// The refresh comes a minute before the end: 3600 - 60 = 3540. For lifetimes of 30 s and 0 s, the
// period stays at 60 s instead of falling below it. Without a lifetime, both numbers are 1200. The
// last row has the user's ID as text, and the session must still hold a number.
test.each([
  [{expiresIn: 3600}, 3600, 3540],
  [{expiresIn: 30}, 30, 60],
  [{expiresIn: 0}, 0, 60],
  [{expiresIn: undefined}, 1200, 1200],
  [{userId: '12'}, 3600, 3540],
])('Tokens with %j expire after %i s, and are refreshed every %i s', async (change, life, period) => {
  const answer = jest.spyOn(api, 'refreshToken').mockResolvedValue(tokens(change));
  await exchange('old');
  expect(session()).toEqual({
    accessToken: 'access',
    refreshToken: 'refresh',
    expiresAt: Math.floor(now / 1000) + life,
    userId: expect.any(Number),
  });
  expect(everyPeriod).toHaveBeenCalledWith(expect.any(Function), period * 1000);
  answer.mockRestore();
});

test.each([
  [31, false],
  [30.9, true],
])('With %d s left, a request refreshes the token: %s', async (left, refreshes) => {
  store.dispatch(actionsApiToken.setApiToken(backend.signIn()));
  // Moves only the date, to the moment with `left` seconds to go: an `expiresAt` of 10,000 and 31
  // s left give 9,969,000 ms.
  now = (session().expiresAt - left) * 1000;
  const {accessToken} = await check();
  expect(backend.requests).toHaveLength(refreshes ? 1 : 0);
  expect(accessToken).toBe(session().accessToken);
});

// The timer's limit is higher than that of a request. With a lifetime of 3600 s it fires after
// 3540 s, when 60 s are left, and waiting for the next tick would be too late.
test.each([
  [61, false],
  [60.9, true],
])('With %d s left, the timer refreshes the token: %s', async (left, refreshes) => {
  await exchange(backend.signIn().refreshToken);
  const [tick] = everyPeriod.mock.lastCall ?? [];
  backend.requests.length = 0;
  now = (session().expiresAt - left) * 1000;
  tick?.();
  await settled(backend, 10);
  expect(backend.requests).toHaveLength(refreshes ? 1 : 0);
  // The new tokens restart the timer.
  expect(everyPeriod).toHaveBeenCalledTimes(refreshes ? 2 : 1);
});

test('Requests that wait for a refresh share its failure, and the next request tries again', async () => {
  store.dispatch(actionsApiToken.setApiToken({...backend.signIn(), expiresIn: 0}));
  const answer = backend.hold({path: 'auth/refresh-token', status: 503});
  // The first call enters its refresh in `refreshes` before the others look there, so all three
  // share one request.
  const waiting = [check(), check(), check()];
  answer();
  const outcomes = await Promise.allSettled(waiting);
  expect(outcomes.map(({status}) => status)).toEqual(['rejected', 'rejected', 'rejected']);
  expect(backend.requests).toHaveLength(1);
  await expect(check()).resolves.toHaveProperty('accessToken');
});

test.each([
  ['the gateway is down', {status: 503}, '503'],
  ['nobody answers', {drop: true}, 'socket hang up'],
])('The session stays if %s', async (_case, fault, message) => {
  store.dispatch(actionsApiToken.setApiToken({...backend.signIn(), expiresIn: 0}));
  const before = session();
  backend.fail({path: 'auth/refresh-token', ...fault});
  await expect(check()).rejects.toThrow(message);
  // Compares by identity: a failure other than a 401 doesn't write to the session at all.
  expect(session()).toBe(before);
  await expect(check()).resolves.toHaveProperty('accessToken');
});

test('The sign-in page of a public Wi-Fi does not replace the session', async () => {
  store.dispatch(actionsApiToken.setApiToken(tokens({expiresIn: 0})));
  const answer = jest.spyOn(api, 'refreshToken').mockResolvedValue('<html>Welcome to our café</html>');
  // The response arrives without an error, but `readTokenResponse` rejects it before anything is
  // stored. As this isn't a 401, no logout follows.
  await expect(check()).rejects.toThrow('expected object');
  answer.mockRestore();
  expect(session().refreshToken).toBe('refresh');
});

test('A refused refresh ends the session and opens the logout page', async () => {
  store.dispatch(actionsApiToken.setApiToken({...backend.signIn(), expiresIn: 0}));
  backend.sessions.endAll();
  await expect(check()).rejects.toThrow('401 Unauthorized');
  // The REST client opens the login after the 401, then `refresh` puts the logout page over it.
  expect(jest.mocked(navigate).mock.calls).toEqual([['login'], ['logoutPage']]);
  expect(session()).toEqual({expiresAt: 0});
  await expect(check()).rejects.toThrow('No refreshToken');
});

test('A token expires even if somebody has set back the date', async () => {
  store.dispatch(actionsApiToken.setApiToken({...backend.signIn(), expiresIn: 20}));
  // Goes back one day. By the date alone, the token would seem to have 86,420 s left.
  now -= 86_400_000;
  await check();
  expect(backend.requests).toHaveLength(1);
});

test('A token expires while the phone is awake and while it sleeps, even if the date was set back', async () => {
  store.dispatch(actionsApiToken.setApiToken(backend.signIn()));
  now -= 86_400_000;
  // Half an hour passes awake, then half an hour asleep. Neither clock alone shows an hour, so the
  // two must be combined to notice the expiry.
  uptime += 1_800_000;
  await check();
  expect(backend.requests).toHaveLength(0);
  // While the phone sleeps, only the date goes on.
  now += 1_800_000;
  await check();
  expect(backend.requests).toHaveLength(1);
});

test('A late 401 of an ended session does not end the next session', async () => {
  store.dispatch(actionsApiToken.setApiToken({...backend.signIn(), expiresIn: 0}));
  const answer = backend.hold({path: 'auth/refresh-token', status: 401});
  const refused = check();
  // The request must have left before the `RESET`, so that its refusal belongs to the old session.
  await until(() => backend.requests.length > 0);
  store.dispatch({type: 'RESET'});
  const next = backend.signIn('chain@example.com');
  store.dispatch(actionsApiToken.setApiToken(next));
  answer();
  await expect(refused).rejects.toThrow('401');
  expect(session().accessToken).toBe(next.accessToken);
  // The caller still gets the 401, but a refused token of an earlier session must open neither the
  // login nor the logout page.
  expect(navigate).not.toHaveBeenCalled();
});
