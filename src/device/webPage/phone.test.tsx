/*
 * Tests the phone's `WebPage` without a real web view. The mock keeps the props of the last render
 * and the scripts injected through the ref. `receivedAt` then runs such a script in a Node context
 * that imitates a page of a given origin, so the script's own origin check decides what arrives
 * there.
 */
import vm from 'node:vm';
import {act, render} from '@testing-library/react-native';
import {createRef} from 'react';
import type {WebViewProps} from 'react-native-webview';

import type {PageHandle, WebPageView} from './types';

const OURS = 'https://ours.example';
/**
 * Begins with all of `OURS` but has another origin, so a comparison by prefix without a closing
 * slash would wrongly accept it.
 */
const STRANGERS = `${OURS}.evil.example`;

/** The system's web view: the props of its last render, and the scripts that the app has run in it. */
const mockView: {props: WebViewProps; ran: string[]} = {props: {}, ran: []};

function MockWebView({ref, ...props}: WebViewProps & {ref: {current: unknown}}) {
  mockView.props = props;
  // Sets the handle that `run` and `post` reach through the component's own ref.
  ref.current = {injectJavaScript: (script: string) => mockView.ran.push(script)};
  return null;
}
// Jest moves this call above the imports, and its factory may use outer names only if they begin
// with "mock", in upper or lower case.
jest.mock('react-native-webview', () => ({WebView: MockWebView}));

const {WebPage}: {WebPage: WebPageView} = jest.requireActual('./index.tsx');

/** Runs the script in a page of this origin. Returns everything that the page receives. */
function receivedAt(script: string | undefined, origin: string) {
  const received: unknown[] = [];
  // Messages to `document` and `window` are both recorded, because the component picks one of them
  // by platform.
  const page = {
    location: {origin},
    tell: (secret: string) => received.push(secret),
    document: {dispatchEvent: ({data}: {data: string}) => received.push(data)},
    window: {dispatchEvent: ({data}: {data: string}) => received.push(data)},
    MessageEvent: class {
      readonly data: string;
      constructor(_type: string, {data}: {data: string}) {
        this.data = data;
      }
    },
  };
  // A missing script runs as an empty one, so nothing is received.
  vm.runInNewContext(script ?? '', page);
  return received;
}

const scripts = () => [mockView.props.injectedJavaScriptBeforeContentLoaded, mockView.props.injectedJavaScript];
const event = <Handler,>(nativeEvent: object) => ({nativeEvent}) as Handler;

test('a script runs only in pages of the site that it is meant for', () => {
  const scriptFor = (url: string) => (url.startsWith(`${OURS}/`) ? 'tell("secret")' : undefined);
  render(<WebPage scriptFor={scriptFor} url={`${OURS}/form`} />);
  for (const script of scripts()) {
    expect([receivedAt(script, OURS), receivedAt(script, STRANGERS)]).toEqual([['secret'], []]);
  }

  const requestLoad = (url: string, isTopFrame: boolean) =>
    act(() => void mockView.props.onShouldStartLoadWithRequest?.({url, isTopFrame} as never));
  // A frame inside the page may load a foreign address, but the address of the page itself must
  // stay, and its script with it.
  requestLoad(`${STRANGERS}/frame`, false);
  expect(receivedAt(scripts()[0], OURS)).toEqual(['secret']);
  requestLoad(`${STRANGERS}/`, true);
  // For the foreign page `scriptFor` returns undefined. The first prop passes that on, while the
  // second joins an empty list into an empty text.
  expect(scripts()).toEqual([undefined, '']);
  // A step back calls only `onLoadStart`.
  act(() => mockView.props.onLoadStart?.(event({url: `${OURS}/form`})));
  expect(receivedAt(scripts()[0], OURS)).toEqual(['secret']);
});

// Our patch of the package reads `deviceOrigins`.
test('the web view gets the sites that may use the camera and the position', () => {
  // The page shown is on the other site, which proves that the list comes from `deviceSites` and
  // not from `url`.
  render(<WebPage deviceSites={[OURS]} url={`${STRANGERS}/`} />);
  expect(mockView.props).toMatchObject({deviceOrigins: [OURS]});
});

test('a message to a page is dropped if the view shows another site by then', () => {
  const page = createRef<PageHandle>();
  render(<WebPage ref={page} url={`${OURS}/form`} />);
  // The query differs from the loaded address, but only the origin counts. The quotes in the text
  // check that it is escaped within the script.
  page.current?.post('a "text"', `${OURS}/form?x=1`);
  page.current?.run('tell("secret")', `${OURS}/form`);
  expect(mockView.ran.flatMap(script => receivedAt(script, OURS))).toEqual(['a "text"', 'secret']);
  // The same scripts now run as if the view had moved to the other site before they arrived.
  expect(mockView.ran.flatMap(script => receivedAt(script, STRANGERS))).toEqual([]);
});

test.each(['', '?locale=th', 'javascript:alert(1)', 'file:///data/x'])('the web view does not load "%s"', url => {
  render(<WebPage url={url} />);
  expect(mockView.props.source).toBeUndefined();
});
