import * as v from '@badrap/valita';
import {useIsFocused} from '@react-navigation/native';
import {type ComponentProps, useEffect, useEffectEvent, useMemo, useRef, useState} from 'react';

import {isE2E} from '@/base/build';
import {orElse, tryRead} from '@/base/shape';
import {userLog} from '@/base/userLog';
import {useDefaultAllowsInlineMediaPlaybackAsEnabled} from '@/config/flags';
import {isPlatformPage} from '@/config/platformPages';
import {backKey} from '@/device/backKey';
import {facts} from '@/device/facts';
import {canShow, WebPage} from '@/device/webPage';
import type {PageHandle} from '@/device/webPage/types';
import {actionsDebug} from '@/services/api/operations/debug';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {commonMessageHandlers, type MessageHandlers, withPayload} from './messageHandlers';
import {GET_CONTEXT, MESSAGE, type PageMessage} from './messages';
import {onShouldStartLoadWithRequest} from './onShouldStartLoadWithRequest';
import {onWebviewError} from './onWebviewError';
import {PageFrame} from './PageFrame';
import {buildPageBridgeScript, pageAnswers, updateGetTokenWindowApi} from './pageBridge';
import {usePageContext} from './usePageContext';
import {usePageHeader} from './usePageHeader';
import {getOMXUserAgent, useAppInUserAgent} from './userAgent';
import {useSitesWithDeviceAccess} from './useSitesWithDeviceAccess';

export type WebPageProps = ComponentProps<typeof WebPage>;

/** What the screen around a page can do with it. */
export type Page = {
  canGoBack: boolean;
  goBack: () => void;
  load: (url: string) => void;
  /** Puts the user's wish to leave to the page. Answers false where nobody would hear it: then the screen decides. */
  ask: (question: string) => boolean;
};

type Props = {
  url: string;
  title?: string;
  hasCloseButton: boolean;
  /** Whether the page may put a button of its own where the close button is missing. */
  allowsCustomButton?: boolean;
  candidateId?: string;
  /** Runs in front of each script of the app. */
  firstScript?: string;
  onLoadNewUrl?: (url: string) => void;
  onBack: (page: Page) => void;
  wayBack?: (() => void) | null;
  onClose: (page: Page) => void;
  /** Beyond those that all pages have in common. */
  reactions: (page: Page) => MessageHandlers;
  /** Hears each text of the platform's pages before the app acts on it. */
  onText?: (text: string) => void;
  /** Hears it afterwards, read. */
  onMessage?: (message: PageMessage) => void;
  webviewProps?: Partial<WebPageProps>;
  testID?: string;
};

const message = v.object({action: orElse(v.string(), undefined)}).rest(v.unknown());

function readMessage(text: string): PageMessage {
  try {
    return tryRead(message, JSON.parse(text)) ?? {};
  } catch {
    return {};
  }
}

/** A living page answers a question with some message, be it that it wants to go on deciding. */
const LONGEST_SILENCE = 1000;

