/*
 * Tests `OMXWebview` on a route of its own, with in-memory devices instead of a real web view. The
 * tests play the page: `say` calls the view's `onMessage`, and `show` its `onState`. What the app
 * does in return is read from the store, the mocks, and lists such as `given` and `wentTo`. These
 * outlive a test, so `beforeEach` empties them, and `open` must run before `page`, `say` or
 * `show`.
 */
import {act, screen} from '@testing-library/react-native';
import {store} from '@/app/store';
import {registerDeepLinks} from '@/base/deepLinks';
import {openRoute} from '@/base/navigate';
import {CONFIG} from '@/config/builtInConfig';
import {eventConfig} from '@/config/state/config';
import {press as pressBackKey} from '@/device/backKey/index.memory';
import {downloads} from '@/device/downloads/index.memory';
import {links} from '@/device/links';
import {opened} from '@/device/links/index.memory';
import {answers as permissionAnswers} from '@/device/permissions/index.memory';
import {shared} from '@/device/sharing/index.memory';
import {given, wentTo} from '@/device/webPage/index.memory';
import {eventApiToken} from '@/services/api/state/apiToken';
import type {Business} from '@/store/business';
import {eventRestaurant} from '@/store/state/restaurant';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';

import type {WebPageProps} from './BridgedPage';
import {OMXWebview} from './OMXWebview';

const OURS = 'https://manager.example';
/**
 * Starts with the whole text of `OURS`, so a check that only compares the beginning of addresses
 * would take it for the platform's.
 */
const UNKNOWN = `${OURS}.evil.example`;

const deepLinks = {
  handleDeepLink: jest.fn(async () => {}),
  subscribeDeeplinkNavigation: jest.fn(),
  resetDeeplink: jest.fn(),
};
registerDeepLinks(deepLinks);

const setToken = (accessToken: string) =>
  store.dispatch(eventApiToken.setToken({accessToken, refreshToken: 'r', expiresAt: Date.now()}));

const onMessage = jest.fn();
const Host = ({route}: {route: {params: {at?: string}}}) => (
  <OMXWebview headerRight onMessage={onMessage} testID="page" url={route.params.at ?? ''} />
);

beforeEach(() => {
  store.dispatch({type: 'RESET'});
  store.dispatch(eventConfig.setConfig({omxConfig: {...CONFIG.omxConfig, omxWebviewDomains: [OURS]}}));
  setToken('token 1');
  // Emptied in place, because the in-memory devices keep writing to these same arrays.
  for (const list of [given, wentTo, opened, shared, downloads.files]) list.length = 0;
  jest.clearAllMocks();
});

/**
 * Looks up the props anew on each call, because a render brings new handlers. The page may be
 * covered or lie below another screen, so hidden elements count.
 */
const page = (): Partial<WebPageProps> => screen.getByTestId('page', {includeHiddenElements: true}).props;
const show = (url: string, canGoBack = false) => act(() => page().onState?.({url, canGoBack, isLoading: false}));
/** Sends a message from the page. */
const say = (action: string, payload?: unknown, from = `${OURS}/form`) =>
  act(async () => page().onMessage?.(JSON.stringify({action, payload}), from));
/** Actions of the messages to the page. */
const posted = () => given.flatMap(({text}) => (text ? [JSON.parse(text).action] : []));

async function open(at = `${OURS}/form`, params = {}) {
  renderNavigation({homepage: blank, order: blank, form: Host});
  await act(async () => openRoute('form', {at, ...params}));
}
const isOpen = () => openScreens().endsWith('form');

// An empty list is a choice of its own: `[]` stays `[]`, and only a missing list falls back to the
// shop `P1`.
test.each([
  ["the screen's shop", undefined, '["P1"]'],
  ['the branch that staff chose', ['P2'], '["P2"]'],
  ['all branches', [], '[]'],
])('a report is about %s', async (_, businessIds, expectedIds) => {
  const businessInformation = {id: 1, publicId: 'P1'} as Business['businessInformation'];
  store.dispatch(eventRestaurant.setRestaurant({id: 1, businessInformation} as Business));
  await open(`${OURS}/form`, {businessIds});
  expect(page().scriptFor?.(page().url ?? '')).toContain(`"businessIds":${expectedIds}`);
});

