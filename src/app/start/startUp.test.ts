/*
 * Runs the start, its retries and the logout on the app's real store, against a test backend and
 * in-memory versions of the device's services. The tests share this store, `stored`, `secrets`,
 * `backend` and `platform`. The hook before each test resets them except for `platform`, so a test
 * that changes the platform's settings has to put them back itself. Most tests prepare what an
 * earlier run left on the device, make chosen requests fail or wait, and then follow the session,
 * the readiness and the list of requests. Retries are brought on by simulated reconnects and not
 * by waiting for their delays.
 */
import {fireAndForget} from '@/base/fireAndForget';
import {storeAppReady} from '@/base/readiness';
import {attributionService} from '@/device/attribution/index.memory';
import {backgroundTimer} from '@/device/backgroundTimer';
import {errorReporting} from '@/device/errorReporting';
import {facts} from '@/device/facts';
import {keychain, secrets} from '@/device/keychain/index.memory';
import {device, shown} from '@/device/notifications/index.memory';
import {setConnected} from '@/device/reachability/index.memory';
import {platform} from '@/device/remoteConfig/index.memory';
import {sounding} from '@/device/sound/index.memory';
import {storage} from '@/device/storage';
import {stored} from '@/device/storage/index.memory';
import {api} from '@/services/api/client';
import {actionsApiToken, stopPeriodicRefresh} from '@/services/api/operations/apiToken';
import {eventApiToken} from '@/services/api/state/apiToken';
import {ORDER_SOUND_MS, playCreateOrderSound} from '@/shared/alerts/orderSounds';
import {actionsUserSettings} from '@/store/operations/userSettings';
import {backend, runBackend} from '@/testing/backend';
import {endTimers, settled, until} from '@/testing/waiting';
import {registerToastHost} from '@/ui/customToast';
import {actionsAppReady} from '../operations/appReady';
import {actionsInitApp} from '../operations/initApp';
import {registerAppCallbacks} from '../registerAppCallbacks';
import {store} from '../store';

runBackend();
beforeAll(() => registerAppCallbacks());

beforeEach(async () => {
  // Wait for the requests of the last test.
  await settled(backend, 0);
  // This comes after the wait above, since a late request of the last test would otherwise use up
  // a failure prepared for this one, or be counted here.
  backend.reset();
  backend.requests.length = 0;
  stored.clear();
  // The storage has just been emptied, so the backend's address has to be put back for the start
  // to find. Tests that send requests without a readable storage set `api.endpoint` themselves.
  stored.set('endpoint', backend.url);
  secrets.clear();
  setConnected(true);
  store.dispatch({type: 'RESET'});
});
afterEach(() => {
  // A refresh timer that stays on could send a request during the next test.
  stopPeriodicRefresh();
  facts.os = 'android';
});

const start = () => store.dispatch(actionsInitApp.initState());
const session = () => store.getState().apiToken;
const isReady = () => store.getState().appReady.isAppReady;
/**
 * Cuts off the query, so `omx/config?a=1` counts as `omx/config`. Repeated requests stay in the
 * list, which lets tests count them.
 */
const asked = () => backend.requests.map(({path}) => path.replace(/\?.*/, ''));

/** Simulates a reconnect, after which the app retries at once. */
function reconnect() {
  // The connection is up already, so it has to go down before it can come back.
  setConnected(false);
  setConnected(true);
}

/**
 * Leaves the device as a signed-in run would: a token in the keychain, and the mark that this
 * installation has run before. Without the mark, the start would delete the token. The store
 * itself gets no session, so the start has to exchange the token for one.
 */
function signedInBefore() {
  const {refreshToken} = backend.signIn();
  stored.set('firstRun', 'true');
  secrets.set('refreshToken', refreshToken);
  return refreshToken;
}

// Has to stay the first test: later starts of a process don't wait for `storeAppReady`.
it('the background service starts once if the platform’s settings come in time', async () => {
  signedInBefore();
  platform.values = {enableMQTTBackgroundV2: 'true'};
  shown.length = 0;
  await start();
  await settled(backend, 10);
  // Comparing the whole list also catches a second start of the service, which would add another
  // entry.
  expect(shown.map(({id}) => id)).toEqual(['ongoing']);
  platform.values = {};
});

it('the start restores the session and loads the configuration', async () => {
  signedInBefore();
  await start();
  await storeAppReady;
  // Sorted, because the order of the two requests doesn't matter here.
  expect(asked().toSorted()).toEqual(['auth/refresh-token', 'omx/config']);
  expect(session().accessToken).toBeTruthy();
  expect(stored.get('config')).toContain('omxConfig');
});

