import {useEffect, useEffectEvent, useImperativeHandle, useRef} from 'react';
import {StyleSheet, View} from 'react-native';

import type {CanShow, LookFor, WebPageView} from './types';

export const canShow: CanShow = url => {
  const {protocol, origin} = URL.canParse(url) ? new URL(url) : location;
  return /^https?:$/.test(protocol) && origin !== location.origin;
};

export const lookFor: LookFor = async url => {
  // Another site may keep to itself what it answers, but not whether it does.
  const {type, ok, status} = await fetch(url).catch(() => fetch(url, {mode: 'no-cors'}));
  if (type !== 'opaque' && !ok) throw new Error(`The page answers ${status}`);
};

/** The page scrolls by itself and opens its links itself: browsers keep its inside from us. */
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
          // Its own origin, never the app's, gives it its storage. It lacks the right to take the app's place in the window.
          // oxlint-disable-next-line react/iframe-missing-sandbox -- both together only harm between pages of one origin
          sandbox="allow-scripts allow-same-origin allow-forms allow-popups allow-popups-to-escape-sandbox allow-downloads allow-modals"
          src={url}
          style={{flex: 1, width: '100%', border: 0}}
          // Until the page has told its title, the site's name stands for it.
          title={title || new URL(url).host}
          // The reader may have gone on to any page.
          onLoad={() => report('', false)}
        />
      )}
    </View>
  );
};

const styles = StyleSheet.create({place: {flex: 1}});
