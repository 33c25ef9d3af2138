import {useEffect, useEffectEvent, useImperativeHandle, useRef} from 'react';
import {StyleSheet, View} from 'react-native';

import type {CanShow, FailIfPageMissing, WebPageView} from './types';

export const canShow: CanShow = url => {
  if (!URL.canParse(url)) return false;
  const {protocol, origin} = new URL(url);
  return /^https?:$/.test(protocol) && origin !== location.origin;
};

export const failIfPageMissing: FailIfPageMissing = async url => {
  // Most other sites don't let the app read their response. A "no-cors" request still fails if there is no response.
  const {type, ok, status} = await fetch(url).catch(() => fetch(url, {mode: 'no-cors'}));
  if (type !== 'opaque' && !ok) throw new Error(`The page answers ${status}`);
};

/** Shows the page in an iframe. Browsers give the app no access to its content, scroll position or links. */
export const WebPage: WebPageView = ({ref, url, deviceSites = [], onMessage, onState, title, style, testID}) => {
  const frame = useRef<HTMLIFrameElement>(null);
  /** The `url` of the last `onState`: an origin, or "" while the address is unknown. At first the prop. */
  const reportedUrl = useRef(url);

  useImperativeHandle(ref, () => ({
    run: () => {},
    post: (text, siteUrl) => frame.current?.contentWindow?.postMessage(text, siteUrl),
    load: newUrl => {
      if (frame.current && canShow(newUrl)) frame.current.src = newUrl;
    },
    goBack: () => {},
  }));

  const report = (pageUrl: string) => {
    reportedUrl.current = pageUrl;
    onState?.({url: pageUrl, canGoBack: false, isLoading: false});
  };

  const onWindowMessage = useEffectEvent(({source, origin, data}: MessageEvent) => {
    if (!source || source !== frame.current?.contentWindow || typeof data !== 'string') return;
    if (origin !== reportedUrl.current) report(origin);
    onMessage?.(data, origin);
  });
  useEffect(() => {
    window.addEventListener('message', onWindowMessage);
    return () => window.removeEventListener('message', onWindowMessage);
  }, []);

  return (
    <View style={[styles.place, style]} testID={testID}>
      {canShow(url) && (
        <iframe
          ref={frame}
          allow={deviceSites.includes(new URL(url).origin) ? 'camera; geolocation' : undefined}
          // "allow-same-origin" lets the page use the storage of its own site. Without "allow-top-navigation" it can't
          // replace the app.
          // oxlint-disable-next-line react/iframe-missing-sandbox -- both together only harm between pages of one origin
          sandbox="allow-scripts allow-same-origin allow-forms allow-popups allow-popups-to-escape-sandbox allow-downloads allow-modals"
          src={url}
          style={{flex: 1, width: '100%', border: 0}}
          // The name of the site, until the page has sent its title.
          title={title || new URL(url).host}
          // The address is unknown now: the user may have followed a link to any site.
          onLoad={() => report('')}
        />
      )}
    </View>
  );
};

const styles = StyleSheet.create({place: {flex: 1}});