it('the refresh token is exchanged only once if a second start begins meanwhile', async () => {
  signedInBefore();
  const answer = backend.hold({path: 'auth/refresh-token'});
  const starts = [start()];
  // The second start may begin only when the first exchange is on its way. Its answer is held
  // back, so the two starts overlap for certain.
  await until(() => asked().includes('auth/refresh-token'));
  starts.push(start());
  // Gives the second start time to send an exchange of its own, which the count at the end would
  // reveal.
  await new Promise(resolve => setTimeout(resolve, 50));
  answer();
  await Promise.all(starts);
  expect(session().accessToken).toBeTruthy();
  expect(asked().filter(path => path === 'auth/refresh-token')).toHaveLength(1);
});

it('a new installation does not restore the session of an earlier one', async () => {
  signedInBefore();
  // On iOS, the keychain outlives the removal of an app, but its storage doesn't. A token without
  // the mark therefore belongs to an earlier installation.
  stored.delete('firstRun');
  await start();
  expect(isReady()).toBe(true);
  expect(session()).toEqual({expiresAt: 0});
  expect(secrets.size).toBe(0);
  expect(stored.get('firstRun')).toBe('true');
});

it.each([{status: 500}, {drop: true}])(
  'the session is restored after the start if the server failed: %j',
  async fault => {
    signedInBefore();
    // With a stored configuration the app can become ready although `omx/config` fails too.
    stored.set('config', JSON.stringify({omxConfig: {}}));
    // The exchange fails during the start and again after the first reconnect. The third try
    // succeeds.
    backend.fail({path: 'auth/refresh-token', times: 2, ...fault});
    backend.fail({path: 'omx/config', ...fault});
    await start();
    expect(isReady()).toBe(true);
    expect(session().accessToken).toBeUndefined();

    const tries = () => asked().filter(path => path === 'auth/refresh-token').length;
    reconnect();
    await until(() => tries() === 2);
    // Reconnects again on each check, since a single reconnect could come before the app has begun
    // to wait for its next try.
    await until(() => {
      reconnect();
      return Boolean(session().accessToken);
    });
    // The next start reads the token from the keychain, so it has to be the one that the current
    // session holds.
    expect(secrets.get('refreshToken')).toBe(session().refreshToken);
  },
);

it('the background service starts by the settings of the last run, and ends if the new settings say so', async () => {
  signedInBefore();
  stored.set('config', JSON.stringify({omxConfig: {}}));
  // The platform can't deliver new settings, so only those of the last run can turn the service
  // on.
  platform.failure = new Error('no network');
  platform.lastRun = {enableMQTTBackgroundV2: 'true'};
  for (const path of ['auth/refresh-token', 'omx/config']) backend.fail({path, drop: true});
  shown.length = 0;
  await start();
  // Without a session the service doesn't start, even though the settings allow it.
  expect(shown).toEqual([]);
  await until(() => {
    reconnect();
    return Boolean(session().accessToken);
  });
  expect(shown.map(({id}) => id)).toEqual(['ongoing']);

  platform.failure = undefined;
  platform.values = {enableMQTTBackgroundV2: 'false'};
  // Counts only the stops that follow the new settings.
  device.stops = 0;
  await until(() => {
    reconnect();
    return device.stops > 0;
  });
  platform.values = {};
});

it('the background service starts even if another request restores the session first', async () => {
  signedInBefore();
  platform.values = {enableMQTTBackgroundV2: 'true'};
  // Two failures keep the start itself from restoring the session, so that the refreshes sent
  // below can do it first.
  backend.fail({path: 'auth/refresh-token', drop: true, times: 2});
  await start();
  expect(session().accessToken).toBeUndefined();
  shown.length = 0;
  await until(() => {
    // Stands for any request that needs a token. Its failures are expected, and the loop goes on
    // until one succeeds.
    fireAndForget(store.dispatch(actionsApiToken.getAndCheckUpdateRefreshToken()));
    return Boolean(session().accessToken);
  });
  reconnect();
  await until(() => shown.length > 0);
  platform.values = {};
});

it('if the keychain is locked at the start, the session and the background service follow once it opens', async () => {
  signedInBefore();
  platform.values = {enableMQTTBackgroundV2: 'true'};
  // A locked keychain rejects the read, which says nothing about whether a token is stored. The
  // start has to become ready without taking the user for signed out.
  const read = jest.spyOn(keychain, 'get').mockRejectedValue(new Error('User interaction is not allowed'));
  await start();
  expect(isReady()).toBe(true);
  shown.length = 0;
  // From here on the keychain is open, and the next retry can read the token.
  read.mockRestore();
  await until(() => {
    reconnect();
    return Boolean(session().accessToken);
  });
  await until(() => shown.length > 0);
  expect(shown.map(({id}) => id)).toEqual(['ongoing']);
  platform.values = {};
});

