import {useImperativeHandle, useRef, useState} from 'react';
import {Platform} from 'react-native';
import {WebView} from 'react-native-webview';

import type {CanShow, FailIfPageMissing, PageState, WebPageView} from './types';

export const canShow: CanShow = url => /^https?:\/\//i.test(url);

export const failIfPageMissing: FailIfPageMissing = async () => {};

/**
 * Returns a script that runs only on the site of `url`: the view may show another site by the time the script arrives.
 * The check is safe, since no page can change its `location.origin`.
 */
const onlyAt = (url: string, script: string) =>
  `if (location.origin === ${JSON.stringify(URL.canParse(url) ? new URL(url).origin : '')}) {\n${script}\n}`;

/** The object on which pages listen for messages of the app. */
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

  // The page that is loading, or is shown. `scriptFor` is called with its address. A new `url` prop replaces the page.
  const [page, setPage] = useState({urlProp: url, url});
  if (page.urlProp !== url) setPage({urlProp: url, url});
  const ownScript = scriptFor?.(page.url);
  const guarded = ownScript && onlyAt(page.url, ownScript);

  const report = ({url, canGoBack}: Pick<PageState, 'url' | 'canGoBack'>, isLoading: boolean) =>
    onState?.({url, canGoBack, isLoading});

  return (
    <WebView
      {...rest}
      // Android gives every page the same access to camera and position as the app. Our patch of the package restricts
      // the access to these sites. The package's types don't know this prop.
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
        // Frames inside the page may load anything.
        if (request.isTopFrame === false) return true;
        if (mayLoad && !mayLoad(request)) return false;
        setPage({urlProp: url, url: request.url});
        return true;
      }}
      onLoadStart={({nativeEvent}) => setPage({urlProp: url, url: nativeEvent.url})}
      onNavigationStateChange={state => report(state, state.loading)}
      onLoadProgress={({nativeEvent}) => report(nativeEvent, nativeEvent.progress < 1)}
      onError={({nativeEvent}) => {
        // On iOS, a failed load causes no other event that would end the loading state.
        report(nativeEvent, false);
        onError?.(nativeEvent);
      }}
      // An HTTP error counts as a failure, although the server may send a page with it.
      onHttpError={({nativeEvent: {statusCode: code, url, description}}) => onError?.({code, url, description})}
      onScroll={
        onScroll &&
        (({nativeEvent: {contentOffset, layoutMeasurement, contentSize, zoomScale}}) =>
          onScroll({
            offset: contentOffset.y,
            visibleHeight: layoutMeasurement.height,
            contentHeight: contentSize.height,
            // Only iOS reports the zoom.
            zoomScale: zoomScale ?? 1,
          }))
      }
    />
  );
};