test('the language and the route params are added to the address', async () => {
  // Route params win over the address's own: `step=1` becomes `step=2`, while `source=page` stays
  // and `#end` remains last.
  await open(`${OURS}/form?source=page&step=1#end`, {step: 2});
  expect(page().url).toMatch(`${OURS}/form?at=`);
  expect(page().url).toMatch('&locale=th&source=page&step=2#end');
});

test("the header shows the route's title until the page sends one", async () => {
  await open();
  expect(screen.getByRole('heading')).toHaveTextContent('form');
  await say('CHANGE_TITLE', {title: 'Debt'});
  expect(screen.getByRole('heading')).toHaveTextContent('Debt');
});

test('without an address no page loads', async () => {
  await open('', {step: 2});
  // The param `step` must not turn the empty address into a query, and no cover may wait for a
  // page that never loads.
  expect([page().url, screen.queryByTestId('page_cover')]).toEqual(['', null]);
});

describe('a page of an unknown site', () => {
  test('gets no data, and its messages are ignored', async () => {
    await open(`${UNKNOWN}/form`);
    await say('UPDATE_TOKEN', undefined, UNKNOWN);
    await say('CLOSE', undefined, UNKNOWN);
    act(() => void setToken('token 2'));
    expect(page().scriptFor?.(page().url ?? '')).toBeUndefined();
    expect([given, onMessage.mock.calls, isOpen()]).toEqual([[], [], true]);
  });

  test('gets no response to a request of the page before', async () => {
    await open();
    expect(page().scriptFor?.(page().url ?? '')).toContain('token 1');
    expect(page().scriptFor?.(UNKNOWN)).toBeUndefined();
    await say('SET_SHOULD_INTERCEPT_BACK', true);
    given.length = 0;
    // Not awaited yet: the page moves on while the request is pending. `post` looks at the address
    // at the time of the reply, so it finds the unknown site and sends nothing.
    const response = say('UPDATE_TOKEN');
    void show(`${UNKNOWN}/`);
    await response;
    act(() => void setToken('token 2'));
    // The same request from a frame inside the unknown page.
    await say('UPDATE_TOKEN');
    expect(given).toEqual([]);
    // The earlier page's wish to intercept is still set, but `askToLeave` returns false for an
    // unknown site, so the press closes the screen.
    act(() => void pressBackKey());
    expect(isOpen()).toBe(false);
  });
});

test('a page of the platform gets each new token', async () => {
  await open();
  act(() => void setToken('token 2'));
  expect(given.at(-1)).toMatchObject({script: expect.stringContaining('"token 2"'), url: expect.stringMatching(OURS)});
  await say('UPDATE_TOKEN');
  expect(posted()).toEqual(['UPDATE_TOKEN']);
});

describe('the back key', () => {
  test('goes back in the page first, and then closes the screen', async () => {
    await open();
    void show(`${OURS}/second`, true);
    act(() => void pressBackKey());
    expect([wentTo, isOpen()]).toEqual([['back'], true]);
    void show(`${OURS}/form`);
    act(() => void pressBackKey());
    // Two resets: one for the step back inside the page, one for closing.
    expect([isOpen(), deepLinks.resetDeeplink.mock.calls.length]).toEqual([false, 2]);
  });

  test('is decided by a page that has asked for it, as long as the page responds', async () => {
    await open();
    // The clock is fixed, since `askToLeave` compares times. Both presses come at 10,000: 0 ms of
    // silence is within the limit of 1000, so the page is asked twice.
    const now = jest.spyOn(performance, 'now').mockReturnValue(10_000);
    await say('SET_SHOULD_INTERCEPT_BACK', true);
    act(() => void pressBackKey());
    act(() => void pressBackKey());
    expect([posted(), isOpen()]).toEqual([['INVALIDATE', 'INVALIDATE'], true]);
    // Any message ends the silence. Without this one, the press at 60,000 would see 50,000 ms
    // since the first question, and close the screen.
    await say('SET_SHOULD_INTERCEPT_BACK', true);
    now.mockReturnValue(60_000);
    act(() => void pressBackKey());
    expect(isOpen()).toBe(true);
    // Asked at 60,000 and still silent at 62,000: 2000 ms exceed the limit, so the press no longer
    // waits for the page.
    now.mockReturnValue(62_000);
    act(() => void pressBackKey());
    expect(isOpen()).toBe(false);
    now.mockRestore();
  });
});

