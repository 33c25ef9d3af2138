import {useIsFocused} from '@react-navigation/native';
import {useEffect, useEffectEvent, useLayoutEffect, useRef, useState} from 'react';
import type {Screen} from '@/base/screen';
import {trackSentryWebViewError} from '@/base/tracking';
import {backKey} from '@/device/backKey';
import {facts} from '@/device/facts';
import {canShow, WebPage} from '@/device/webPage';
import type {PageHandle} from '@/device/webPage/types';
import {actionsDebug} from '@/services/api/operations/debug';
import {HeaderCloseButton} from '@/shared/web-page/HeaderCloseButton';
import {PageFrame} from '@/shared/web-page/PageFrame';
import {usePageTitle} from '@/shared/web-page/usePageTitle';
import {useRequestDevicePermissions} from '@/shared/web-page/useRequestDevicePermissions';
import {useUserAgentProps} from '@/shared/web-page/userAgent';
import {isOnSite, useSitesWithDeviceAccess} from '@/shared/web-page/useSitesWithDeviceAccess';
import {useAppDispatch} from '@/store/hooks';
import {type AppPermission, alertMissingPermissions} from '@/ui/appPermission';
import {BackArrow} from '@/ui/BackArrow';
import {useLeaveScreen} from '@/ui/useLeaveScreen';
import {useLeaveUnless} from '@/ui/useLeaveUnless';

type Params = {
  url: string;
  title?: string;
  onMessage?: (text: string) => void;
  /** The back button closes the screen, instead of going back in the page. */
  forceBack?: boolean;
  /** HTTP headers of the first request. */
  header?: Record<string, string>;
  requestPermissions?: AppPermission | AppPermission[];
  testID?: string;
};

/** Forwards messages that a page posts to its own window. */
const forwardMessages = `window.postMessage = data => window.ReactNativeWebView.postMessage(data);
true;`;

function parse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}

/**
 * Shows any web page. The page gets no data from the app, and its messages go only to `onMessage` and the debug log.
 * Deep links can open the screen, too: they pass no functions, and maybe texts instead of records.
 */
const Browser: Screen<Params> = ({navigation, route: {params}}) => {
  const {onMessage, forceBack: backCloses, header, requestPermissions, testID} = params;
  const url = String(params.url ?? '');
  useLeaveUnless(Boolean(url));
  const dispatch = useAppDispatch();
  const leave = useEffectEvent(useLeaveScreen());
  const isFocused = useIsFocused();
  const view = useRef<PageHandle>(null);
  const [isLoading, setIsLoading] = useState(true);
  const [shownUrl, setShownUrl] = useState(url);
  const {title} = usePageTitle(shownUrl, typeof params.title === 'string' ? params.title : '');
  const [canGoBack, setCanGoBack] = useState(false);
  /** True if the back arrow and the back key go back in the page. Otherwise they close the screen. */
  const goesBackInPage = canGoBack && !backCloses;

  const sitesWithDeviceAccess = useSitesWithDeviceAccess();
  useRequestDevicePermissions(isOnSite(url, sitesWithDeviceAccess) && requestPermissions, alertMissingPermissions);
  const userAgentProps = useUserAgentProps(`DPQApp/${facts.appVersion}`);

  const back = useEffectEvent(() => (goesBackInPage ? view.current?.goBack() : leave()));
  useLayoutEffect(() => {
    const backButton = <BackArrow onPress={() => back()} />;
    const closeButton = <HeaderCloseButton onPress={() => leave()} />;
    navigation.setOptions({
      title,
      headerLeft: () => backButton,
      headerRight: () => closeButton,
      gestureEnabled: !canGoBack,
    });
  }, [navigation, canGoBack, title]);

  useEffect(() => {
    if (!isFocused || !goesBackInPage) return undefined;
    return backKey.subscribe(() => {
      view.current?.goBack();
      return true;
    });
  }, [isFocused, goesBackInPage]);

  return (
    <PageFrame isLoading={isLoading && canShow(url)}>
      <WebPage
        ref={view}
        deviceSites={sitesWithDeviceAccess}
        {...userAgentProps}
        headers={typeof header === 'object' ? header : undefined}
        onError={error => trackSentryWebViewError({nativeEvent: error})}
        onMessage={text => {
          if (typeof onMessage === 'function') onMessage(text);
          dispatch(actionsDebug.addLogWebviewMessage(parse(text)));
        }}
        onState={state => {
          setIsLoading(state.isLoading);
          setShownUrl(state.url);
          setCanGoBack(state.canGoBack);
        }}
        script={forwardMessages}
        testID={testID}
        title={title}
        url={url}
      />
    </PageFrame>
  );
};

export default Browser;
