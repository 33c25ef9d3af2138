import {WebView} from 'react-native-webview';

import type {WebPageView} from './types';

export const WebPage: WebPageView = ({url, script, onMessage, onOpenLink, title, ...rest}) => (
  <WebView
    {...rest}
    accessibilityLabel={title}
    source={{uri: url}}
    injectedJavaScript={script}
    onMessage={({nativeEvent}) => onMessage?.(nativeEvent.data)}
    onShouldStartLoadWithRequest={request => {
      // Frames inside the page load too; the reader opened none of them.
      if (!onOpenLink || request.url === url || request.isTopFrame === false) return true;
      onOpenLink(request.url);
      return false;
    }}
  />
);
