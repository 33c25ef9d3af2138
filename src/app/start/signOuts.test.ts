import {secrets} from '@/device/keychain/index.memory';
import {setConnected} from '@/device/reachability/index.memory';
import {storage} from '@/device/storage';
import {api} from '@/services/api/client';
import {actionsApiToken, stopPeriodicRefresh} from '@/services/api/operations/apiToken';
import {updateGraphqlEndpoint} from '@/services/graphql/endpoint';
import {backend, runBackend} from '@/testing/backend';
import {settled, until} from '@/testing/waiting';
import {actionsInitApp} from '../operations/initApp';
import {registerAppCallbacks} from '../registerAppCallbacks';
import {store} from '../store';
import {sendPendingSignOuts} from './signOuts';

runBackend();
beforeAll(() => registerAppCallbacks());
beforeEach(async () => {
  await settled(backend, 0);
  backend.reset();
  backend.requests.length = 0;
  secrets.clear();
  await storage.setItem('firstRun', 'true');
  await storage.setItem('endpoint', backend.url);
  api.endpoint = backend.url;
  updateGraphqlEndpoint({domain: backend.url});
  store.dispatch({type: 'RESET'});
  store.dispatch({type: 'pushToken/setPushToken', payload: 'address'});
});
afterEach(stopPeriodicRefresh);

const {dispatch, getState} = store;
const isReady = () => getState().appReady.isAppReady;
const pending = () => JSON.parse(secrets.get('signOuts') ?? '[]');
const sent = () => backend.requests.filter(({path}) => path === 'auth/logout');
const isValid = (refreshToken: string) => backend.sessions.refresh(refreshToken) !== undefined;

function reconnect() {
  setConnected(false);
  setConnected(true);
}

function signIn(email?: string) {
  const tokens = backend.signIn(email);
  dispatch(actionsApiToken.setApiToken(tokens));
  return tokens.refreshToken;
}

/** Signs out, and waits until the request has failed and the login is ready. */
async function signOutOffline() {
  const before = sent().length;
  await dispatch(actionsInitApp.logout());
  await until(() => sent().length > before && isReady());
  await settled(backend, 10);
}

it.each([{drop: true}, {status: 503}, {status: 401}])(
  'a sign-out is sent again after %j, then deleted',
  async fault => {
    const refreshToken = signIn();
    backend.fail({path: 'auth/logout', ...fault});
    await signOutOffline();
    expect(pending()).toEqual([{refreshToken, firebaseToken: 'address'}]);
    expect([...secrets.keys()]).toEqual(['signOuts']);
    expect(getState().errorPopup).toEqual({});

    reconnect();
    await until(() => secrets.size === 0);
    expect(isValid(refreshToken)).toBe(false);
    expect(getState().apiToken).toEqual({expiresAt: 0});
  },
);

it('the sign-outs of earlier runs are sent, and the current session stays valid', async () => {
  const [first, second] = [backend.signIn().refreshToken, backend.signIn('chain@example.com').refreshToken];
  const gone = 'refused for good';
  secrets.set(
    'signOuts',
    JSON.stringify([first, gone, second].map(refreshToken => ({refreshToken, firebaseToken: ''}))),
  );
  secrets.set('refreshToken', backend.signIn().refreshToken);
  await dispatch(actionsInitApp.initState());
  await dispatch(sendPendingSignOuts());
  await until(() => !secrets.has('signOuts'));
  expect([first, second].map(isValid)).toEqual([false, false]);
  expect(isReady()).toBe(true);
  expect(isValid(getState().apiToken.refreshToken ?? '')).toBe(true);
  expect(secrets.get('refreshToken')).toBe(getState().apiToken.refreshToken);
});

it('if the network fails between the refresh and the sign-out, the new refresh token is stored for the retry', async () => {
  const {refreshToken} = backend.signIn();
  secrets.set('signOuts', JSON.stringify([{refreshToken, firebaseToken: null}]));
  backend.fail({path: 'auth/logout', drop: true});
  await dispatch(actionsInitApp.initState());
  await dispatch(sendPendingSignOuts());
  await until(() => sent().length > 0);
  // The old refresh token was exchanged, and is no longer valid.
  expect(pending()).toEqual([{refreshToken: expect.not.stringMatching(refreshToken), firebaseToken: null}]);
  reconnect();
  await until(() => secrets.size === 0);
});

it.each(['owner@example.com', 'chain@example.com'])(
  '%s, who has signed in meanwhile, keeps getting push messages',
  async email => {
    signIn('owner@example.com');
    backend.fail({path: 'auth/logout', drop: true});
    await signOutOffline();
    const current = signIn(email);
    reconnect();
    const calls = () => backend.requests.map(({path, operation}) => operation ?? path);
    await until(() => calls().includes('enrollDevice'));
    expect(calls().lastIndexOf('enrollDevice')).toBeGreaterThan(calls().lastIndexOf('auth/logout'));
    expect(sent()).toHaveLength(2);
    expect(getState().apiToken.refreshToken).toBe(current);
    expect(isValid(current)).toBe(true);
  },
);
