import * as v from '@badrap/valita';
import {useIsFocused} from '@react-navigation/native';
import {type ComponentProps, useEffect, useEffectEvent, useRef, useState} from 'react';

import {isE2E} from '@/base/build';
import {tryRead, withFallback} from '@/base/shape';
import {useDefaultAllowsInlineMediaPlaybackAsEnabled} from '@/config/flags';
import {isPlatformPage} from '@/config/platformPages';
import {backKey} from '@/device/backKey';
import {canShow, WebPage} from '@/device/webPage';
import type {PageHandle} from '@/device/webPage/types';
import {actionsDebug} from '@/services/api/operations/debug';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {commonMessageHandlers, type MessageHandlers, withPayload} from './messageHandlers';
import {GET_CONTEXT, MESSAGE, type PageMessage} from './messages';
import {onShouldStartLoadWithRequest} from './onShouldStartLoadWithRequest';
import {onWebviewError} from './onWebviewError';
import {PageFrame} from './PageFrame';
import {usePageContext} from './usePageContext';
import {usePageData} from './usePageData';
import {usePageHeader} from './usePageHeader';
import {getOMXUserAgent, useUserAgentProps} from './userAgent';
import {useSitesWithDeviceAccess} from './useSitesWithDeviceAccess';

export type WebPageProps = ComponentProps<typeof WebPage>;

/** Lets the screen control its web page. */
export type PageControls = {
  canGoBack: boolean;
  goBack: () => void;
  load: (url: string) => void;
  /** Tells the page that the user wants to leave. Returns false if the page can't react: then the screen decides. */
  askToLeave: (action: string) => boolean;
};

type Props = {
  url: string;
  title?: string;
  hasCloseButton: boolean;
  /** The page may replace the close button by its own. */
  allowsCustomButton?: boolean;
  /** Id of the buy-now-pay-later offer. */
  candidateId?: string;
  /** Runs before each injected script. */
  firstScript?: string;
  onLoadNewUrl?: (url: string) => void;
  /** Called when the user presses the back arrow or the back key. */
  onBack: (page: PageControls) => void;
  /** Replaces `onBack` for the arrow, but not for the back key. `null` hides the arrow. */
  onPressArrow?: (() => void) | null;
  onClose: (page: PageControls) => void;
  /** Added to `commonMessageHandlers`. Replaces handlers of the same action. */
  messageHandlers: (page: PageControls) => MessageHandlers;
  /** Called with each text of a platform's page, before the message is handled. */
  onText?: (text: string) => void;
  /** Called after the message was handled. */
  onMessage?: (message: PageMessage) => void;
  webviewProps?: Partial<WebPageProps>;
  testID?: string;
};

const messageSchema = v.object({action: withFallback(v.string(), undefined)}).rest(v.unknown());

function readMessage(text: string): PageMessage {
  try {
    return tryRead(messageSchema, JSON.parse(text)) ?? {};
  } catch {
    return {};
  }
}

/** A page that works sends some message within this time after `askToLeave`, even if it hasn't decided yet. */
const MAX_SILENCE_MS = 1000;

/**
 * A web page that controls its screen's header. Only the platform's pages get the session's token, and can send
 * messages.
 */
