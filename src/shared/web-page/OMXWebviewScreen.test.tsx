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
const say = (action: string, payload?: unknown) =>
  act(async () => page().onMessage?.(JSON.stringify({action, payload}), OURS));
const alert = () => store.getState().customAlert;
const answer = (index: number) => act(async () => alert().buttons?.[index]?.onPress?.());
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
] as const)('closing a page that said %s asks "%s"', async (status, title) => {
  await open();
  if (status) await say('CLOSE', {status});
  fireEvent.press(screen.getByTestId('header_close_button'));
  expect(alert().title).toBe(t(`webview.closeWebView.${title}`));
  await answer(0);
  expect(isOpen()).toBe(true);
  await answer(1);
  expect(isOpen()).toBe(false);
});

test('a page closes itself without a question', async () => {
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
  await answer(1);
  act(() => void pressBackKey());
  expect([wentTo, isOpen()]).toEqual([['back', 'back'], true]);
});

test.each([
  [{url: OURS, forceBack: true}, true],
  [{url: OURS}, false],
])('with %j back leaves the screen at once, whatever the page does', async (params, canGoBack) => {
  await open(params);
  await say('CLOSE', {status: 'CHANGE'});
  void show(OURS, canGoBack);
  act(() => void pressBackKey());
  expect(isOpen()).toBe(false);
});

test('a link without an address closes it', async () => {
  await open({});
  expect(isOpen()).toBe(false);
});

test('opens with whatever a link brings', async () => {
  await open({url: 5, title: 7, requestPermissions: 'x'});
  fireEvent.press(screen.getByTestId('header_back_button'));
  await waitFor(() => expect(isOpen()).toBe(false));
});

test.each([true, false])('refused permissions close the screen where they are a must: %s', async isMust => {
  permissionAnswers.camera = 'blocked';
  await open({url: OURS, requestPermissions: ['camera'], forceRequestPermission: isMust});
  await answer(0);
  expect(isOpen()).toBe(!isMust);
});

test("a link asks for nothing in the name of a stranger's page", async () => {
  permissionAnswers.camera = 'blocked';
  await open({url: 'https://evil.example', requestPermissions: ['camera'], forceRequestPermission: true});
  expect(alert()).toEqual({});
  expect(page().deviceSites).toContain(OURS);
  expect(page().deviceSites).not.toContain('https://evil.example');
});

test('a request that nobody could sign has no answer here', async () => {
  const {signer} = jest.requireActual('@/device/signer');
  jest.spyOn(signer, 'sign').mockRejectedValueOnce(new Error('No'));
  await open();
  const value = {httpMethod: 'GET', url: OURS, headers: {}};
  await say('REQUEST_ARTISEL_TOKEN', {value, requestId: 1});
  await say('REQUEST_ARTISEL_TOKEN', {value, requestId: 2});
  const answers = given.flatMap(({text}) => (text ? [JSON.parse(text).payload.requestId] : []));
  expect(answers).toEqual([2]);
});

test("over a stranger's page the header names its site, and neither link nor page can say anything else", async () => {
  await open({url: OURS, title: 'Log in'});
  expect(screen.getByText('Log in')).toBeTruthy();
  await say('SET_HEADER_VISIBLE', false);
  await say('CHANGE_TITLE', {title: 'Log in again', backButton: false});
  void show('https://evil.example/login?manager.example');
  expect([screen.queryByText(/Log in/), screen.queryByText('evil.example')]).toEqual([null, expect.anything()]);
  expect(screen.getByTestId('header_back_button')).toBeTruthy();
  void show(`${OURS}/second`);
  await say('SET_HEADER_VISIBLE', true);
  expect(screen.getByText('Log in again')).toBeTruthy();
  // In a browser, where nobody tells which page it is.
  void show('');
  expect(screen.queryByText(/Log in/)).toBeNull();
});
