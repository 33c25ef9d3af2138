import {until} from '@/testing/waiting';
import {type Backend, startBackend} from '../../../backend/start';
import {customerOrders} from '../../../backend/world/orders';

let backend: Backend;

/** The app in a process of its own, with a screen, and with an order that comes as soon as it starts. */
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

  // As the main stack does it.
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
    // Its details are asked for as soon as it may.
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
  // The gateway asks once for the text of each question.
  const app = await openApp({refreshToken: sessionOf('owner@example.com')});
  void app.start();
  await until(() => app.isHome() && app.mayRing());
  app.end();
});
afterAll(() => backend.stop());

/** Every answer waits until `release`, which gives all that have been asked for by then. */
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
    /** For a service beside the gateway. */
    held: () => held,
    release() {
      const releaseThese = releaseHeld;
      hold();
      releaseThese();
    },
    end: () => releaseHeld(),
  };
}

/** Until the app has read its answers, and asked what it asks next. A busy machine takes longer for each turn. */
async function requestsToStop() {
  let known = backend.requests.length;
  for (let quietTurns = 0; quietTurns < 20; quietTurns++) {
    await new Promise(resolve => setTimeout(resolve, 10));
    if (known !== backend.requests.length) quietTurns = 0;
    known = backend.requests.length;
  }
}

// On a bad line an answer takes seconds. What counts is how many have to wait for one another.
it.each([
  {beginning: 'restart', email: 'owner@example.com', businessId: 1001, expected: {ring: 2, home: 3}},
  {beginning: 'login', email: 'owner@example.com', businessId: 1001, expected: {ring: 2, home: 3}},
  // Until staff have chosen a branch, the device takes all orders for its own.
  {beginning: 'restart', email: 'chain@example.com', businessId: 2001, expected: {ring: 3, home: 3}},
])('$beginning of $email: responses until an order may ring, and until the home opens', async testCase => {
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