it('the old session is not restored if a user signs in meanwhile', async () => {
  signedInBefore();
  const other = backend.signIn(backend.world.users[1]?.email);
  // The start's own exchange fails, which leaves a retry for the old session pending.
  backend.fail({path: 'auth/refresh-token', drop: true});
  await start();

  const answer = backend.hold({path: 'auth/refresh-token'});
  backend.requests.length = 0;
  reconnect();
  await until(() => asked().includes('auth/refresh-token'));
  const signedIn = {accessToken: other.accessToken, refreshToken: other.refreshToken, expiresAt: 4e9};
  store.dispatch(eventApiToken.setToken(signedIn));
  // The old session's answer arrives after the new sign-in. Storing it would put the first user
  // back in place of the second.
  answer();
  await settled(backend, 10);
  reconnect();
  expect(session()).toEqual(signedIn);
});

it('a session that the server refuses is deleted, and not tried again', async () => {
  signedInBefore();
  // Unlike a 500 or a lost connection, a 401 is final: the token is deleted, and the reconnect
  // below must not bring a second exchange.
  backend.fail({path: 'auth/refresh-token', status: 401});
  await start();
  await until(isReady);
  reconnect();
  await settled(backend, 10);
  expect(session()).toEqual({expiresAt: 0});
  expect(secrets.size).toBe(0);
  expect(asked().filter(path => path === 'auth/refresh-token')).toHaveLength(1);
});

it('if the server ends the session, its toast closes, but the sound of an order plays to the end', async () => {
  const waits = jest.spyOn(backgroundTimer, 'setTimeout');
  signedInBefore();
  await start();
  playCreateOrderSound({numberOfloop: -1, order: {businessId: 1001, orderId: 1}});
  const card = {show: jest.fn(), hide: jest.fn()};
  registerToastHost(card);
  // The app still believes in its session. It learns of the end from the 401 that the next request
  // gets.
  backend.sessions.endAll();
  await expect(store.dispatch(actionsUserSettings.getUserSettings())).rejects.toThrow('401');
  expect(session()).toEqual({expiresAt: 0});
  expect(card.hide).toHaveBeenCalled();
  // The session's end must not silence an order that has already been announced. The sound ends
  // only when its own time is up.
  expect(sounding.size).toBe(1);
  endTimers(ORDER_SOUND_MS);
  expect(sounding.size).toBe(0);
  waits.mockRestore();
  // The end of the session starts the app anew. Waiting for that keeps its requests out of the
  // next test.
  await until(isReady);
});

it('a first start without a network succeeds after the reconnect', async () => {
  // Nothing is stored from an earlier run, so the start can't do without this request and fails.
  backend.fail({path: 'omx/config', drop: true});
  await start();
  const hasFailed = () => store.getState().appReady.hasStartFailed;
  expect([isReady(), hasFailed()]).toEqual([false, true]);

  reconnect();
  await until(isReady);
  expect([hasFailed(), store.getState().errorPopup.apiError]).toEqual([false, undefined]);
});

it('the refresh token is exchanged only once if the start has to be repeated', async () => {
  signedInBefore();
  backend.fail({path: 'omx/config', drop: true});
  await start();
  const {accessToken} = session();
  reconnect();
  await until(isReady);
  // Without this check, the next one would also pass if both tokens were undefined.
  expect(session()).toMatchObject({accessToken: expect.any(String)});
  expect(session().accessToken).toBe(accessToken);
  expect(asked().filter(path => path === 'auth/refresh-token')).toHaveLength(1);
});

it('the start uses the configuration of an earlier run, and does not wait for services that hang', async () => {
  // The start can only arrive at `forceUpdate: true` with this stored version range, since the
  // request for a new configuration fails.
  stored.set('config', JSON.stringify({omxConfig: {versionAllowedAndroid: '>=12'}}));
  backend.fail({path: 'omx/config', drop: true});
  // This promise never settles, so only a time limit can get the start past the service.
  const service = jest.spyOn(attributionService, 'answer').mockReturnValue(new Promise(() => {}));
  // Keeps the real function, because the mock would otherwise call itself. Each delay becomes 1
  // ms, so the start's time limits run out almost at once.
  const timer = setTimeout;
  const setTimer = jest.spyOn(global, 'setTimeout').mockImplementation(run => timer(run, 1));
  await start();
  setTimer.mockRestore();
  service.mockRestore();
  expect(store.getState().appReady).toMatchObject({isAppReady: true, forceUpdate: true});
});

