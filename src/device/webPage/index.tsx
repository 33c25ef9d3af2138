import {useImperativeHandle, useRef, useState} from 'react';
import {Platform} from 'react-native';
import {WebView} from 'react-native-webview';

import type {CanShow, FailIfPageMissing, PageState, WebPageView} from './types';

export const canShow: CanShow = url => /^https?:\/\//i.test(url);

/** Phones report a missing page by `onError`. */
export const failIfPageMissing: FailIfPageMissing = async () => {};

/**
 * Returns a script that does nothing on other sites, since the view may show another site by the time the script
 * arrives. The check is safe: no page can change its `location.origin`.
 */
function onlyOnSite(siteUrl: string, script: string) {
  const origin = URL.canParse(siteUrl) ? new URL(siteUrl).origin : '';
  return `if (location.origin === ${JSON.stringify(origin)}) {\n${script}\n}`;
}

/**
 * Returns the script of `scriptFor` for the page that is loading or shown, and a function that sets this page's
 * address. A new `url` prop sets it, too.
 */
function useSiteScript(url: string, scriptFor?: (url: string) => string | undefined) {
  const [{urlProp, pageUrl}, setPage] = useState({urlProp: url, pageUrl: url});
  const setPageUrl = (newUrl: string) => setPage({urlProp: url, pageUrl: newUrl});
  if (urlProp !== url) setPageUrl(url);
  const script = scriptFor?.(pageUrl);
  return [script && onlyOnSite(pageUrl, script), setPageUrl] as const;
}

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
    run: (code, siteUrl) => view.current?.injectJavaScript(onlyOnSite(siteUrl, code)),
    post: (text, siteUrl) => {
      const event = `new MessageEvent('message', {data: ${JSON.stringify(text)}})`;
      view.current?.injectJavaScript(onlyOnSite(siteUrl, `${receiver}.dispatchEvent(${event});`));
    },
    load: newUrl => {
      if (canShow(newUrl)) view.current?.injectJavaScript(`location.href = ${JSON.stringify(newUrl)};`);
    },
    goBack: () => view.current?.goBack(),
  }));

  const [siteScript, setPageUrl] = useSiteScript(url, scriptFor);

  const report = (page: Pick<PageState, 'url' | 'canGoBack'>, isLoading: boolean) =>
    onState?.({url: page.url, canGoBack: page.canGoBack, isLoading});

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
      injectedJavaScriptBeforeContentLoaded={siteScript}
      injectedJavaScript={[siteScript, script].filter(Boolean).join('\n')}
      onMessage={({nativeEvent}) => onMessage?.(nativeEvent.data, nativeEvent.url)}
      onShouldStartLoadWithRequest={request => {
        // Frames inside the page may load anything.
        if (request.isTopFrame === false) return true;
        if (mayLoad && !mayLoad(request)) return false;
        setPageUrl(request.url);
        return true;
      }}
      onLoadStart={({nativeEvent}) => setPageUrl(nativeEvent.url)}
      onNavigationStateChange={state => report(state, state.loading)}
      onLoadProgress={({nativeEvent}) => report(nativeEvent, nativeEvent.progress < 1)}
      onError={({nativeEvent}) => {
        // On iOS, a failed load causes no other event that would end the loading state.
        report(nativeEvent, false);
        onError?.(nativeEvent);
      }}
      // An HTTP error counts as a failure, although the server may send a page with it.
      onHttpError={({nativeEvent: error}) =>
        onError?.({code: error.statusCode, url: error.url, description: error.description})
      }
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
