import {until} from '@/testing/waiting';
import {type Backend, startBackend} from '../../../backend/start';
import {customerOrders} from '../../../backend/world/orders';

let backend: Backend;

/** Starts a new instance of the app with a screen. An order for it arrives at once. */
async function openApp({refreshToken, businessId = 1001}: {refreshToken?: string; businessId?: number}) {
  jest.resetModules();
  const {stored} = await import('@/device/storage/index.memory');
  const {secrets} = await import('@/device/keychain/index.memory');
  stored.set('endpoint', backend.url).set('firstRun', 'true');
  if (refreshToken) secrets.set('refreshToken', refreshToken);

  const {store} = await import('@/app/store');
  const {remoteConfigService} = await import('@/device/remoteConfig');
  const {parseMqttMessage} = await import('@/features/orders/alerts/parseMqttMessage');
  const {selectFirstRoutes} = await import('@/store/firstRoutes');
  const {onAppStart} = await import('@/navigation/session');
  const {actionsApiToken, stopPeriodicRefresh} = await import('@/services/api/operations/apiToken');
  const {registerAppCallbacks} = await import('../registerAppCallbacks');
  const {actionsInitApp} = await import('../operations/initApp');
  const {dispatch, getState, subscribe} = store;
  registerAppCallbacks();

  // Begins the session as `MainStack` does.
  let isOpen = false;
  let leave = () => {};
  subscribe(() => {
    const {apiToken, appReady} = getState();
    if (isOpen || !apiToken.accessToken || !appReady.isAppReady) return;
    isOpen = true;
    leave = onAppStart();
  });

  const {id} = customerOrders(backend.world, {businessId});
  const event = {new: true, messageId: `of ${id}`};
  parseMqttMessage({topic: `omx-local/business/${businessId}/order/${id}`, data: JSON.stringify(event)});
  return {
    remoteConfigService,
    start: () => dispatch(actionsInitApp.initState()),
    login: () => dispatch(actionsApiToken.login('owner@example.com', 'merchant1', '')),
    isHome: () => ['homepage', 'chainRestaurant'].includes(selectFirstRoutes(getState())[0]),
    // The app requests the order's details as soon as the order may ring.
    mayRing: () => backend.requests.some(({body}) => JSON.stringify(body).includes(String(id))),
    end() {
      leave();
      stopPeriodicRefresh();
      dispatch({type: 'RESET'});
    },
  };
}

const sessionOf = (email: string) => backend.signIn(email).refreshToken;

beforeAll(async () => {
  backend = await startBackend();
  // The server asks once for the text of each query. This first start answers that, so that it isn't counted later.
  const app = await openApp({refreshToken: sessionOf('owner@example.com')});
  void app.start();
  await until(() => app.isHome() && app.mayRing());
  app.end();
});
afterAll(() => backend.stop());

/** Holds all responses back. `release` sends those of all requests so far. */
function holdResponses() {
  let releaseHeld = () => {};
  let held: Promise<void>;
  const hold = () => {
    let end = () => {};
    held = new Promise(resolve => (end = resolve));
    const stop = backend.fail({until: held, times: Number.POSITIVE_INFINITY});
    releaseHeld = () => {
      stop();
      end();
    };
  };
  hold();
  return {
    /** For a service that isn't part of the backend: resolves when the responses are released. */
    held: () => held,
    release() {
      const releaseThese = releaseHeld;
      hold();
      releaseThese();
    },
    end: () => releaseHeld(),
  };
}

/** Waits until the app has handled the responses, and sends no further requests for 20 turns. */
async function requestsToStop() {
  let known = backend.requests.length;
  for (let quietTurns = 0; quietTurns < 20; quietTurns++) {
    await new Promise(resolve => setTimeout(resolve, 10));
    if (known !== backend.requests.length) quietTurns = 0;
    known = backend.requests.length;
  }
}

// On a bad network each response takes seconds. So this counts the requests that have to wait for an earlier response.
it.each([
  {beginning: 'restart', email: 'owner@example.com', businessId: 1001, expected: {ring: 2, home: 3}},
  {beginning: 'login', email: 'owner@example.com', businessId: 1001, expected: {ring: 2, home: 3}},
  // An order of a chain rings later: until staff can choose a branch, the device would ring for all branches.
  {beginning: 'restart', email: 'chain@example.com', businessId: 2001, expected: {ring: 3, home: 3}},
])('$beginning of $email: round trips until an order may ring, and until the home opens', async testCase => {
  const {beginning, email, businessId, expected} = testCase;
  const isLogin = beginning === 'login';
  const app = await openApp({refreshToken: isLogin ? undefined : sessionOf(email), businessId});
  if (isLogin) await app.start();
  const responses = holdResponses();
  jest.spyOn(app.remoteConfigService, 'fetchAndActivate').mockImplementation(responses.held);
  const found: {ring?: number; home?: number} = {};
  void (isLogin ? app.login() : app.start());
  for (let answered = 0; answered < 12 && !(found.ring && found.home); answered++) {
    await requestsToStop();
    if (app.mayRing()) found.ring ??= answered;
    if (app.isHome()) found.home ??= answered;
    responses.release();
  }
  responses.end();
  app.end();
  expect(found).toEqual(expected);
});
