/*
 * Runs `initMainMenu` with the app's real store against a test backend. The tests check what the
 * load leaves in the store, which failed requests are repeated, and what a sign-out during the
 * load prevents. Most of them sign in, let a request fail or hold its answer, start the load, and
 * then read the store or the backend's list of requests. The store and the backend are shared by
 * all tests, so `signIn` resets both.
 */
import * as navigation from '@/base/navigate';
import {unleashClient} from '@/config/flagClient';
import {backgroundTimer} from '@/device/backgroundTimer';
import {api} from '@/services/api/client';
import {stopPeriodicRefresh} from '@/services/api/operations/apiToken';
import {eventApiToken} from '@/services/api/state/apiToken';
import {updateGraphqlEndpoint} from '@/services/graphql/endpoint';
import * as requester from '@/services/graphql/requester';
import {ensureShopsLoaded} from '@/store/ensureShopsLoaded';
import {selectFirstRoutes} from '@/store/firstRoutes';
import {eventAppReady} from '@/store/state/appReady';
import {backend, runBackend} from '@/testing/backend';
import {endTimers, settled, until} from '@/testing/waiting';
import {store} from '../store';
import {actionsInitApp} from './initApp';

runBackend();
// REST and GraphQL requests keep separate addresses, so both have to point to the test backend.
beforeAll(() => {
  api.endpoint = backend.url;
  updateGraphqlEndpoint({domain: backend.url});
});
// The wait comes first: a start that is still running should end while the mocks of its test are
// in place.
afterEach(async () => {
  // A logout starts the app again.
  await settled(backend, 0);
  stopPeriodicRefresh();
  jest.restoreAllMocks();
});

const REFACTOR = 'dpq.omx-app.refactor-show-error-popup-logic.allowed-version';
/**
 * Without this flag, `showError` in `initApp.ts` drops the error, and `mainMenuError` stays empty.
 */
const ERROR_VIEW = 'dpq.omx-app.mainmenu-api-error-ui.allowed-version';

/**
 * Flags that aren't listed are reported as disabled. Lasts until `restoreAllMocks` after the test.
 */
function switchOn(flags: string[]) {
  jest
    .spyOn(unleashClient.Context, 'getVariant')
    .mockImplementation(name =>
      flags.includes(name)
        ? {name: 'on', enabled: true, payload: {type: 'string', value: '11.0.0'}}
        : {name: 'disabled', enabled: false},
    );
}

/**
 * With `isNamed: false`, the session lacks the user's id, so `loadMainMenu` has to load the
 * settings before anything else. The token is set after the reset, which clears the session. The
 * list of requests is emptied last, so that tests count only what follows.
 */
function signIn({email, isNamed = true}: {email?: string; isNamed?: boolean} = {}) {
  backend.reset();
  store.dispatch({type: 'RESET'});
  const {accessToken, refreshToken, userId: id} = backend.signIn(email);
  const userId = isNamed ? id : undefined;
  store.dispatch(eventApiToken.setToken({accessToken, refreshToken, userId, expiresAt: 4e9}));
  store.dispatch(eventAppReady.setIsAppReady(true));
  backend.requests.length = 0;
}

// `ready` depends on the permissions alone: without shops it is still true, without permissions it
// is false although the chain is there. Failed settings never reach `showError`, because
// `loadOrRetryLater` keeps the failure to itself and retries.
it.each<{flags: string[]; failing?: string; ready: boolean; error: boolean; chain: boolean}>([
  {flags: [], ready: true, error: false, chain: true},
  {flags: [ERROR_VIEW], failing: 'getUserSettings', ready: true, error: false, chain: true},
  {flags: [ERROR_VIEW], failing: 'getPermissionsInNamespaces', ready: false, error: true, chain: true},
  {flags: [ERROR_VIEW, REFACTOR], failing: 'getBusinesses', ready: true, error: true, chain: false},
  {flags: [], failing: 'getBusinesses', ready: true, error: false, chain: false},
])('the state after the main menu has loaded with %j', async ({flags, failing, ready, error, chain}) => {
  signIn();
  switchOn(flags);
  // One failure wouldn't do: `loadPermissions` makes a second attempt, which would succeed.
  if (failing) backend.fail({operation: failing, status: 500, times: 5});

  await store.dispatch(actionsInitApp.initMainMenu());
  const {appReady, chain: chainState} = store.getState();
  expect({
    ready: appReady.mainMenuReady,
    fetching: appReady.mainMenuFetching,
    error: Boolean(appReady.mainMenuError),
    chain: Boolean(chainState.value),
  }).toEqual({ready, fetching: false, error, chain});
});

