/*
 * Shows the support service's web form or closing page, passes it the pre-chat data and reacts to
 * the events it posts back. The chat id comes first: until the store holds it, nothing is
 * rendered. The address then decides between a requested support page and a new form, and the
 * page's state reports drive the title, the back button and the loading state. The first closing
 * event leaves the screen, and `launchChat` also starts the conversation. The outer component only
 * picks a key, which decides when all this state starts afresh.
 */
import {useRef, useState} from 'react';
import type {Screen} from '@/base/screen';
import {trackSentryWebViewError} from '@/base/tracking';
import {getSalesforceMessagingInAppEnabled, useFeatureDisabled} from '@/config/flags';
import {facts} from '@/device/facts';
import {canShow, WebPage} from '@/device/webPage';
import type {PageHandle} from '@/device/webPage/types';
import {t} from '@/i18n/i18n';
import {startNewSalesforceChat} from '@/shared/support/messagingInAppChat';
import {PageFrame} from '@/shared/web-page/PageFrame';
import {usePageTitle} from '@/shared/web-page/usePageTitle';
import {getOMXUserAgent} from '@/shared/web-page/userAgent';
import {getStore} from '@/store/current';
import {useLeaveScreen} from '@/ui/useLeaveScreen';

import {startLiveAgentChat} from '../../liveAgentChat';
import {isChatPage, useChatUrl} from './chatPages';
import {type ChatParams, recordOrNone, selectPreChatData} from './chatParams';
import {useChatHeader} from './useChatHeader';
import {useChatId} from './useChatId';

/**
 * A page can post any text. Text that isn't JSON gives undefined, and so does the valid JSON
 * `null`, thanks to `?.`. The caller then ignores the message like an unknown event.
 */
function readEventName(text: string): unknown {
  try {
    return JSON.parse(text)?.eventName;
  } catch {
    return undefined;
  }
}

const ChatPage: Screen<ChatParams | undefined> = ({navigation, route: {params = {}}}) => {
  const {onLeave} = params;
  const {newId, isReady} = useChatId(params);
  const url = useChatUrl(String(params.url ?? ''), newId);
  // Follows the page as the user moves through it, so that the title fits what is shown. `url`
  // stays the address that the web view was asked to open.
  const [shownUrl, setShownUrl] = useState(url);
  const {title} = usePageTitle(shownUrl, t('supportCenter.helpCenter.title'));
  const [canGoBack, setCanGoBack] = useState(false);
  const [isLoaded, setIsLoaded] = useState(false);
  // The flag is read once, when the screen mounts, so a later change of the flag can't switch the
  // kind of chat while the form is open.
  const [usesNewerChat] = useState(getSalesforceMessagingInAppEnabled);
  const hasOwnUserAgent = useFeatureDisabled('dpq.omx-app.extended-user-agent.disabled');
  const view = useRef<PageHandle>(null);
  // A ref changes at once, without waiting for a render, so a second closing event that arrives
  // right after the first is already ignored.
  const hasEnded = useRef(false);
  const leave = useLeaveScreen();
  // A function, so that the store is read when the data is sent. The JSON text goes into the
  // script unquoted, where it reads as an object literal.
  const preChatData = () => selectPreChatData(getStore().getState(), params);

  // Used when the user backs out or the form reports `endPrechat`. `launchChat` and `endPostchat`
  // leave without calling `onLeave`.
  const leaveAndTellCaller = () => {
    if (typeof onLeave === 'function') onLeave();
    leave();
  };
  const onBack = () => (canGoBack ? view.current?.goBack() : leaveAndTellCaller());
  useChatHeader({navigation, title, canGoBack, onBack});

  const handleMessage = (text: string, sender: string) => {
    if (hasEnded.current || !isChatPage(sender, getStore().getState())) return;
    const event = readEventName(text);
    if (event !== 'launchChat' && event !== 'endPrechat' && event !== 'endPostchat') return;
    // Set only after the event is known to be a closing one. Other messages pass without using up
    // the single chance to close.
    hasEnded.current = true;
    if (event === 'endPrechat') {
      leaveAndTellCaller();
      return;
    }
    leave();
    if (event === 'launchChat') void (usesNewerChat ? startNewSalesforceChat() : startLiveAgentChat());
  };

  // Must stay below the hooks, since React needs the same hooks in each render.
  if (!isReady) return null;
  return (
    <PageFrame isLoading={!isLoaded && canShow(url)}>
      <WebPage
        ref={view}
        onError={error => trackSentryWebViewError({nativeEvent: error})}
        onMessage={handleMessage}
        onState={state => {
          setCanGoBack(state.canGoBack);
          setShownUrl(state.url);
          if (state.isLoading) return;
          setIsLoaded(true);
          // In browsers, the app can't run scripts in the page, so it sends the data as a message.
          if (facts.os === 'web' && isChatPage(url, getStore().getState())) view.current?.post(preChatData(), url);
        }}
        scriptFor={address =>
          isChatPage(address, getStore().getState())
            ? `if (window.setPrechatData) setPrechatData(${preChatData()});\ntrue;`
            : undefined
        }
        testID="CSChatWebview"
        title={title}
        url={url}
        userAgent={hasOwnUserAgent ? getOMXUserAgent() : undefined}
      />
    </PageFrame>
  );
};

/**
 * The support service's form before a conversation, and its page afterwards. Only these pages get data about the user,
 * shop and order. Another topic, shop or order opens a new form, even if the last form is still open.
 */
const SalesforceChat: Screen<ChatParams | undefined> = props => {
  // A changed key makes React mount a new `ChatPage`, with a new chat id and a cleared `hasEnded`.
  // Only ids are compared for the shop and order, so a fresh copy of the same record keeps the
  // form and what was typed into it.
  const {url, useCase, restaurant, order} = props.route.params ?? {};
  return (
    <ChatPage key={JSON.stringify([url, useCase, recordOrNone(restaurant)?.id, recordOrNone(order)?.id])} {...props} />
  );
};

export default SalesforceChat;
