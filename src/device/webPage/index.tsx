import {useImperativeHandle, useRef, useState} from 'react';
import {Platform} from 'react-native';
import {WebView} from 'react-native-webview';

import type {CanShow, LookFor, PageState, WebPageView} from './types';

export const canShow: CanShow = url => /^https?:\/\//i.test(url);

export const lookFor: LookFor = async () => {};

/**
 * The view may have gone on to another site by the time a script arrives. No page can change its `location.origin`, and
 * nothing else runs before it is read.
 */
const onlyAt = (url: string, script: string) =>
  `if (location.origin === ${JSON.stringify(URL.canParse(url) ? new URL(url).origin : '')}) {\n${script}\n}`;

const receiver = Platform.OS === 'android' ? 'document' : 'window';

export const WebPage: WebPageView = ({
  ref,
  url,
  headers,
  scriptFor,
  script,
  onMessage,
  mayLoad,
  onState,
  onError,
  onScroll,
  title,
  deviceSites = [],
  ...rest
}) => {
  const view = useRef<WebView>(null);
  useImperativeHandle(ref, () => ({
    run: (script, url) => view.current?.injectJavaScript(onlyAt(url, script)),
    post: (text, url) => {
      const event = `new MessageEvent('message', {data: ${JSON.stringify(text)}})`;
      view.current?.injectJavaScript(onlyAt(url, `${receiver}.dispatchEvent(${event});`));
    },
    load: url => {
      if (canShow(url)) view.current?.injectJavaScript(`location.href = ${JSON.stringify(url)};`);
    },
    goBack: () => view.current?.goBack(),
  }));

  // The page that the view's scripts are meant for: the next one, as soon as its address is known.
  const [page, setPage] = useState({urlProp: url, url});
  if (page.urlProp !== url) setPage({urlProp: url, url});
  const ownScript = scriptFor?.(page.url);
  const guarded = ownScript && onlyAt(page.url, ownScript);

  const report = ({url, canGoBack}: Pick<PageState, 'url' | 'canGoBack'>, isLoading: boolean) =>
    onState?.({url, canGoBack, isLoading});

  return (
    <WebView
      {...rest}
      // Android gives what the app may use to every page that asks: our patch of the package asks these.
      {...{deviceOrigins: deviceSites}}
      ref={view}
      accessibilityLabel={title || undefined}
      allowsBackForwardNavigationGestures
      geolocationEnabled
      source={canShow(url) ? {uri: url, headers} : undefined}
      injectedJavaScriptBeforeContentLoaded={guarded}
      injectedJavaScript={[guarded, script].filter(Boolean).join('\n')}
      onMessage={({nativeEvent}) => onMessage?.(nativeEvent.data, nativeEvent.url)}
      onShouldStartLoadWithRequest={request => {
        // Frames inside the page load too; they are not the page.
        if (request.isTopFrame === false) return true;
        if (mayLoad && !mayLoad(request)) return false;
        setPage({urlProp: url, url: request.url});
        return true;
      }}
      onLoadStart={({nativeEvent}) => setPage({urlProp: url, url: nativeEvent.url})}
      onNavigationStateChange={state => report(state, state.loading)}
      onLoadProgress={({nativeEvent}) => report(nativeEvent, nativeEvent.progress < 1)}
      onError={({nativeEvent}) => {
        // iOS tells nothing else of a page that didn't come.
        report(nativeEvent, false);
        onError?.(nativeEvent);
      }}
      // An error page of the server's is no page either.
      onHttpError={({nativeEvent: {statusCode: code, url, description}}) => onError?.({code, url, description})}
      onScroll={
        onScroll &&
        (({nativeEvent: {contentOffset, layoutMeasurement, contentSize, zoomScale}}) =>
          onScroll({
            offset: contentOffset.y,
            visibleHeight: layoutMeasurement.height,
            contentHeight: contentSize.height,
            // Only iOS tells it.
            zoomScale: zoomScale ?? 1,
          }))
      }
    />
  );
};
