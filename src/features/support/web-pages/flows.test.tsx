/*
 * Drives the web page screens through the app's store and navigation against a test backend, and
 * checks the address that `WebPage` receives and the screens that stay open. Before each test a
 * chain session starts and the config names the allowed site and the sign-up address. A test then
 * prepares contracts or shops, opens a route, and plays the part of the web page by posting
 * messages. The contract tests recognize a page with the session token by `#rtoken=` in its
 * address.
 */
import {act, renderHook, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {openLinkedRoute, openRoute} from '@/base/navigate';
import type {AnyScreen} from '@/base/screen';
import {reportReconnect} from '@/base/useRetryOnReconnect';
import {eventConfig} from '@/config/state/config';
import {location} from '@/device/locationServices/index.memory';
import {answers as permissionAnswers} from '@/device/permissions/index.memory';
import {WebPage} from '@/device/webPage';
import {eventApiToken} from '@/services/api/state/apiToken';
import {actionsEpayment} from '@/shared/finance/operations/epayment';
import {eventEPayment} from '@/shared/finance/state/ePayment';
import {useSignup} from '@/shared/shop/useSignup';
import type {Business} from '@/store/business';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {eventRestaurant} from '@/store/state/restaurant';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import {contract as contractOf, moneyOf} from '../../../../backend/world/money';

import Finance from './screens/Finance/Finance';
import OMXCampaign from './screens/OMXCampaign/OMXCampaign';
import OMXMetrics from './screens/OMXMetrics/OMXMetrics';
import OMXPromotion from './screens/OMXPromotion/OMXPromotion';
import OMXSignUpWebview from './screens/OMXSignUpWebview/OMXSignUpWebview';
import ResubmitContract from './screens/ResubmitContract/ResubmitContract';

const {dispatch, getState} = store;
const SITE = 'https://contract.example';
const SIGN_UP = `${SITE}/sign-up`;

const omxSignUp: AnyScreen = OMXSignUpWebview;
const resubmitContract: AnyScreen = ResubmitContract;
const finance: AnyScreen = Finance;
const managerPages = {
  omxPromotion: OMXPromotion,
  omxCampaign: OMXCampaign as AnyScreen,
  omxMetrics: OMXMetrics as AnyScreen,
};

runBackend();
// The chain situation gives the session several shops, which the tests about switching shops need.
// Some tests dispatch a config of their own later, so theirs is the one in force when they open a
// screen.
beforeEach(async () => {
  await startOverAt(backend, {situation: 'chain', email: 'chain@example.com'});
  dispatch(eventConfig.setConfig({omxConfig: {omxWebviewDomains: [SITE], register: SIGN_UP}}));
});

/**
 * Reads the props anew at each call, so a test must call it again to see a changed address. It
 * throws unless exactly one `WebPage` is rendered, so each use also checks that the page is shown.
 */
const page = () => screen.UNSAFE_getByType(WebPage).props;
/**
 * Calls the handler as if the page at `site` had sent the text. Without a handler nothing happens,
 * and the handler's result is dropped, so tests wait separately for work that goes on after the
 * message.
 */
const postMessage = (text: string, site = SITE) => act(async () => void page().onMessage?.(text, site));

/**
 * The navigation has to be rendered before a route can open in it. `chainRestaurant` is registered
 * because the sign-up with "home" ends there.
 */
async function open(name: string, params: object) {
  renderNavigation({homepage: blank, chainRestaurant: blank, omxSignUp, resubmitContract, finance});
  await act(async () => openRoute(name, params));
}

const contract = (resubmit_url: string) => ({id: resubmit_url, resubmit_url});
/**
 * Two contracts on the allowed site that differ only in `id`, and one on a site that the config
 * doesn't list.
 */
const contracts = [`${SITE}/5?id=1&step=2`, `${SITE}/5?id=2&step=2`, 'https://evil.example/6'].map(contract);
/**
 * Only the contracts matter here, so the cast lets the other fields of the payment state be left
 * out.
 */
const setContracts = () =>
  dispatch(
    eventEPayment.setEpayment({Contracts: contracts} as unknown as Parameters<typeof eventEPayment.setEpayment>[0]),
  );

// The token needs both an allowed site and a known address. `id=3` is on the allowed site but
// belongs to no contract, and the last address belongs to a contract but is on another site, so
// neither gets the token. The sign-up address is no contract, but the config has it as `register`.
test.each([
  [{url: `${SITE}/5?id=1&step=2`}, true],
  // In a deep link, the second parameter of the address becomes a parameter of the link.
  [{url: `${SITE}/5?id=2`, step: 2}, true],
  [{url: SIGN_UP}, true],
  [{url: `${SITE}/redirect?to=https://evil.example`}, false],
  [{url: `${SITE}/5?id=3`, step: 2}, false],
  [{url: 'https://evil.example/6'}, false],
])('the address of the contract page %j contains the session token: %s', async (params, isKnown) => {
  setContracts();
  await open('resubmitContract', params);
  // An address without the token still opens. Only the parts that the link decides are compared:
  // in the second row `step` is outside `url`, so comparing whole addresses would fail.
  const {origin, pathname, searchParams, hash} = new URL(page().url);
  const requested = new URL(params.url);
  expect([origin, pathname, searchParams.get('id')]).toEqual([
    requested.origin,
    requested.pathname,
    requested.searchParams.get('id'),
  ]);
  expect(hash.startsWith('#rtoken=')).toBe(isKnown);
});

// If the address followed the current shop, a notice about another shop would replace the page
// that the user is working in.
test.each(['omxPromotion', 'omxCampaign', 'omxMetrics'] as const)(
  '%s keeps its shop when a notice opens another shop',
  async name => {
    dispatch(eventConfig.setConfig({omxConfig: {omxManagerUrl: SITE}}));
    const [own, other] = getState().chain.value?.data ?? [];
    if (!own || !other) throw new Error('The chain has no two shops');
    await dispatch(actionsRestaurant.set(own));
    renderNavigation({[name]: managerPages[name]});
    const {url} = page();
    // Without this check, an address with no shop in it would also pass the comparison below,
    // because it would not change either.
    expect(url).toContain(`/businesses/${own.id}/`);
    await act(() => dispatch(actionsRestaurant.set(other)));
    expect(page().url).toBe(url);
  },
);

// `url` and `step` together give the first contract, `/5?id=1&step=2`, so the page gets the token.
// The harmless `campaign` is passed on before the hash, while the encoded `//` in `next` and the
// list in `to` must both be dropped.
test('a link cannot add another address to a page with the session token', async () => {
  setContracts();
  renderNavigation({homepage: blank, resubmitContract});
  const params = {url: `${SITE}/5?id=1`, step: 2, campaign: 'rice', next: '%2F%2Fevil.example', to: ['evil.example']};
  await act(async () => openLinkedRoute('resubmitContract', params));
  expect(page().url).toMatch(/campaign=rice.*#rtoken=/);
  expect(page().url).not.toContain('evil');
});

test('a link to a contract page opens after the contracts are loaded', async () => {
  // The answer is held before the shop is set, so the contracts can't arrive early. This test
  // doesn't call `setContracts()`, and the page may appear only after `respond()`.
  const respond = backend.hold({operation: 'getAllEpaymentStatus'});
  dispatch(eventRestaurant.setRestaurant(getState().chain.value?.data[0] as Business));
  await open('resubmitContract', {url: SIGN_UP});
  expect(screen.UNSAFE_queryByType(WebPage)).toBeNull();
  respond();
  await waitFor(() => expect(page().url).toContain('#rtoken='));
});

// The store and the backend disagree on purpose, twice: first the app still has the contract as
// waiting while the backend has rejected it, then the reload after the submission fails and must
// be repeated on reconnect.
test('a contract that was just rejected can be submitted again, and its new state is loaded afterwards', async () => {
  const [shop] = getState().chain.value?.data ?? [];
  if (!shop) throw new Error('There is no shop');
  await dispatch(actionsRestaurant.set(shop));
  const money = moneyOf(backend.world, shop.id);
  // Changes only the backend's world. The app learns of the new state with its next request.
  const setContractState = (state: string, resubmitPage?: string) => {
    money.contracts = [contractOf(shop.id, 'gp-contract', state, {resubmitPage})];
  };
  setContractState('waiting');
  await dispatch(actionsEpayment.getAllEpaymentStatus(shop.businessInformation.publicId));
  // Comes after the load above, so the stored contract is still the waiting one without a page to
  // submit it again. The token can then appear only once the app has loaded the contracts again.
  setContractState('acct_rejected', 'contract');
  // The contract's page is on the test backend here, so that origin has to be the allowed site,
  // and the message below must come from it.
  const site = new URL(backend.url).origin;
  dispatch(eventConfig.setConfig({omxConfig: {omxWebviewDomains: [site]}}));
  await open('resubmitContract', {url: `${backend.url}web/contract`});
  await waitFor(() => expect(page().url).toContain('#rtoken='));

  setContractState('waiting');
  // Has to be set up before the message, because the message starts the request that should fail.
  backend.fail({operation: 'getAllEpaymentStatus', status: 503});
  await postMessage('{"action": "SEND_MESSAGE", "payload": "SUCCESS"}', site);
  // Lets the failed request finish first. A reconnect reported earlier would find nothing to
  // retry.
  await act(() => settled(backend, 20));
  act(reportReconnect);
  await waitFor(() => expect(getState().ePayment.value.gpContract?.state).toBe('waiting'));
});

test('a contract page does not reload when the session gets a new token, and closes when the user has finished', async () => {
  setContracts();
  await open('resubmitContract', {url: SIGN_UP});
  const {url} = page();
  // The token is part of the address, so an address built again from the new token would reload
  // the page and lose what the user has entered.
  act(() => void dispatch(eventApiToken.setToken({...getState().apiToken, accessToken: 'newer'})));
  expect(page().url).toBe(url);
  // The action is right but the payload isn't, so the screen must stay open. Only "SUCCESS" closes
  // it.
  await postMessage('{"action": "SEND_MESSAGE", "payload": "NEARLY"}');
  expect(openScreens()).toMatch(/resubmitContract$/);
  await postMessage('{"action": "SEND_MESSAGE", "payload": "SUCCESS"}');
  expect(openScreens()).toBe('main homepage manageBranch');
});

// This page reports its end with the bare text "success". The JSON message with a similar word
// must not close it.
test('the sign-up page closes when the sign-up is finished', async () => {
  await open('omxSignUp', {});
  await postMessage('{"action": "success"}');
  expect(openScreens()).toMatch(/omxSignUp$/);
  await postMessage('success');
  expect(openScreens()).toBe('main homepage manageBranch');
});

test('with "home", the sign-up page opens the shops after the new shop is loaded', async () => {
  await open('omxSignUp', {onSuccessNavigationType: 'home'});
  const respond = backend.hold({operation: 'getBusinesses'});
  // The second message arrives while the shops are still loading. The screen stays open until they
  // are there, and the end result is the same as after one message.
  await postMessage('success');
  await postMessage('success');
  expect(openScreens()).toMatch(/omxSignUp$/);
  respond();
  // The earlier `homepage` is gone from the open screens too, so the user can't go back to it from
  // the shops.
  await waitFor(() => expect(openScreens()).toBe('main chainRestaurant'));
});

// With the permission blocked and the location refused, the user gets an alert with two buttons.
// The first one goes on to the sign-up page.
test('users can sign up without access to their location', async () => {
  permissionAnswers.location = 'blocked';
  location.isRefused = true;
  await open('homepage', {});
  await act(renderHook(() => useSignup()).result.current.onSignup);
  await waitFor(() => expect(getState().customAlert.buttons).toHaveLength(2));
  await act(async () => getState().customAlert.buttons?.[0]?.onPress?.());
  expect(openScreens()).toMatch(/omxSignUp$/);
});

test.each([
  ['/debt', `${SITE}/debt`],
  ['.evil.example/', SITE],
  ['@evil.example/', SITE],
  [undefined, SITE],
])('the finance page with the path %s never opens another site', async (path, url) => {
  dispatch(eventConfig.setConfig({omxConfig: {omxWebviewDomains: [SITE], financeUrl: SITE}}));
  await open('finance', {path});
  // Leaves out the query, so that only the site and the path are compared.
  expect(page().url.split('?')[0]).toBe(url);
});