/**
 * A web page with a header of its own. Pages of the platform get the bridge to the app, and with it the session's token;
 * others get nothing, and the app doesn't listen to them.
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
  wayBack,
  onClose,
  reactions,
  onText,
  onMessage,
  webviewProps,
  testID,
}: Props) {
  const dispatch = useAppDispatch();
  const isFocused = useIsFocused();
  const platform = useAppSelector(({config}) => config.value?.omxConfig.omxWebviewDomains);
  const isAllowed = (address: string) => isPlatformPage(address, platform);

  const view = useRef<PageHandle>(null);
  const shownUrl = useRef(url);
  const [headerUrl, setHeaderUrl] = useState(url);
  const askedAt = useRef<number>(undefined);
  const hasCustomClose = useRef(false);
  const [canGoBack, setCanGoBack] = useState(false);
  const [isLoaded, setIsLoaded] = useState(false);

  const context = usePageContext(candidateId);
  const sitesWithDeviceAccess = useSitesWithDeviceAccess();
  const {token} = context;
  /** What a page in a browser has got. Like on phones only the token follows: its shop stays the one that it began with. */
  const givenContext = useRef(context);
  const asScript = (script: string) => (firstScript ? `${firstScript};${script}` : script);
  const pageScript = useMemo(() => buildPageBridgeScript(context), [context]);

  /** Only to the page shown: the one that asked may have gone meanwhile. */
  const post = (action: string, payload?: unknown) => {
    if (!isAllowed(shownUrl.current)) return false;
    view.current?.post(JSON.stringify({action, payload}), shownUrl.current);
    return true;
  };

  const page: Page = {
    canGoBack,
    goBack: () => view.current?.goBack(),
    load: address => view.current?.load(address),
    ask: question => {
      const now = performance.now();
      if (askedAt.current !== undefined && now - askedAt.current > LONGEST_SILENCE) return false;
      if (!post(question)) return false;
      askedAt.current ??= now;
      return true;
    },
  };

  const back = () => onBack(page);
  const close = () => {
    if (!hasCustomClose.current || !page.ask(MESSAGE.CUSTOM_CLOSE_CALLBACK)) onClose(page);
  };
  const {title, headerReactions} = usePageHeader({
    shownUrl: headerUrl,
    title: firstTitle,
    hasCloseButton,
    canGoBack,
    onBack: back,
    wayBack,
    onClose: close,
    allowsCustomButton,
    onNavigate: page.load,
  });

  const pressBackKey = useEffectEvent(back);
  useEffect(() => {
    if (!isFocused) return undefined;
    return backKey.subscribe(() => {
      pressBackKey();
      return true;
    });
  }, [isFocused]);

  const note = useEffectEvent((value: string) => {
    if (isAllowed(shownUrl.current) && !isE2E()) userLog.record('webview', value);
  });
  useEffect(() => note('injectJavascript'), [pageScript]);

  const renewToken = useEffectEvent(() => {
    if (!isAllowed(shownUrl.current)) return;
    view.current?.run(asScript(updateGetTokenWindowApi(token)), shownUrl.current);
    if (facts.os === 'web') post(GET_CONTEXT, pageAnswers({...givenContext.current, token}));
    note('injectJavascript on use effect');
  });
  useEffect(() => renewToken(), [token]);

  const hear = async (text: string, from: string) => {
    if (!isAllowed(from)) return;
    askedAt.current = undefined;
    onText?.(text);
    const message = readMessage(text);
    const all: MessageHandlers = {
      ...commonMessageHandlers,
      ...headerReactions,
      [GET_CONTEXT]: () => {
        givenContext.current = context;
        post(GET_CONTEXT, pageAnswers(context));
      },
      [MESSAGE.SET_CUSTOM_CLOSE]: withPayload(v.boolean(), isOn => {
        hasCustomClose.current = isOn;
      }),
      ...reactions(page),
    };
    const {action = '', payload} = message;
    if (Object.hasOwn(all, action)) await all[action]?.(payload, post);
    onMessage?.(message);
    dispatch(actionsDebug.addLogWebviewMessage(message));
  };

  const inlineMedia = useDefaultAllowsInlineMediaPlaybackAsEnabled();
  return (
    <PageFrame isLoading={!isLoaded && canShow(url)}>
      <WebPage
        ref={view}
        {...useAppInUserAgent(getOMXUserAgent())}
        allowsInlineMediaPlayback={inlineMedia || undefined}
        deviceSites={sitesWithDeviceAccess}
        javaScriptCanOpenWindowsAutomatically
        mayLoad={request => onShouldStartLoadWithRequest(request, url, onLoadNewUrl)}
        minimumFontSize={isE2E() ? undefined : 1}
        onError={onWebviewError}
        onMessage={hear}
        onState={state => {
          shownUrl.current = state.url;
          setHeaderUrl(state.url);
          setCanGoBack(state.canGoBack);
          if (!state.isLoading) setIsLoaded(true);
        }}
        scriptFor={address => (isAllowed(address) ? asScript(pageScript) : undefined)}
        testID={testID}
        title={title}
        url={url}
        {...webviewProps}
      />
    </PageFrame>
  );
}