it.each([
  [
    'fails for long',
    () => ['getUserConsents', 'getUserConsentPDPA'].map(operation => backend.fail({operation, status: 503, times: 9})),
  ],
  [
    'comes back empty',
    () => {
      const {callByName} = requester;
      // Spoiled answers, used up one per call. `getUserConsents` gets an empty list, then null,
      // and from the third call on the backend's real answer. Null still counts as an answer,
      // since only undefined means that none is left.
      const left = {getUserConsents: [[], null], getUserConsentPDPA: [[]]};
      jest.spyOn(requester, 'callByName').mockImplementation(async (name, ...question) => {
        const list = Object.entries(left)
          .find(([operation]) => operation === name)?.[1]
          .shift();
        if (list === undefined) return callByName(name, ...question);
        // One object serves both operations, as each reads only its own part.
        return {my: {userTermsAndConditions: list, consent: {consents: null, userConsents: {data: list}}}};
      });
    },
  ],
])('the consents are requested again if the first response %s', async (_case, spoil) => {
  signIn();
  jest.spyOn(backgroundTimer, 'setTimeout');
  backend.fail({operation: 'getPermissionsInNamespaces', status: 500});
  spoil();
  const loading = store.dispatch(actionsInitApp.initMainMenu());
  // Pauses are ended again in every round, because a retry sets its pause only after the attempt
  // before it has failed. The 2000 is the pause in `loadPermissions`.
  await until(() => {
    // Ends the pauses between the requests, but not the timeout of each request.
    [2000, 5000, 10_000, 15_000].forEach(endTimers);
    const {termsCondition, pdpa} = store.getState();
    return termsCondition.value?.shouldShow === false && pdpa.status.length > 0;
  });
  await loading;
  expect(store.getState().appReady.mainMenuReady).toBe(true);
});

it('while an order is open, the settings are requested again, but no consent, whose page would cover the order', async () => {
  signIn();
  jest.spyOn(backgroundTimer, 'setTimeout');
  // `loadConsent` waits until the route is no longer `orderDetail`, so with this mock its retry
  // never gets to send. `loadSettings` has no such wait.
  jest.spyOn(navigation, 'getCurrentRoute').mockReturnValue('orderDetail');
  for (const operation of ['getUserSettings', 'getUserConsents']) backend.fail({operation, status: 503});
  await store.dispatch(actionsInitApp.initMainMenu());
  await settled(backend, 20);
  // Drops the failed first attempts, so that only retries are left to compare.
  backend.requests.length = 0;
  endTimers(5000);
  await settled(backend, 20);
  expect(store.getState().userSettings.value?.name).toBeTruthy();
  expect(backend.requests.map(({operation}) => operation)).toEqual(['getUserSettings']);
});

it('a record that the server does not have is requested only twice', async () => {
  signIn();
  jest.spyOn(backgroundTimer, 'setTimeout');
  const {callByName} = requester;
  const none = {my: {consent: {userConsents: {data: []}}}};
  // Counts the calls here, since the mocked answer never reaches the backend's list of requests.
  const call = jest
    .spyOn(requester, 'callByName')
    .mockImplementation(async (name, ...question) =>
      name === 'getUserConsentPDPA' ? none : callByName(name, ...question),
    );
  await store.dispatch(actionsInitApp.initMainMenu());
  // Further rounds than one retry needs, so that a third request would have time to show up.
  for (let round = 0; round < 4; round++) {
    [5000, 10_000, 15_000].forEach(endTimers);
    await settled(backend, 20);
  }
  expect(call.mock.calls.filter(([name]) => name === 'getUserConsentPDPA')).toHaveLength(2);
});

