/*
 * Opens `Browser` through the navigation and checks going back, the loading cover, the messages
 * and the title. The tests report the page's state themselves through `onState`, and read from
 * `wentTo` what the screen told the page to do.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {openRoute} from '@/base/navigate';
import type {AnyScreen} from '@/base/screen';
import {press as pressBackKey} from '@/device/backKey/index.memory';
import {WebPage} from '@/device/webPage';
import {wentTo} from '@/device/webPage/index.memory';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';

import Browser from './Browser';

const webview: AnyScreen = Browser;
const url = 'https://help.example/1';

const page = () => screen.UNSAFE_getByType(WebPage).props;
const setPageState = (canGoBack: boolean, isLoading = false) =>
  act(() => page().onState?.({url, canGoBack, isLoading}));

async function open(params: object) {
  // All tests share this list, so it is emptied in place before each screen opens.
  wentTo.length = 0;
  renderNavigation({homepage: blank, webview});
  await act(async () => openRoute('webview', params));
}

// With `forceBack` the page gets no "back" step and the screen closes, although the page could go
// back.
test.each([
  [{url}, ['back'], 'webview'],
  [{url, forceBack: true}, [], 'manageBranch'],
])('the back button on the second page, with %j', async (params, steps, front) => {
  await open(params);
  void setPageState(true);
  fireEvent.press(screen.getByTestId('header-back'));
  await waitFor(() => expect([wentTo, openScreens().split(' ').at(-1)]).toEqual([steps, front]));
});

test('the back key goes back in the page, and leaves the screen from the first page', async () => {
  await open({url});
  void setPageState(true);
  expect([pressBackKey(), wentTo]).toEqual([true, ['back']]);
  void setPageState(false);
  // False means that nothing handled the key: the screen listens only while the page can go back.
  expect(pressBackKey()).toBe(false);
});

test('a page is covered while it loads, and its messages are logged', async () => {
  const onMessage = jest.fn();
  await open({url, onMessage});
  expect(screen.getByTestId('page_cover')).toBeTruthy();
  void setPageState(false);
  expect(screen.queryByTestId('page_cover')).toBeNull();
  act(() => page().onMessage?.('{"a": 1}', url));
  act(() => page().onMessage?.('text', url));
  // The caller gets the raw text, while the debug log gets parsed JSON, or the text if it can't be
  // parsed.
  expect(onMessage.mock.calls).toEqual([['{"a": 1}'], ['text']]);
  expect(store.getState().debug.webviewMessages.slice(-2)).toEqual([{a: 1}, 'text']);
});

test('the header of an unknown page shows the name of its site', async () => {
  await open({url, title: 'Log in'});
  const hasTitle = (title: string) => screen.UNSAFE_queryAllByProps({title}).length > 0;
  expect([hasTitle('Log in'), hasTitle('help.example')]).toEqual([false, true]);
});

test('a link with invalid params still opens the page', async () => {
  await open({url: 5, header: 'x', onMessage: 'y'});
  act(() => page().onMessage?.('text', ''));
  // The address becomes the text "5", which can't be shown, so no cover waits for it. The other
  // two values are ignored because they have the wrong type.
  expect([page().headers, screen.queryByTestId('page_cover')]).toEqual([undefined, null]);
});
