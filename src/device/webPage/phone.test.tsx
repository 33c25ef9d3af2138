import vm from 'node:vm';
import {act, render} from '@testing-library/react-native';
import {createRef} from 'react';
import type {WebViewProps} from 'react-native-webview';

import type {PageHandle, WebPageView} from './types';

const OURS = 'https://ours.example';
const STRANGERS = `${OURS}.evil.example`;

/** The system's web view: what it was last drawn with, and the scripts that it was told to run. */
const mockView: {props: WebViewProps; ran: string[]} = {props: {}, ran: []};

function MockWebView({ref, ...props}: WebViewProps & {ref: {current: unknown}}) {
  mockView.props = props;
  ref.current = {injectJavaScript: (script: string) => mockView.ran.push(script)};
  return null;
}
jest.mock('react-native-webview', () => ({WebView: MockWebView}));

const {WebPage}: {WebPage: WebPageView} = jest.requireActual('./index.tsx');

/** What a page of that origin finds out when the script runs in it. */
function receivedAt(script: string | undefined, origin: string) {
  const received: unknown[] = [];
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
  vm.runInNewContext(script ?? '', page);
  return received;
}

const scripts = () => [mockView.props.injectedJavaScriptBeforeContentLoaded, mockView.props.injectedJavaScript];
const event = <Handler,>(nativeEvent: object) => ({nativeEvent}) as Handler;

test("a script reaches the pages that it is for, and never a stranger's", () => {
  const scriptFor = (url: string) => (url.startsWith(`${OURS}/`) ? 'tell("secret")' : undefined);
  render(<WebPage scriptFor={scriptFor} url={`${OURS}/form`} />);
  for (const script of scripts()) {
    expect([receivedAt(script, OURS), receivedAt(script, STRANGERS)]).toEqual([['secret'], []]);
  }

  const requestLoad = (url: string, isTopFrame: boolean) =>
    act(() => void mockView.props.onShouldStartLoadWithRequest?.({url, isTopFrame} as never));
  requestLoad(`${STRANGERS}/frame`, false);
  expect(receivedAt(scripts()[0], OURS)).toEqual(['secret']);
  requestLoad(`${STRANGERS}/`, true);
  expect(scripts()).toEqual([undefined, '']);
  // The way back isn't asked for.
  act(() => mockView.props.onLoadStart?.(event({url: `${OURS}/form`})));
  expect(receivedAt(scripts()[0], OURS)).toEqual(['secret']);
});

// By this name the patched view knows them.
test('the view learns which sites may use the camera and the position', () => {
  render(<WebPage deviceSites={[OURS]} url={`${STRANGERS}/`} />);
  expect(mockView.props).toMatchObject({deviceOrigins: [OURS]});
});

test('what is posted to a page is lost when another one has taken its place', () => {
  const page = createRef<PageHandle>();
  render(<WebPage ref={page} url={`${OURS}/form`} />);
  page.current?.post('a "text"', `${OURS}/form?x=1`);
  page.current?.run('tell("secret")', `${OURS}/form`);
  expect(mockView.ran.flatMap(script => receivedAt(script, OURS))).toEqual(['a "text"', 'secret']);
  expect(mockView.ran.flatMap(script => receivedAt(script, STRANGERS))).toEqual([]);
});

test.each(['', '?locale=th', 'javascript:alert(1)', 'file:///data/x'])('loads nothing from "%s"', url => {
  render(<WebPage url={url} />);
  expect(mockView.props.source).toBeUndefined();
});