test('a page that closes below another screen leaves that screen open', async () => {
  await open();
  act(() => openRoute('order'));
  await say('CLOSE');
  // `form` has to vanish from below; closing the topmost screen would remove `order` instead.
  expect(openScreens()).toBe('main homepage manageBranch order');
});

// Query values are read by their form: `5` becomes a number, `true` a boolean, and `ids[]` a list.
// The second link is percent-encoded as a whole.
test.each([
  [
    'DEEPLINK',
    'dpq://orderDetail?id=5&ids[]=1',
    () => deepLinks.handleDeepLink,
    ['orderDetail', {id: 5, ids: [1]}, true],
  ],
  ['DEEPLINK', 'dpq%3A%2F%2Forder%3Fx%3Dtrue', () => deepLinks.handleDeepLink, ['order', {x: true}, true]],
])('%s %s opens its screen', async (action, payload, called, parameters) => {
  await open();
  await say(action, payload);
  expect(called()).toHaveBeenCalledWith(...parameters);
});

test('a page shares, downloads and opens other apps', async () => {
  await open();
  await say('SHARE_NATIVE', {title: 'Menu', message: 'Look', url: OURS});
  await say('DOWNLOAD_FILE', {base64: 'QQ==', name: 'a.pdf'});
  expect(store.getState().toast.text).toBeTruthy();
  await say('OPEN_EXTERNAL_URL', 'tel:1');
  jest.spyOn(links, 'open').mockRejectedValueOnce(new Error('Not installed'));
  await say('OPEN_ROAMLY_URL', 'roamly://home');
  expect(shared).toEqual([{title: 'Menu', text: 'Look', url: OURS}]);
  expect(downloads.files).toEqual([{data: 'QQ==', name: 'a.pdf', type: 'application/pdf'}]);
  expect(opened).toHaveLength(2);
});

test('a blocked permission opens an alert, and unknown permissions are ignored', async () => {
  permissionAnswers.camera = 'blocked';
  await open();
  await say('REQUEST_APP_PERMISSION', ['Contacts', 'constructor']);
  expect(store.getState().customAlert).toEqual({});
  await say('REQUEST_APP_PERMISSION', ['Camera']);
  expect(store.getState().customAlert.buttons).toHaveLength(2);
});

// `constructor` is a name that plain objects inherit, hence `Object.hasOwn` in `BridgedPage`.
// Scripts in `given` have no text and don't count as replies.
test.each([
  ['DOWNLOAD_FILE', {name: 'a.pdf'}],
  ['TRACK_EVENT', {event: {ec: 5}}],
  ['CHANGE_TITLE', 'title'],
  ['REQUEST_ARTISEL_TOKEN', {requestId: 1}],
  ['SET_HEADER_VISIBLE', 'no'],
  ['constructor', {}],
  [undefined, null],
])('the invalid message %s with %j has no effect, but reaches the screen', async (action, payload) => {
  await open();
  await say(String(action), payload);
  expect([given.filter(({text}) => text), isOpen()]).toEqual([[], true]);
  expect(onMessage).toHaveBeenCalledWith({action: String(action), payload});
});

test('the text "success" reaches the screen as it is', async () => {
  await open();
  await act(async () => page().onMessage?.('success', OURS));
  // `onText` runs before the text is parsed, so the raw text comes first. Then `JSON.parse`
  // throws, and `readMessage` makes an empty message of it.
  expect(onMessage.mock.calls).toEqual([['success'], [{}]]);
});
