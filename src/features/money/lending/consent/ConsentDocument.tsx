import * as v from '@badrap/valita';
import {useState} from 'react';

import {number, read} from '@/base/shape';
import {trackSentryWebViewError} from '@/base/tracking';
import {useFeatureDisabled} from '@/config/flags';
import {facts} from '@/device/facts';
import type {ScrollPosition} from '@/device/webPage/types';
import {DocumentPage} from '@/shared/web-page/DocumentPage';
import {getOMXUserAgent} from '@/shared/web-page/userAgent';

import {isReadToEnd} from './readToEnd';

/** Reports the scroll position once after loading, since a document that fits the screen never scrolls. */
const reportPositionScript = `setTimeout(function () {
  var page = document.scrollingElement || document.documentElement;
  window.ReactNativeWebView.postMessage(JSON.stringify({
    offset: page.scrollTop, visibleHeight: window.innerHeight, contentHeight: page.scrollHeight, zoomScale: 1
  }));
}, 100);
true;`;

const scrollPositionSchema = v.object({
  offset: number(),
  visibleHeight: number(),
  contentHeight: number(),
  zoomScale: number(),
});

function parsePosition(message: string): ScrollPosition | undefined {
  try {
    return read(scrollPositionSchema, JSON.parse(message));
  } catch {
    return undefined;
  }
}

type Props = {
  url: string;
  title: string;
  /** Called when the user has read to the end. In browsers, called as soon as the document shows. */
  onRead: () => void;
};

/** Shows a document of the bank. Unlike the platform's own pages, it gets no access token. */
export function ConsentDocument({url, title, onRead}: Props) {
  const [isShown, setIsShown] = useState(false);
  // By default, the web view keeps its own user agent.
  const replacesUserAgent = useFeatureDisabled('dpq.omx-app.extended-user-agent.disabled');

  const checkIfRead = (position: ScrollPosition | undefined) => {
    if (position && isReadToEnd(position)) onRead();
  };

  return (
    <DocumentPage
      onError={error => trackSentryWebViewError({nativeEvent: error})}
      onMessage={message => checkIfRead(parsePosition(message))}
      onScroll={isShown ? checkIfRead : undefined}
      onShown={isDocumentShown => {
        setIsShown(isDocumentShown);
        // Browsers don't tell how far the user has scrolled.
        if (facts.os === 'web' && isDocumentShown) onRead();
      }}
      script={reportPositionScript}
      testID="consent_document"
      title={title}
      url={url}
      userAgent={replacesUserAgent ? getOMXUserAgent() : undefined}
    />
  );
}
