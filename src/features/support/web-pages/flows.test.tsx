import {act, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {openRoute} from '@/base/navigate';
import type {AnyScreen} from '@/base/screen';
import {eventConfig} from '@/config/state/config';
import {answers as permissionAnswers} from '@/device/permissions/index.memory';
import {WebPage} from '@/device/webPage';
import {eventApiToken} from '@/services/api/state/apiToken';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';

import Finance from './screens/Finance/Finance';
import OMXSignUpWebview from './screens/OMXSignUpWebview/OMXSignUpWebview';
import ResubmitContract from './screens/ResubmitContract/ResubmitContract';

const {dispatch, getState} = store;
const SITE = 'https://contract.example';
const SIGN_UP = `${SITE}/sign-up`;

const omxSignUp: AnyScreen = OMXSignUpWebview;
const resubmitContract: AnyScreen = ResubmitContract;
const finance: AnyScreen = Finance;

runBackend();
beforeEach(async () => {
  await startOverAt(backend, {situation: 'chain', email: 'chain@example.com'});
  dispatch(eventConfig.setConfig({omxConfig: {omxWebviewDomains: [SITE], register: SIGN_UP}}));
});

const page = () => screen.UNSAFE_getByType(WebPage).props;
const say = (text: string) => act(async () => void page().onMessage?.(text, SITE));

async function open(name: string, params: object) {
  renderNavigation({homepage: blank, chainRestaurant: blank, omxSignUp, resubmitContract, finance});
  await act(async () => openRoute(name, params));
}

test.each([
  [SITE, true],
  [`${SITE}.evil.example`, false],
  ['https://evil.example/?x=https://contract.example', false],
])('the contract page at %s gets the session: %s', async (url, isSignedIn) => {
  await open('resubmitContract', {url: `${url}/5`});
  expect(page().url.includes('#rtoken=')).toBe(isSignedIn);
});

test('a contract page keeps its address when the session gets a new token, and closes when it is done', async () => {
  await open('resubmitContract', {url: SITE});
  const {url} = page();
  act(() => void dispatch(eventApiToken.setToken({...getState().apiToken, accessToken: 'newer'})));
  expect(page().url).toBe(url);
  await say('{"action": "SEND_MESSAGE", "payload": "NEARLY"}');
  expect(openScreens()).toMatch(/resubmitContract$/);
  await say('{"action": "SEND_MESSAGE", "payload": "SUCCESS"}');
  expect(openScreens()).toBe('main homepage manageBranch');
});

test('a finished sign-up goes back at once', async () => {
  await open('omxSignUp', {});
  await say('{"action": "success"}');
  expect(openScreens()).toMatch(/omxSignUp$/);
  await say('success');
  expect(openScreens()).toBe('main homepage manageBranch');
});

test('or leads to the shops, once the new one is among them', async () => {
  await open('omxSignUp', {onSuccessNavigationType: 'home'});
  const answer = backend.hold({operation: 'getBusinesses'});
  await say('success');
  await say('success');
  expect(openScreens()).toMatch(/omxSignUp$/);
  answer();
  await waitFor(() => expect(openScreens()).toBe('main chainRestaurant'));
});

test('a refused place ends the sign-up', async () => {
  permissionAnswers.location = 'blocked';
  await open('omxSignUp', {requestPermissions: ['location']});
  await act(async () => getState().customAlert.buttons?.[0]?.onPress?.());
  expect(openScreens()).toBe('main homepage manageBranch');
});

test.each([
  ['/debt', `${SITE}/debt`],
  ['.evil.example/', SITE],
  ['@evil.example/', SITE],
  [undefined, SITE],
])('the finance page with the path %s stays on its site', async (path, url) => {
  dispatch(eventConfig.setConfig({omxConfig: {omxWebviewDomains: [SITE], financeUrl: SITE}}));
  await open('finance', {path});
  expect(page().url.split('?')[0]).toBe(url);
});
