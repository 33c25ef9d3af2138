/*
 * Tests the route "omxWebview" from outside: a test opens it with params as a link would, plays
 * the page through `say` and `show`, and mostly checks whether the screen is still open. `alert`
 * reads alerts from the store, and `pressAlertButton` calls a button's handler directly. An alert
 * stays readable there after a press, and `open` has to come before the helpers that use the page.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {openRoute} from '@/base/navigate';
import {CONFIG} from '@/config/builtInConfig';
import {eventConfig} from '@/config/state/config';
import {press as pressBackKey} from '@/device/backKey/index.memory';
import {answers as permissionAnswers} from '@/device/permissions/index.memory';
import {given, wentTo} from '@/device/webPage/index.memory';
import {t} from '@/i18n/i18n';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';

import type {WebPageProps} from './BridgedPage';
import OMXWebviewScreen from './OMXWebviewScreen';

const OURS = 'https://manager.example';

beforeEach(() => {
  store.dispatch({type: 'RESET'});
  store.dispatch(eventConfig.setConfig({omxConfig: {...CONFIG.omxConfig, omxWebviewDomains: [OURS]}}));
  given.length = 0;
  wentTo.length = 0;
});

const page = (): Partial<WebPageProps> => screen.getByTestId('omxWebview', {includeHiddenElements: true}).props;
const show = (url: string, canGoBack = false) => act(() => page().onState?.({url, canGoBack, isLoading: false}));
/** Sends a message from the page. */
const say = (action: string, payload?: unknown) =>
  act(async () => page().onMessage?.(JSON.stringify({action, payload}), OURS));
const alert = () => store.getState().customAlert;
/**
 * In the alerts about closing, index 0 stays on the page and index 1 leaves it.
 */
const pressAlertButton = (index: number) => act(async () => alert().buttons?.[index]?.onPress?.());
const isOpen = () => openScreens().endsWith('omxWebview');

async function open(params: object = {url: OURS}) {
  renderNavigation({homepage: blank, omxWebview: OMXWebviewScreen});
  await act(async () => openRoute('omxWebview', params));
}

test.each([
  [undefined, 'default'],
  ['DEFAULT', 'default'],
  ['DOWNLOAD', 'downloadTitle'],
  ['CHANGE', 'changeTitle'],
] as const)('closing a page with the status %s shows the alert "%s"', async (status, title) => {
  await open();
  // This message closes nothing: the screen only remembers the status, which picks the alert's
  // text on the next press. Without one, the text is the default.
  if (status) await say('CLOSE', {status});
  fireEvent.press(screen.getByTestId('header_close_button'));
  expect(alert().title).toBe(t(`webview.closeWebView.${title}`));
  await pressAlertButton(0);
  expect(isOpen()).toBe(true);
  await pressAlertButton(1);
  expect(isOpen()).toBe(false);
});

test('a page that closes itself shows no alert', async () => {
  await open();
  await say('CLOSE', {status: 'FORCE_CLOSE'});
  expect([isOpen(), alert()]).toEqual([false, {}]);
});

test('going back in a page with unsaved changes asks once', async () => {
  await open();
  await say('CLOSE', {status: 'CHANGE'});
  void show(`${OURS}/second`, true);
  act(() => void pressBackKey());
  expect(wentTo).toEqual([]);
  // Accepting goes back and sets the status to `DEFAULT`. The second press therefore finds no
  // unsaved changes and goes back without asking, which gives two entries in `wentTo`.
  await pressAlertButton(1);
  act(() => void pressBackKey());
  expect([wentTo, isOpen()]).toEqual([['back', 'back'], true]);
});

// Two separate reasons to leave at once: `forceBack` although the page could go back, and a page
// that can't go back. In both cases the status `CHANGE` is ignored.
test.each([
  [{url: OURS, forceBack: true}, true],
  [{url: OURS}, false],
])('with %j the back key closes the screen without an alert', async (params, canGoBack) => {
  await open(params);
  await say('CLOSE', {status: 'CHANGE'});
  void show(OURS, canGoBack);
  act(() => void pressBackKey());
  expect(isOpen()).toBe(false);
});

test('a link without an address closes the screen', async () => {
  await open({});
  expect(isOpen()).toBe(false);
});

test('the screen opens with invalid params from a link', async () => {
  // Links don't keep to the types: the screen has to turn 5 and 7 into text.
  await open({url: 5, title: 7, requestPermissions: 'x'});
  fireEvent.press(screen.getByTestId('header_back_button'));
  await waitFor(() => expect(isOpen()).toBe(false));
});

test.each([true, false])('refused permissions close the screen if they are required: %s', async isRequired => {
  permissionAnswers.camera = 'blocked';
  await open({url: OURS, requestPermissions: ['camera'], forceRequestPermission: isRequired});
  // The alert appears in both cases; only the button's effect differs, as `leave` is passed on
  // only if the permission is required.
  await pressAlertButton(0);
  expect(isOpen()).toBe(!isRequired);
});

test('a link can not request permissions for a page of an unknown site', async () => {
  permissionAnswers.camera = 'blocked';
  // The permission is blocked and required, so a request would open an alert. An empty alert shows
  // that none was made.
  await open({url: 'https://evil.example', requestPermissions: ['camera'], forceRequestPermission: true});
  expect(alert()).toEqual({});
  expect(page().deviceSites).toContain(OURS);
  expect(page().deviceSites).not.toContain('https://evil.example');
});

test('a request that could not be signed gets no response', async () => {
  const {signer} = jest.requireActual('@/device/signer');
  jest.spyOn(signer, 'sign').mockRejectedValueOnce(new Error('No'));
  await open();
  const value = {httpMethod: 'GET', url: OURS, headers: {}};
  await say('REQUEST_ARTISEL_TOKEN', {value, requestId: 1});
  await say('REQUEST_ARTISEL_TOKEN', {value, requestId: 2});
  const responses = given.flatMap(({text}) => (text ? [JSON.parse(text).payload.requestId] : []));
  // Ids tell the replies apart: request 1 fails and stays without one, and request 2 must still be
  // answered.
  expect(responses).toEqual([2]);
});

test('the header shows the name of an unknown site, which neither link nor page can change', async () => {
  await open({url: OURS, title: 'Log in'});
  expect(screen.getByText('Log in')).toBeTruthy();
  await say('SET_HEADER_VISIBLE', false);
  await say('CHANGE_TITLE', {title: 'Log in again', backButton: false});
  // On an unknown site the hidden header must return with its arrow, and show only the host:
  // `manager.example` in the query doesn't count. The page's own title is kept for the way back.
  void show('https://evil.example/login?manager.example');
  expect([screen.queryByText(/Log in/), screen.queryByText('evil.example')]).toEqual([null, expect.anything()]);
  expect(screen.getByTestId('header_back_button')).toBeTruthy();
  void show(`${OURS}/second`);
  await say('SET_HEADER_VISIBLE', true);
  expect(screen.getByText('Log in again')).toBeTruthy();
  // Browsers hide the page's address.
  void show('');
  expect(screen.queryByText(/Log in/)).toBeNull();
});
