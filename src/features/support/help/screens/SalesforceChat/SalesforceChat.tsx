import {useIsFocused} from '@react-navigation/native';
import {useEffect, useEffectEvent, useLayoutEffect, useRef, useState} from 'react';
import type {Screen, ScreenProps} from '@/base/screen';
import {trackSentryWebViewError} from '@/base/tracking';
import {buildUrlWithParams} from '@/base/url';
import {userLog} from '@/base/userLog';
import {getSalesforceMessagingInAppEnabled, useFeatureDisabled} from '@/config/flags';
import {isPlatformPage, isSameWebPage} from '@/config/platformPages';
import {backKey} from '@/device/backKey';
import {facts} from '@/device/facts';
import {canShow, WebPage} from '@/device/webPage';
import type {PageHandle} from '@/device/webPage/types';
import {currentLocale, t} from '@/i18n/i18n';
import {startNewSalesforceChat} from '@/shared/support/messagingInAppChat';
import {eventSalesforceChat} from '@/shared/support/state/salesforceChat';
import type {SupportChat} from '@/shared/support/supportChat';
import {PageFrame} from '@/shared/web-page/PageFrame';
import {usePageTitle} from '@/shared/web-page/usePageTitle';
import {getOMXUserAgent} from '@/shared/web-page/userAgent';
import {getStore} from '@/store/current';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import type {RootState} from '@/store/types';
import {BackArrow} from '@/ui/BackArrow';
import {useLeaveScreen} from '@/ui/useLeaveScreen';

import {selectChatSettings} from '../../chatSettings';
import {createCustomerChatId} from '../../customerChatId';
import {forgetLiveAgentChat, startLiveAgentChat} from '../../liveAgentChat';
import {getPreChatData} from '../../preChat';

type Params = SupportChat & {
  /** By default the form before the conversation. */
  url?: string;
  /** True for the page after the conversation. */
  postChat?: boolean;
};

/** Deep links can pass a text instead of a record. */
const recordOrNone = <Value extends object>(value?: Value) => (typeof value === 'object' ? value : undefined);

function selectPreChatData(state: RootState, {restaurant, order, useCase = 'GENERAL_INQUIRY', preChatData}: Params) {
  const shop = recordOrNone(restaurant);
  // The store has newer billing data, but only for the managed shop.
  const isManaged = !shop || shop.id === state.restaurant.value?.id;
  return getPreChatData({
    restaurant: shop,
    order: recordOrNone(order),
    useCase,
    preChatData,
    user: state.userSettings.value,
    billingInfo: (isManaged ? state.billingInfo.value : undefined) ?? shop?.billingInfo,
    inDebt: (shop?.gpSummary?.outstandingBalance ?? 0) > 0,
  });
}

const isChatPage = (address: string, state: RootState) => {
  const {preChatUrl, postChatUrl} = selectChatSettings(state);
  const origins = [preChatUrl, postChatUrl].filter(url => URL.canParse(url)).map(url => new URL(url).origin);
  return isPlatformPage(address, origins);
};

function readEventName(text: string): unknown {
  try {
    return JSON.parse(text)?.eventName;
  } catch {
    return undefined;
  }
}

/**
 * Stores a new chat id for the form. The page after the conversation removes the id. `isStored`: false while the store
 * still has an older id.
 */
function useChatId(params: Params) {
  const {postChat} = params;
  const dispatch = useAppDispatch();
  const [newId] = useState(() => createCustomerChatId(getStore().getState()));
  const storedId = useAppSelector(state => state.salesforceChat.value.customerChatId);

  const onMount = useEffectEvent(() => {
    forgetLiveAgentChat();
    if (postChat) return;
    dispatch(eventSalesforceChat.setCustomerChatId(newId));
    const preChatData = selectPreChatData(getStore().getState(), params);
    userLog.record('OMX_APP_PRE_CHAT_DATA', `${preChatData.replaceAll(',', ' ')} ${newId}`);
  });
  const onUnmount = useEffectEvent(() => {
    if (postChat) dispatch(eventSalesforceChat.resetSalesforceChat());
  });
  useEffect(() => {
    onMount();
    return () => onUnmount();
  }, []);
  return {newId, isStored: postChat ? storedId !== undefined : storedId === newId};
}

/** Only pages of the support service can be requested. All other addresses open a new form. */
function useChatUrl(requestedUrl: string, newChatId: string): string {
  const {preChatUrl, postChatUrl} = useAppSelector(selectChatSettings);
  const isSupportPage = [preChatUrl, postChatUrl].some(page => isSameWebPage(page, requestedUrl));
  return isSupportPage ? requestedUrl : buildUrlWithParams(preChatUrl, {customChatId: newChatId}, currentLocale());
}

type Header = Pick<ScreenProps, 'navigation'> & {title: string; canGoBack: boolean; onBack: () => void};

function useHeader({navigation, title, canGoBack, onBack}: Header) {
  const isFocused = useIsFocused();
  const back = useEffectEvent(onBack);
  useLayoutEffect(() => {
    const backButton = <BackArrow onPress={() => back()} testID="header_back_button" />;
    navigation.setOptions({title, headerLeft: () => backButton, gestureEnabled: !canGoBack});
  }, [navigation, canGoBack, title]);
  useEffect(() => {
    if (!isFocused) return undefined;
    return backKey.subscribe(() => {
      back();
      return true;
    });
  }, [isFocused]);
}

const ChatPage: Screen<Params | undefined> = ({navigation, route: {params = {}}}) => {
  const {onLeave} = params;
  const {newId, isStored} = useChatId(params);
  const url = useChatUrl(String(params.url ?? ''), newId);
  const [shownUrl, setShownUrl] = useState(url);
  const {title} = usePageTitle(shownUrl, t('supportCenter.helpCenter.title'));
  const [canGoBack, setCanGoBack] = useState(false);
  const [isLoaded, setIsLoaded] = useState(false);
  const [usesNewerChat] = useState(getSalesforceMessagingInAppEnabled);
  const hasOwnUserAgent = useFeatureDisabled('dpq.omx-app.extended-user-agent.disabled');
  const view = useRef<PageHandle>(null);
  const hasEnded = useRef(false);
  const leave = useLeaveScreen();
  const preChatData = () => selectPreChatData(getStore().getState(), params);

  const leaveAndTellCaller = () => {
    if (typeof onLeave === 'function') onLeave();
    leave();
  };
  const onBack = () => (canGoBack ? view.current?.goBack() : leaveAndTellCaller());
  useHeader({navigation, title, canGoBack, onBack});

  const handleMessage = (text: string, sender: string) => {
    if (hasEnded.current || !isChatPage(sender, getStore().getState())) return;
    const event = readEventName(text);
    hasEnded.current = event === 'launchChat' || event === 'endPrechat' || event === 'endPostchat';
    if (event === 'launchChat') {
      leave();
      void (usesNewerChat ? startNewSalesforceChat() : startLiveAgentChat());
    } else if (event === 'endPrechat') leaveAndTellCaller();
    else if (event === 'endPostchat') leave();
  };

  if (!isStored) return null;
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
const SalesforceChat: Screen<Params | undefined> = props => {
  const {url, useCase, restaurant, order} = props.route.params ?? {};
  return (
    <ChatPage key={JSON.stringify([url, useCase, recordOrNone(restaurant)?.id, recordOrNone(order)?.id])} {...props} />
  );
};

export default SalesforceChat;