it('after several failed loads, only the latest is retried', async () => {
  signIn();
  jest.spyOn(backgroundTimer, 'setTimeout');
  const mend = backend.fail({operation: 'getUserConsentPDPA', status: 503, times: 99});
  // Each load raises `latestLoad`, so `mayRetry` of the first two is false by the time their
  // pauses end.
  for (let load = 0; load < 3; load++) await store.dispatch(actionsInitApp.initMainMenu());
  backend.requests.length = 0;
  endTimers(5000);
  await settled(backend, 20);
  expect(backend.requests.filter(({operation}) => operation === 'getUserConsentPDPA')).toHaveLength(1);
  mend();
});

it('a load sends no requests if the user signs out before its code has loaded', async () => {
  signIn();
  const loading = store.dispatch(actionsInitApp.initMainMenu());
  // The load is still importing `mainMenu.ts` here. The logout raises `latestStart` before its
  // first pause, so the load finds itself cancelled and stops.
  const leaving = store.dispatch(actionsInitApp.logout());
  // Signs in again, so that a load that wrongly went on would have a session to send its requests
  // with.
  signIn();
  await Promise.all([loading, leaving]);
  expect(backend.requests.filter(({operation}) => operation === 'getUserSettings')).toEqual([]);
});

it("a load that a logout has ended does not change the next user's state", async () => {
  signIn();
  const answer = backend.hold({operation: 'getBusinesses'});
  const loading = store.dispatch(actionsInitApp.initMainMenu());
  // Makes sure that the load is past its first check for a cancellation, and is waiting for the
  // shops when the logout comes.
  await until(() => backend.requests.some(({operation}) => operation === 'getBusinesses'));
  await store.dispatch(actionsInitApp.logout());
  answer();
  await loading;
  expect(store.getState().appReady.mainMenuReady).toBe(false);
});

it('the shop opens even if the session does not contain the user id', async () => {
  signIn({isNamed: false});
  await store.dispatch(actionsInitApp.initMainMenu());
  expect(store.getState().restaurant.value?.id).toBe(1001);
});

it.each(['getUserConsents', 'getUserConsentPDPA', 'getPermissionsInNamespaces'])(
  'the shops, their mode and the branch are known while %s is in flight, but the home opens only afterwards',
  async operation => {
    signIn();
    const answer = backend.hold({operation});
    const loading = store.dispatch(actionsInitApp.initMainMenu());
    // The chain comes from the shops' request, which doesn't wait for the held one.
    await until(() => store.getState().chain.value !== undefined);
    expect(store.getState()).toMatchObject({businessType: 'FOOD', branch: {id: 1001}});
    // Gives the home time to open too early, which the next line would notice.
    await new Promise(resolve => setTimeout(resolve, 50));
    expect(selectFirstRoutes(store.getState())).toEqual(['mainMenu']);
    answer();
    await loading;
    expect(selectFirstRoutes(store.getState())).toEqual(['homepage']);
  },
);

it('ensureShopsLoaded waits for a load in flight, and sends no request of its own', async () => {
  signIn();
  const answer = backend.hold({operation: 'getBusinesses'});
  const loading = store.dispatch(actionsInitApp.initMainMenu());
  // Called before the load has sent `getBusinesses`, when only `mainMenuFetching` tells that the
  // shops are on their way.
  const known = ensureShopsLoaded();
  answer();
  await known;
  expect(store.getState().chain.value).toBeDefined();
  await loading;
  expect(backend.requests.filter(({operation}) => operation === 'getBusinesses')).toHaveLength(1);
});

it.each(['getUserConsents', 'getBusinesses'])(
  'a sign-out while %s is in flight keeps the shops out of the next session, even if no session has a user id',
  async operation => {
    // Without ids, the two users can't be told apart by comparing them. Only the number of the
    // start shows that the session has changed.
    signIn({isNamed: false});
    const answer = backend.hold({operation});
    const loading = store.dispatch(actionsInitApp.initMainMenu());
    await until(() => backend.requests.some(request => request.operation === operation));
    // In the consent's case, the shops are already in the store at the logout, and opening the
    // single shop would be the next step. In the other case, the shops themselves arrive too late.
    if (operation !== 'getBusinesses') await until(() => store.getState().chain.value !== undefined);
    await store.dispatch(actionsInitApp.logout());
    signIn({email: 'chain@example.com', isNamed: false});
    answer();
    await loading;
    await settled(backend, 20);
    const {restaurant, chain} = store.getState();
    expect([restaurant.value, chain.value]).toEqual([undefined, undefined]);
  },
);
