import {useEffect, useEffectEvent, useImperativeHandle, useRef} from 'react';
import {StyleSheet, View} from 'react-native';

import type {CanShow, FailIfPageMissing, WebPageView} from './types';

export const canShow: CanShow = url => {
  const {protocol, origin} = URL.canParse(url) ? new URL(url) : location;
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
  const pageOrigin = useRef(url);

  useImperativeHandle(ref, () => ({
    run: () => {},
    post: (text, url) => frame.current?.contentWindow?.postMessage(text, url),
    load: url => {
      if (frame.current && canShow(url)) frame.current.src = url;
    },
    goBack: () => {},
  }));

  const report = (origin: string, isLoading: boolean) => {
    pageOrigin.current = origin;
    onState?.({url: origin, canGoBack: false, isLoading});
  };

  const onWindowMessage = useEffectEvent(({source, origin, data}: MessageEvent) => {
    if (!source || source !== frame.current?.contentWindow || typeof data !== 'string') return;
    if (origin !== pageOrigin.current) report(origin, false);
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
          allow={
            canShow(url) && deviceSites.includes(new URL(url, location.href).origin) ? 'camera; geolocation' : undefined
          }
          // "allow-same-origin" lets the page use the storage of its own site. Without "allow-top-navigation" it can't
          // replace the app.
          // oxlint-disable-next-line react/iframe-missing-sandbox -- both together only harm between pages of one origin
          sandbox="allow-scripts allow-same-origin allow-forms allow-popups allow-popups-to-escape-sandbox allow-downloads allow-modals"
          src={url}
          style={{flex: 1, width: '100%', border: 0}}
          // The name of the site, until the page has sent its title.
          title={title || new URL(url).host}
          // The address is unknown now: the user may have followed a link to any site.
          onLoad={() => report('', false)}
        />
      )}
    </View>
  );
};

const styles = StyleSheet.create({place: {flex: 1}});
