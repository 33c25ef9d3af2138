import * as v from '@badrap/valita';
import {useState} from 'react';

import {number, read} from '@/base/shape';
import {trackSentryWebViewError} from '@/base/tracking';
import {useFeatureDisabled} from '@/config/flags';
import {facts} from '@/device/facts';
import type {ReadingPlace} from '@/device/webPage/types';
import {DocumentPage} from '@/shared/web-page/DocumentPage';
import {getOMXUserAgent} from '@/shared/web-page/userAgent';

import {isReadToEnd} from './readToEnd';

/** A document that fits the screen never scrolls: it tells its place once it has loaded. */
const tellPlace = `setTimeout(function () {
  var page = document.scrollingElement || document.documentElement;
  window.ReactNativeWebView.postMessage(JSON.stringify({
    offset: page.scrollTop, visibleHeight: window.innerHeight, contentHeight: page.scrollHeight, zoomScale: 1
  }));
}, 100);
true;`;

const Place = v.object({
  offset: number(),
  visibleHeight: number(),
  contentHeight: number(),
  zoomScale: number(),
});

function placeIn(message: string): ReadingPlace | undefined {
  try {
    return read(Place, JSON.parse(message));
  } catch {
    return undefined;
  }
}

type Props = {
  url: string;
  title: string;
  /** Called when the reader has come to the end. */
  onRead: () => void;
};

/** A document of the bank's. It learns nothing of the app. */
export function ConsentDocument({url, title, onRead}: Props) {
  const [isShown, setIsShown] = useState(false);
  const isNamed = useFeatureDisabled('dpq.omx-app.extended-user-agent.disabled');

  const follow = (place: ReadingPlace | undefined) => {
    if (place && isReadToEnd(place)) onRead();
  };

  return (
    <DocumentPage
      onError={error => trackSentryWebViewError({nativeEvent: error})}
      onMessage={message => follow(placeIn(message))}
      onScroll={isShown ? follow : undefined}
      onShown={isThere => {
        setIsShown(isThere);
        // Browsers tell nothing of how far somebody has read.
        if (facts.os === 'web' && isThere) onRead();
      }}
      script={tellPlace}
      testID="consent_document"
      title={title}
      url={url}
      userAgent={isNamed ? getOMXUserAgent() : undefined}
    />
  );
}
