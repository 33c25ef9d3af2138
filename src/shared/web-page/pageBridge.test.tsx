import vm from 'node:vm';

import type {UserSettings} from '@/store/state/userSettings';

import {buildPageBridgeScript, type PageContext, updateGetTokenWindowApi} from './pageBridge';

type Listener = (event: {data: string}) => void;
type Message = {action: string; payload?: unknown};

const context: PageContext = {
  token: 'token 1',
  reportFilters: {reportDate: {type: 0}, endDate: new Date(0), businessIds: []},
  candidateId: '',
  insets: {top: 1, right: 2, bottom: 3, left: 4},
  deviceId: 'device',
  isRooted: false,
};

/** A page of the platform, as far as the app's scripts can see it. */
function openPage(known: Partial<PageContext> = {}, hash = '') {
  const listeners = new Set<Listener>();
  const messages: Message[] = [];
  const page = vm.createContext({
    document: {
      addEventListener: (_type: string, listener: Listener) => listeners.add(listener),
      removeEventListener: (_type: string, listener: Listener) => listeners.delete(listener),
    },
    ReactNativeWebView: {postMessage: (text: string) => messages.push(JSON.parse(text))},
    location: {hash},
    history: {state: null, replaceState: (_state: unknown, _title: string, url: string) => (page.location.hash = url)},
  });
  page.window = page;
  const load = () => vm.runInContext(buildPageBridgeScript({...context, ...known}), page);
  load();
  return {
    load,
    api: () => page.api,
    run: (script: string) => vm.runInContext(script, page),
    hear: (action: string, payload?: unknown) => {
      for (const listener of listeners) listener({data: JSON.stringify({action, payload})});
    },
    /** What it has told the app since the last time. */
    said: () => messages.splice(0).map(({action, payload}) => (payload === undefined ? action : [action, payload])),
  };
}

test.each(['o\'neil "the cook"\\@example.com', '\u2028</script>${1}`\n@example.com'])(
  'no text can end the script early: %j',
  email => {
    const {api} = openPage({userSettings: {id: 7, email} as UserSettings, token: email, deeplinkParams: {email}});
    expect(JSON.parse(api().getUserSettings())).toEqual({id: 7, email});
    expect([api().getToken(), api().getDeeplinkParams().email]).toEqual([email, email]);
  },
);

/** What pages of version 1.19.0 may call. */
const functions = `
  addBackInterceptor back closeWebView downloadFile getApiVersion getAppName getAppVersion getArtiselToken
  getBusinessPublicId getCandidateId getDeeplinkParams getDeviceId getDeviceModel getFontScale getLocalStorage
  getPlatform getReportFilters getRootStatus getSafeAreaInsets getSystemVersion getToken getUserSettings
  openDeeplink openExternalUrl openRoamlyUrl openShareNative refreshToken removeLocalStorage requestAppPermission
  sendMessage setCustomClose setHeaderVisible setLocalStorage setWebviewTitle trackEvent
`;

test('a page gets every function of its version, and empty answers where there is nothing to know', () => {
  const {api} = openPage();
  expect(api().getApiVersion()).toBe('1.19.0');
  expect(Object.keys(api()).sort()).toEqual(functions.trim().split(/\s+/));
  expect([api().getUserSettings(), api().getBusinessPublicId(), api().getCandidateId()]).toEqual(['{}', '', '']);
});

test('a newer token reaches a page that has the bridge, and does no harm in one that has none yet', () => {
  const {api, run} = openPage();
  run(updateGetTokenWindowApi('token "2"'));
  expect(api().getToken()).toBe('token "2"');
  run(`delete window.api; ${updateGetTokenWindowApi('token 3')}`);
});

test.each([
  ['#rtoken=1', '#rtoken=2'],
  ['#step-1', '#step-1'],
])('a newer token changes the address "%s" to "%s"', (before, after) => {
  const {run} = openPage({}, before);
  run(updateGetTokenWindowApi('2'));
  expect(run('location.hash')).toBe(after);
});

test('answers find their questions, in whatever order they come', async () => {
  const {api, hear} = openPage();
  const [first, second] = [api().getArtiselToken({url: 'a'}, 1), api().getArtiselToken({url: 'b'}, 2)];
  const tokens = [api().refreshToken(), api().refreshToken()];
  hear('REQUEST_ARTISEL_TOKEN', {headers: {signature: 'b'}, requestId: 2});
  hear('UPDATE_TOKEN', 'token 2');
  hear('REQUEST_ARTISEL_TOKEN', {requestId: 1});
  expect(await Promise.all([first, second, ...tokens])).toEqual([undefined, {signature: 'b'}, 'token 2', 'token 2']);
});

describe('the way back', () => {
  const holding = ['SET_SHOULD_INTERCEPT_BACK', true];
  const free = ['SET_SHOULD_INTERCEPT_BACK', false];

  test('is free when a page begins, whatever the one before it wanted', () => {
    expect(openPage().said()).toEqual([free, ['SET_CUSTOM_CLOSE', false]]);
  });

  test('opens once every interceptor has agreed, also those from before the page had loaded', () => {
    const {api, load, hear, said} = openPage();
    const agree: (() => void)[] = [];
    api().addBackInterceptor((next: () => void) => agree.push(next));
    load();
    api().addBackInterceptor((next: () => void) => agree.push(next));
    said();
    hear('INVALIDATE');
    expect([agree.length, said()]).toEqual([2, [holding]]);
    agree[0]?.();
    agree[0]?.();
    expect(said()).not.toContain('FORCE_BACK');
    agree[1]?.();
    agree[1]?.();
    expect(said().filter(message => message === 'FORCE_BACK')).toHaveLength(1);
  });

  test('an interceptor that goes by itself leaves the page where it is', () => {
    const {api, said} = openPage();
    const remove = api().addBackInterceptor(() => {});
    said();
    remove();
    expect(said()).toEqual([free]);
  });
});

test('the close button tells the page that has taken it', () => {
  const {api, hear, said} = openPage();
  const onClose = jest.fn();
  api().setCustomClose(onClose);
  said();
  hear('CUSTOM_CLOSE_CALLBACK');
  expect([onClose.mock.calls.length, said()]).toEqual([1, [['SET_CUSTOM_CLOSE', true]]]);
  expect([api().setCustomClose(false), said()]).toEqual([undefined, [['SET_CUSTOM_CLOSE', false]]]);
});
