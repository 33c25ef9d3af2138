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
import {endWaits, settled, until} from '@/testing/waiting';
import {store} from '../store';
import {actionsInitApp} from './initApp';

runBackend();
beforeAll(() => {
  api.endpoint = backend.url;
  updateGraphqlEndpoint({domain: backend.url});
});
afterEach(async () => {
  // A logout begins a new start.
  await settled(backend, 0);
  stopPeriodicRefresh();
  jest.restoreAllMocks();
});

const REFACTOR = 'dpq.omx-app.refactor-show-error-popup-logic.allowed-version';
const ERROR_VIEW = 'dpq.omx-app.mainmenu-api-error-ui.allowed-version';

function switchOn(flags: string[]) {
  jest
    .spyOn(unleashClient.Context, 'getVariant')
    .mockImplementation(name =>
      flags.includes(name)
        ? {name: 'on', enabled: true, payload: {type: 'string', value: '11.0.0'}}
        : {name: 'disabled', enabled: false},
    );
}

function signIn({email, isNamed = true}: {email?: string; isNamed?: boolean} = {}) {
  backend.reset();
  store.dispatch({type: 'RESET'});
  const {accessToken, refreshToken, userId: id} = backend.signIn(email);
  const userId = isNamed ? id : undefined;
  store.dispatch(eventApiToken.setToken({accessToken, refreshToken, userId, expiresAt: 4e9}));
  store.dispatch(eventAppReady.setIsAppReady(true));
  backend.requests.length = 0;
}

it.each<{flags: string[]; failing?: string; ready: boolean; error: boolean; chain: boolean}>([
  {flags: [], ready: true, error: false, chain: true},
  {flags: [ERROR_VIEW], failing: 'getUserSettings', ready: true, error: false, chain: true},
  {flags: [ERROR_VIEW], failing: 'getPermissionsInNamespaces', ready: false, error: true, chain: true},
  {flags: [ERROR_VIEW, REFACTOR], failing: 'getBusinesses', ready: true, error: true, chain: false},
  {flags: [], failing: 'getBusinesses', ready: true, error: false, chain: false},
])('main menu with %j', async ({flags, failing, ready, error, chain}) => {
  signIn();
  switchOn(flags);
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
      const left = {getUserConsents: [[], null], getUserConsentPDPA: [[]]};
      jest.spyOn(requester, 'callByName').mockImplementation(async (name, ...question) => {
        const list = Object.entries(left)
          .find(([operation]) => operation === name)?.[1]
          .shift();
        if (list === undefined) return callByName(name, ...question);
        return {my: {userTermsAndConditions: list, consent: {consents: null, userConsents: {data: list}}}};
      });
    },
  ],
])('asks again for what nothing else would ask for in this session, when it %s', async (_case, spoil) => {
  signIn();
  jest.spyOn(backgroundTimer, 'setTimeout');
  backend.fail({operation: 'getPermissionsInNamespaces', status: 500});
  spoil();
  const loading = store.dispatch(actionsInitApp.initMainMenu());
  await until(() => {
    // The pauses between the questions, not the time that each has for its answer.
    [2000, 5000, 10_000, 15_000].forEach(endWaits);
    const {termsCondition, pdpa} = store.getState();
    return termsCondition.value?.shouldShow === false && pdpa.status.length > 0;
  });
  await loading;
  expect(store.getState().appReady.mainMenuReady).toBe(true);
});

it('asks who is signed in while an order is read, but nothing that may lead to a question over it', async () => {
  signIn();
  jest.spyOn(backgroundTimer, 'setTimeout');
  jest.spyOn(navigation, 'getCurrentRoute').mockReturnValue('orderDetail');
  for (const operation of ['getUserSettings', 'getUserConsents']) backend.fail({operation, status: 503});
  await store.dispatch(actionsInitApp.initMainMenu());
  await settled(backend, 20);
  backend.requests.length = 0;
  endWaits(5000);
  await settled(backend, 20);
  expect(store.getState().userSettings.value?.name).toBeTruthy();
  expect(backend.requests.map(({operation}) => operation)).toEqual(['getUserSettings']);
});

