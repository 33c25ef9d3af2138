import * as v from '@badrap/valita';
import {useRoute} from '@react-navigation/native';
import {useMemo, useRef} from 'react';

import {isE2E} from '@/base/build';
import {resetDeeplink} from '@/base/deepLinks';
import {isRecord} from '@/base/shape';
import {buildUrlWithParams} from '@/base/url';
import {currentLocale} from '@/i18n/i18n';
import {useAppSelector} from '@/store/hooks';
import {useLeaveScreen} from '@/ui/useLeaveScreen';

import {BridgedPage, type Page, type WebPageProps} from './BridgedPage';
import {createSignRequestHandler, withPayload} from './messageHandlers';
import {BACK_INTERCEPTOR_MESSAGE, MESSAGE, type PageMessage, SUCCESS} from './messages';
import {mockE2EFileUpload} from './mockE2EFileUpload';

type Props = {
  /** Route params and the language are added to it. */
  url: string;
  /** Any value shows a close button. */
  headerRight?: unknown;
  /** Called with the messages of the platform's pages, and with the text "success". */
  onMessage?: (message: PageMessage | typeof SUCCESS) => void;
  /** Replaces what the back arrow does. `null` hides the arrow. */
  onPressArrow?: (() => void) | null;
  testID?: string;
  /** If set, the page stays at `url`. Called with the other addresses that it opens. */
  onLoadNewUrl?: (url: string) => void;
  webviewProps?: Partial<WebPageProps>;
};

/** Returns records as JSON. */
const toParameter = (value: unknown) => (isRecord(value) ? JSON.stringify(value) : value);

const holdsToken = (url: string) => url.includes('#rtoken=');

/** Matches parts of addresses, such as "://" and "site.com". Also "%", since "%3A" stands for a colon. */
const addressPart = /[%:/\\]|\w\.[a-z]{2}/i;

const mayBeAddress = (value: unknown) => [value].flat().some(one => addressPart.test(String(one)));

/** Adds route params and the language to an address. `isLinked`: a deep link has opened the screen. */
function withParams(url: string, params: object = {}, isLinked = false): string {
  if (!url) return url;
  // If the address has the session's token, the page could pass the token on to an address in its parameters. So leave
  // out all addresses that come from a deep link.
  const dropsAddresses = isLinked && holdsToken(url);
  const parameters = Object.entries(params)
    .filter(([, value]) => !(dropsAddresses && mayBeAddress(value)))
    .map(([name, value]) => [name, toParameter(value)]);
  return buildUrlWithParams(url, Object.fromEntries(parameters), currentLocale());
}

/** Shows a page of the platform inside a screen. The route "omxWebview" is `OMXWebviewScreen`, a screen of its own. */
export function OMXWebview({url, headerRight, onMessage, onPressArrow, testID, onLoadNewUrl, webviewProps}: Props) {
  const {params, path} = useRoute();
  const address = useMemo(() => withParams(url, params, path !== undefined), [url, params, path]);
  const candidateId = useAppSelector(state => state.bnpl.value?.candidateId) ?? '';
  const leave = useLeaveScreen();
  const interceptsBack = useRef(false);

  const close = () => {
    resetDeeplink();
    leave();
  };
  const stepBack = ({canGoBack, goBack}: Page) => {
    if (!canGoBack) {
      close();
      return;
    }
    resetDeeplink();
    goBack();
  };

  return (
    <BridgedPage
      candidateId={candidateId}
      firstScript={isE2E() ? mockE2EFileUpload : undefined}
      hasCloseButton={Boolean(headerRight)}
      onBack={page => {
        const doesPageDecide = interceptsBack.current && page.askToLeave(BACK_INTERCEPTOR_MESSAGE.INVALIDATE);
        if (!doesPageDecide) stepBack(page);
      }}
      onClose={close}
      onLoadNewUrl={onLoadNewUrl}
      onMessage={onMessage}
      onText={text => text === SUCCESS && onMessage?.(SUCCESS)}
      messageHandlers={page => ({
        [MESSAGE.CLOSE]: close,
        [MESSAGE.REQUEST_ARTISEL_TOKEN]: createSignRequestHandler(true),
        [BACK_INTERCEPTOR_MESSAGE.SET_SHOULD_INTERCEPT_BACK]: withPayload(v.boolean(), isOn => {
          interceptsBack.current = isOn;
        }),
        [BACK_INTERCEPTOR_MESSAGE.FORCE_BACK]: () => stepBack(page),
      })}
      testID={testID}
      url={address}
      onPressArrow={onPressArrow}
      webviewProps={webviewProps}
    />
  );
}