export function BridgedPage({
  url,
  title: firstTitle,
  hasCloseButton,
  allowsCustomButton = false,
  candidateId = '',
  firstScript,
  onLoadNewUrl,
  onBack,
  onPressArrow,
  onClose,
  messageHandlers,
  onText,
  onMessage,
  webviewProps,
  testID,
}: Props) {
  const dispatch = useAppDispatch();
  const isFocused = useIsFocused();
  const platformSites = useAppSelector(({config}) => config.value?.omxConfig.omxWebviewDomains);
  const isAllowed = (address: string) => isPlatformPage(address, platformSites);

  const view = useRef<PageHandle>(null);
  const shownUrl = useRef(url);
  /** `shownUrl` as state, for the header. */
  const [headerUrl, setHeaderUrl] = useState(url);
  /** Time of the first `askToLeave` since the page's last message. A press on "back" or "close" looks at it. */
  const askedAt = useRef<number>(undefined);
  /** True if the page has asked to decide itself what a press on the close button does. */
  const hasCustomClose = useRef(false);
  const [canGoBack, setCanGoBack] = useState(false);
  const [isLoaded, setIsLoaded] = useState(false);

  const context = usePageContext(candidateId);
  const sitesWithDeviceAccess = useSitesWithDeviceAccess();
  /** Returns false if the page isn't the platform's. Such pages get no messages. */
  const post = (action: string, payload?: unknown) => {
    if (!isAllowed(shownUrl.current)) return false;
    view.current?.post(JSON.stringify({action, payload}), shownUrl.current);
    return true;
  };

  const controls: PageControls = {
    canGoBack,
    goBack: () => view.current?.goBack(),
    load: address => view.current?.load(address),
    askToLeave: action => {
      const now = performance.now();
      const isUnresponsive = askedAt.current !== undefined && now - askedAt.current > MAX_SILENCE_MS;
      if (isUnresponsive || !post(action)) return false;
      askedAt.current ??= now;
      return true;
    },
  };

  const back = () => onBack(controls);
  const close = () => {
    const doesPageDecide = hasCustomClose.current && controls.askToLeave(MESSAGE.CUSTOM_CLOSE_CALLBACK);
    if (!doesPageDecide) onClose(controls);
  };
  const {title, headerHandlers} = usePageHeader({
    shownUrl: headerUrl,
    title: firstTitle,
    hasCloseButton,
    canGoBack,
    onBack: back,
    onPressArrow,
    onClose: close,
    allowsCustomButton,
    onNavigate: controls.load,
  });

  const pressBackKey = useEffectEvent(back);
  useEffect(() => {
    if (!isFocused) return undefined;
    return backKey.subscribe(() => {
      pressBackKey();
      return true;
    });
  }, [isFocused]);

  const {pageScript, sendContext} = usePageData({context, firstScript, isAllowed, post, shownUrl, view});

  const handleText = async (text: string, sender: string) => {
    if (!isAllowed(sender)) return;
    askedAt.current = undefined;
    onText?.(text);
    const message = readMessage(text);
    const handlers: MessageHandlers = {
      ...commonMessageHandlers,
      ...headerHandlers,
      [GET_CONTEXT]: sendContext,
      [MESSAGE.SET_CUSTOM_CLOSE]: withPayload(v.boolean(), isOn => {
        hasCustomClose.current = isOn;
      }),
      ...messageHandlers(controls),
    };
    const {action = '', payload} = message;
    if (Object.hasOwn(handlers, action)) await handlers[action]?.(payload, post);
    onMessage?.(message);
    dispatch(actionsDebug.addLogWebviewMessage(message));
  };

  const inlineMedia = useDefaultAllowsInlineMediaPlaybackAsEnabled();
  return (
    <PageFrame isLoading={!isLoaded && canShow(url)}>
      <WebPage
        ref={view}
        {...useUserAgentProps(getOMXUserAgent())}
        allowsInlineMediaPlayback={inlineMedia || undefined}
        deviceSites={sitesWithDeviceAccess}
        javaScriptCanOpenWindowsAutomatically
        mayLoad={request => onShouldStartLoadWithRequest(request, url, onLoadNewUrl)}
        // By default, Android enlarges texts that are smaller than 8.
        minimumFontSize={isE2E() ? undefined : 1}
        onError={onWebviewError}
        onMessage={handleText}
        onState={state => {
          shownUrl.current = state.url;
          setHeaderUrl(state.url);
          setCanGoBack(state.canGoBack);
          if (!state.isLoading) setIsLoaded(true);
        }}
        scriptFor={address => (isAllowed(address) ? pageScript : undefined)}
        testID={testID}
        title={title}
        url={url}
        {...webviewProps}
      />
    </PageFrame>
  );
}
