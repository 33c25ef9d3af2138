import type {ComponentType} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';

type Props = {
  url: string;
  /** Runs in the page once it has loaded. Browsers let no page into another one: there it never runs. */
  script?: string;
  /** A text that the page sent, by `window.ReactNativeWebView.postMessage`. */
  onMessage?: (text: string) => void;
  /** Takes the links that the reader opens, which are then not loaded here. */
  onOpenLink?: (url: string) => void;
  scrollEnabled?: boolean;
  /** Read out in place of the page's own title. */
  title?: string;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** A web page inside a screen. */
export type WebPageView = ComponentType<Props>;
