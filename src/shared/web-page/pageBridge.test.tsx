/*
 * Runs the bridge's scripts in a Node `vm` context that imitates a few parts of a web page:
 * events, `postMessage`, location and history. `openPage` loads the bridge and returns the tools
 * for both directions: `receive` plays the app's messages to the page, and `takeSent` empties the
 * list of messages from the page. Loading and most setup steps send messages themselves, so tests
 * call `takeSent` once before the step they check.
 */
import vm from 'node:vm';

import type {UserSettings} from '@/store/state/userSettings';

import {buildPageBridgeScript, type PageContext, updateGetTokenWindowApi} from './pageBridge';

type Listener = (event: {data: string}) => void;
type Message = {action: string; payload?: unknown};

/**
 * Has no `restaurant`, `userSettings` or `routeParams`, so a page opened without further data
 * shows what the getters return in their absence.
 */
const context: PageContext = {
  token: 'token 1',
  reportFilters: {reportDate: {type: 0}, endDate: new Date(0), businessIds: []},
  candidateId: '',
  insets: {top: 1, right: 2, bottom: 3, left: 4},
  deviceId: 'device',
  isRooted: false,
};

/** Runs the app's scripts in an imitation of a web page. */
function openPage(data: Partial<PageContext> = {}, hash = '') {
  const listeners = new Set<Listener>();
  const messages: Message[] = [];
  const page = vm.createContext({
    document: {
      // Only `document` takes listeners here, so the tests need `facts.os` to be 'android', for
      // which the bridge listens on `document`.
      addEventListener: (_type: string, listener: Listener) => listeners.add(listener),
      removeEventListener: (_type: string, listener: Listener) => listeners.delete(listener),
    },
    ReactNativeWebView: {postMessage: (text: string) => messages.push(JSON.parse(text))},
    location: {hash},
    history: {state: null, replaceState: (_state: unknown, _title: string, url: string) => (page.location.hash = url)},
  });
  // The scripts use both `window.api` and plain names such as `location`, so `window` has to be
  // the global object itself.
  page.window = page;
  // A further call runs the script again in the same page, where `window.backInterceptor` still
  // exists.
  const load = () => vm.runInContext(buildPageBridgeScript({...context, ...data}), page);
  load();
  return {
    load,
    api: () => page.api,
    run: (script: string) => vm.runInContext(script, page),
    receive: (action: string, payload?: unknown) => {
      // The events have no `source`, so the script accepts them as the app's. Listeners may remove
      // themselves during this loop, which a Set allows.
      for (const listener of listeners) listener({data: JSON.stringify({action, payload})});
    },
    /** Returns the messages that the page has sent since the last call. */
    takeSent: () => messages.splice(0).map(({action, payload}) => (payload === undefined ? action : [action, payload])),
  };
}

// The texts hold what could end a string, a template or a script early: quotes, a backslash, a
// backtick, a line separator and a closing tag.
test.each(['o\'neil "the cook"\\@example.com', '\u2028</script>${1}`\n@example.com'])(
  'a value can not break the script: %j',
  email => {
    const {api} = openPage({userSettings: {id: 7, email} as UserSettings, token: email, routeParams: {email}});
    expect(JSON.parse(api().getUserSettings())).toEqual({id: 7, email});
    expect([api().getToken(), api().getDeeplinkParams().email]).toEqual([email, email]);
  },
);

/** All functions that pages can call in version 1.19.0 of the API. */
const functions = `
  addBackInterceptor back closeWebView downloadFile getApiVersion getAppName getAppVersion getArtiselToken
  getBusinessPublicId getCandidateId getDeeplinkParams getDeviceId getDeviceModel getFontScale getLocalStorage
  getPlatform getReportFilters getRootStatus getSafeAreaInsets getSystemVersion getToken getUserSettings
  openDeeplink openExternalUrl openRoamlyUrl openShareNative refreshToken removeLocalStorage requestAppPermission
  sendMessage setCustomClose setHeaderVisible setLocalStorage setWebviewTitle trackEvent
`;

