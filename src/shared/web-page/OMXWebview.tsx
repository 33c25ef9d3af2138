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
  /** The page's address. The parameters of the screen's route and the language are added to it. */
  url: string;
  /** Set: the header has a close button from the start. */
  headerRight?: unknown;
  /** Hears what the platform's pages say: their messages, and the bare text "success". */
  onMessage?: (message: PageMessage | typeof SUCCESS) => void;
  /** What the arrow in the header does, in place of a step back in the page or out of it. `null`: there is none. */
  wayBack?: (() => void) | null;
  testID?: string;
  /** Takes all addresses that the page wants to go on to. */
  onLoadNewUrl?: (url: string) => void;
  /** Win over the settings that all pages have. */
  webviewProps?: Partial<WebPageProps>;
};

/** In an address a record travels as its JSON text. */
const asText = (value: unknown) => (isRecord(value) ? JSON.stringify(value) : value);

const holdsToken = (url: string) => url.includes('#rtoken=');

/** A page that signs itself in by its address may send its reader on to what a parameter names, and the token with them. */
const isNoAddress = (value: unknown) => [value].flat().every(one => !/[%:/\\]|\w\.[a-z]{2}/i.test(String(one)));

/** Without an address of its own there is no page: what is added to it would be one of the app's. */
function withParams(url: string, params: object = {}, isLinked = false): string {
  const isKept = isLinked && holdsToken(url) ? isNoAddress : () => true;
  const texts = Object.entries(params)
    .filter(([, value]) => isKept(value))
    .map(([name, value]) => [name, asText(value)]);
  return url && buildUrlWithParams(url, Object.fromEntries(texts), currentLocale());
}

/** A page of the platform inside a screen, whose header it takes over while it is shown. */
export function OMXWebview({url, headerRight, onMessage, wayBack, testID, onLoadNewUrl, webviewProps}: Props) {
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
        if (!interceptsBack.current || !page.ask(BACK_INTERCEPTOR_MESSAGE.INVALIDATE)) stepBack(page);
      }}
      onClose={close}
      onLoadNewUrl={onLoadNewUrl}
      onMessage={onMessage}
      onText={text => text === SUCCESS && onMessage?.(SUCCESS)}
      reactions={page => ({
        [MESSAGE.CLOSE]: close,
        [MESSAGE.REQUEST_ARTISEL_TOKEN]: createSignRequestHandler(true),
        [BACK_INTERCEPTOR_MESSAGE.SET_SHOULD_INTERCEPT_BACK]: withPayload(v.boolean(), isOn => {
          interceptsBack.current = isOn;
        }),
        [BACK_INTERCEPTOR_MESSAGE.FORCE_BACK]: () => stepBack(page),
      })}
      testID={testID}
      url={address}
      wayBack={wayBack}
      webviewProps={webviewProps}
    />
  );
}