it('asks once more for a record that the server does not have, not all day', async () => {
  signIn();
  jest.spyOn(backgroundTimer, 'setTimeout');
  const {callByName} = requester;
  const none = {my: {consent: {userConsents: {data: []}}}};
  const call = jest
    .spyOn(requester, 'callByName')
    .mockImplementation(async (name, ...question) =>
      name === 'getUserConsentPDPA' ? none : callByName(name, ...question),
    );
  await store.dispatch(actionsInitApp.initMainMenu());
  for (let round = 0; round < 4; round++) {
    [5000, 10_000, 15_000].forEach(endWaits);
    await settled(backend, 20);
  }
  expect(call.mock.calls.filter(([name]) => name === 'getUserConsentPDPA')).toHaveLength(2);
});

it('goes on asking for the latest load only, however many have failed', async () => {
  signIn();
  jest.spyOn(backgroundTimer, 'setTimeout');
  const mend = backend.fail({operation: 'getUserConsentPDPA', status: 503, times: 99});
  for (let load = 0; load < 3; load++) await store.dispatch(actionsInitApp.initMainMenu());
  backend.requests.length = 0;
  endWaits(5000);
  await settled(backend, 20);
  expect(backend.requests.filter(({operation}) => operation === 'getUserConsentPDPA')).toHaveLength(1);
  mend();
});

it('asks nothing for somebody who has left before its code came', async () => {
  signIn();
  const loading = store.dispatch(actionsInitApp.initMainMenu());
  const leaving = store.dispatch(actionsInitApp.logout());
  signIn();
  await Promise.all([loading, leaving]);
  expect(backend.requests.filter(({operation}) => operation === 'getUserSettings')).toEqual([]);
});

it('leaves the state alone of whoever comes after a logout', async () => {
  signIn();
  const answer = backend.hold({operation: 'getBusinesses'});
  const loading = store.dispatch(actionsInitApp.initMainMenu());
  await until(() => backend.requests.some(({operation}) => operation === 'getBusinesses'));
  await store.dispatch(actionsInitApp.logout());
  answer();
  await loading;
  expect(store.getState().appReady.mainMenuReady).toBe(false);
});

it('opens the shop of a session that names no user', async () => {
  signIn({isNamed: false});
  await store.dispatch(actionsInitApp.initMainMenu());
  expect(store.getState().restaurant.value?.id).toBe(1001);
});

it.each(['getUserConsents', 'getUserConsentPDPA', 'getPermissionsInNamespaces'])(
  'knows the shops, their mode and the branch while %s is on its way, but shows them behind it',
  async operation => {
    signIn();
    const answer = backend.hold({operation});
    const loading = store.dispatch(actionsInitApp.initMainMenu());
    await until(() => store.getState().chain.value !== undefined);
    expect(store.getState()).toMatchObject({businessType: 'FOOD', branch: {id: 1001}});
    await new Promise(resolve => setTimeout(resolve, 50));
    expect(selectFirstRoutes(store.getState())).toEqual(['mainMenu']);
    answer();
    await loading;
    expect(selectFirstRoutes(store.getState())).toEqual(['homepage']);
  },
);

it('lets whoever needs the shops meanwhile wait for its answer', async () => {
  signIn();
  const answer = backend.hold({operation: 'getBusinesses'});
  const loading = store.dispatch(actionsInitApp.initMainMenu());
  const known = ensureShopsLoaded();
  answer();
  await known;
  expect(store.getState().chain.value).toBeDefined();
  await loading;
  expect(backend.requests.filter(({operation}) => operation === 'getBusinesses')).toHaveLength(1);
});

it.each(['getUserConsents', 'getBusinesses'])(
  'opens and lists no shop of who has left while %s was on its way, though neither session names its user',
  async operation => {
    signIn({isNamed: false});
    const answer = backend.hold({operation});
    const loading = store.dispatch(actionsInitApp.initMainMenu());
    await until(() => backend.requests.some(request => request.operation === operation));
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
