import * as v from '@badrap/valita';
import {useRoute} from '@react-navigation/native';
import {useMemo, useRef} from 'react';

import {isE2E} from '@/base/build';
import {resetDeeplink} from '@/base/deepLinks';
import {useAppSelector} from '@/store/hooks';
import {useLeaveScreen} from '@/ui/useLeaveScreen';

import {BridgedPage, type PageControls, type WebPageProps} from './BridgedPage';
import {createSignRequestHandler, withPayload} from './messageHandlers';
import {BACK_INTERCEPTOR_MESSAGE, MESSAGE, type PageMessage, SUCCESS} from './messages';
import {mockE2EFileUpload} from './mockE2EFileUpload';
import {addParams} from './pageAddress';

type Props = {
  /** Route params and the language are added to it. */
  url: string;
  /** Any value shows a close button. */
  headerRight?: unknown;
  /**
   * Called with the messages of the platform's pages. The text "success" is no JSON, so it causes two calls: with the
   * text, and with an empty message.
   */
  onMessage?: (message: PageMessage | typeof SUCCESS) => void;
  /** Replaces what the back arrow does. `null` hides the arrow. */
  onPressArrow?: (() => void) | null;
  testID?: string;
  /** If set, the page stays at `url`. Called with the other addresses that it opens. */
  onLoadNewUrl?: (url: string) => void;
  webviewProps?: Partial<WebPageProps>;
};

/** Shows a page of the platform inside a screen. The route "omxWebview" is `OMXWebviewScreen`, a screen of its own. */
export function OMXWebview({url, headerRight, onMessage, onPressArrow, testID, onLoadNewUrl, webviewProps}: Props) {
  const {params, path} = useRoute();
  const address = useMemo(() => addParams(url, params, path !== undefined), [url, params, path]);
  const candidateId = useAppSelector(state => state.bnpl.value?.candidateId) ?? '';
  const leave = useLeaveScreen();
  const interceptsBack = useRef(false);

  const close = () => {
    resetDeeplink();
    leave();
  };
  const stepBack = ({canGoBack, goBack}: PageControls) => {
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