test('a page gets all functions of its version, which return empty values without data', () => {
  const {api} = openPage();
  expect(api().getApiVersion()).toBe('1.19.0');
  // Only the left side is sorted, so the list above must stay in alphabetical order.
  expect(Object.keys(api()).sort()).toEqual(functions.trim().split(/\s+/));
  expect([api().getUserSettings(), api().getBusinessPublicId(), api().getCandidateId()]).toEqual(['{}', '', '']);
});

test('a new token reaches a page with the bridge, and a page without it ignores the script', () => {
  const {api, run} = openPage();
  run(updateGetTokenWindowApi('token "2"'));
  expect(api().getToken()).toBe('token "2"');
  // Has no expectation: the test fails if the script throws without `window.api`.
  run(`delete window.api; ${updateGetTokenWindowApi('token 3')}`);
});

test.each([
  ['#rtoken=1', '#rtoken=2'],
  ['#step-1', '#step-1'],
])('a new token changes the hash "%s" to "%s"', (before, after) => {
  const {run} = openPage({}, before);
  run(updateGetTokenWindowApi('2'));
  expect(run('location.hash')).toBe(after);
});

test('responses resolve their own requests, in any order', async () => {
  const {api, receive} = openPage();
  const [first, second] = [api().getArtiselToken({url: 'a'}, 1), api().getArtiselToken({url: 'b'}, 2)];
  const tokens = [api().refreshToken(), api().refreshToken()];
  // The second request is answered first. The first one must skip this answer, because its
  // `requestId` is 1.
  receive('REQUEST_ARTISEL_TOKEN', {headers: {signature: 'b'}, requestId: 2});
  // Token requests have no id, so this one answer resolves both of them.
  receive('UPDATE_TOKEN', 'token 2');
  receive('REQUEST_ARTISEL_TOKEN', {requestId: 1});
  expect(await Promise.all([first, second, ...tokens])).toEqual([undefined, {signature: 'b'}, 'token 2', 'token 2']);
});

describe('going back', () => {
  const intercepted = ['SET_SHOULD_INTERCEPT_BACK', true];
  const notIntercepted = ['SET_SHOULD_INTERCEPT_BACK', false];

  test('is not intercepted when a new page loads', () => {
    expect(openPage().takeSent()).toEqual([notIntercepted, ['SET_CUSTOM_CLOSE', false]]);
  });

  test('happens once all interceptors have agreed, also those added before the page had loaded', () => {
    const {api, load, receive, takeSent} = openPage();
    const agree: (() => void)[] = [];
    api().addBackInterceptor((next: () => void) => agree.push(next));
    // Loading again replaces `window.api` but keeps `window.backInterceptor`, and with it the
    // interceptor added above.
    load();
    api().addBackInterceptor((next: () => void) => agree.push(next));
    takeSent();
    receive('INVALIDATE');
    expect([agree.length, takeSent()]).toEqual([2, [intercepted]]);
    agree[0]?.();
    // The same interceptor agrees twice. Its id is already gone, so the repetition must not count
    // as the consent of the other one.
    agree[0]?.();
    expect(takeSent()).not.toContain('FORCE_BACK');
    agree[1]?.();
    // The list is empty by now, and a repeated consent must not send the page back a second time.
    agree[1]?.();
    expect(takeSent().filter(message => message === 'FORCE_BACK')).toHaveLength(1);
  });

  test('does not happen when an interceptor is removed', () => {
    const {api, takeSent} = openPage();
    const remove = api().addBackInterceptor(() => {});
    takeSent();
    remove();
    // The exact list also proves that no `FORCE_BACK` was sent, although no interceptor is left.
    expect(takeSent()).toEqual([notIntercepted]);
  });
});

test('the close button calls the function that the page has set for it', () => {
  const {api, receive, takeSent} = openPage();
  const onClose = jest.fn();
  api().setCustomClose(onClose);
  takeSent();
  receive('CUSTOM_CLOSE_CALLBACK');
  // The message is the bridge's own response to the press. The one from `setCustomClose` was
  // already taken above.
  expect([onClose.mock.calls.length, takeSent()]).toEqual([1, [['SET_CUSTOM_CLOSE', true]]]);
  // Elements are evaluated from left to right, so `takeSent` already sees the message of the call
  // before it.
  expect([api().setCustomClose(false), takeSent()]).toEqual([undefined, [['SET_CUSTOM_CLOSE', false]]]);
});