it('the user stays signed out if the logout itself had to refresh the session', async () => {
  const {accessToken, refreshToken} = backend.signIn();
  api.endpoint = backend.url;
  secrets.set('refreshToken', refreshToken);
  // `expiresAt: 0` forces a refresh before the logout request. The tokens from that refresh may
  // serve the logout, but must not become the user's session again.
  store.dispatch(eventApiToken.setToken({accessToken, refreshToken, expiresAt: 0}));
  store.dispatch({type: 'pushToken/setPushToken', payload: 'push-token'});
  backend.fail({path: 'auth/refresh-token', delay: 40});

  await store.dispatch(actionsInitApp.logout());
  await until(() => asked().includes('auth/logout'));
  await until(isReady);
  expect(session()).toEqual({expiresAt: 0});
  await until(() => secrets.size === 0);
  // The push token belongs to the device and not to the session. The next user's sign-in needs it.
  expect(store.getState().pushToken).toBe('push-token');
});

it('a logout ends the session at once, and is sent to the server after a refresh in flight', async () => {
  const {accessToken, refreshToken} = backend.signIn();
  api.endpoint = backend.url;
  store.dispatch(eventApiToken.setToken({accessToken, refreshToken, expiresAt: 0}));
  const answer = backend.hold({path: 'auth/refresh-token'});
  void store.dispatch(actionsApiToken.getAndCheckUpdateRefreshToken());
  void store.dispatch(actionsInitApp.logout());
  // Checked without an `await` in between: the session is gone as soon as the logout is
  // dispatched, while the server's answer is still held back.
  expect(session()).toEqual({expiresAt: 0});
  await until(isReady);
  // The app is ready for the next login, but the logout can't be sent before the refresh has
  // brought the tokens for it.
  expect(asked()).not.toContain('auth/logout');
  answer();
  await until(() => asked().includes('auth/logout'));
  expect(session()).toEqual({expiresAt: 0});
});

it('the login is not restarted if the server refuses the ended session later', async () => {
  const {accessToken, refreshToken} = backend.signIn();
  api.endpoint = backend.url;
  store.dispatch(eventApiToken.setToken({accessToken, refreshToken, expiresAt: 0}));
  const answer = backend.hold({path: 'auth/refresh-token', status: 401});
  await store.dispatch(actionsInitApp.logout());
  await until(isReady);
  answer();
  await settled(backend, 10);
  expect(isReady()).toBe(true);
  // The one request comes from the restart after the logout. A second would mean that the late 401
  // had restarted the login under the user's hands.
  expect(asked().filter(path => path === 'omx/config')).toHaveLength(1);
});

// The allowed range decides first: `11.20230815.0` is below `>=11.20230815.1` and must update,
// while `11.20230815.1` is allowed but older than the current version, so the user is only told. A
// missing or unreadable range forces the update even on the newest version, whereas an empty one
// allows each version. An unreadable current version gives no notice.
it.each([
  ['11.20230815.0', {}, 'force'],
  ['11.20230815.1', {}, 'tell'],
  ['11.20240826.1', {}, 'none'],
  ['11.20240826.1', {versionAllowedAndroid: undefined}, 'force'],
  ['11.20230101.1', {versionAllowedAndroid: ''}, 'tell'],
  ['11.20240826.1', {versionAllowedAndroid: 'soon'}, 'force'],
  ['11.20230815.1', {versionCurrentAndroid: 'newest'}, 'none'],
])('version %s with the configuration %j, update notice: %s', (version, change, outcome) => {
  const installed = facts.appVersion;
  facts.appVersion = version;
  const omxConfig = {versionAllowedAndroid: '>=11.20230815.1', versionCurrentAndroid: '11.20240826.1', ...change};
  store.dispatch({type: 'config/setConfig', payload: {omxConfig}});
  store.dispatch(actionsAppReady.setForceUpdate());
  // Put back before the checks, so that a failed one doesn't leave the wrong version to later
  // tests.
  facts.appVersion = installed;

  const {appReady, popup} = store.getState();
  expect(appReady).toMatchObject({forceUpdate: outcome === 'force', updateAppToast: outcome === 'tell'});
  expect(popup.list).toEqual(outcome === 'none' ? [] : ['newVersionUpdate']);
});

it('a version that the platform excludes sends no error reports', async () => {
  const close = jest.spyOn(errorReporting, 'close');
  await start();
  expect(close).not.toHaveBeenCalled();
  // No installed version here reaches 99, so the second start has to close the error reporting
  // that the first one left open.
  platform.values.sentryMinVersion = '>=99';
  await start();
  expect(close).toHaveBeenCalled();
  delete platform.values.sentryMinVersion;
});

it("the user stays signed in if the device's storage can't be read", async () => {
  signedInBefore();
  // The mark is missing and can't be read either. A failed read must not pass for a new
  // installation, which would delete the token.
  stored.delete('firstRun');
  api.endpoint = backend.url;
  const read = jest.spyOn(storage, 'getItem').mockRejectedValue(new Error('database disk image is malformed'));
  await start();
  read.mockRestore();
  expect(session().accessToken).toBeTruthy();
  // The next start checks again whether this is a new installation.
  expect(stored.has('firstRun')).toBe(false);
});
