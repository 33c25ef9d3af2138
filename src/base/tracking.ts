import {errorReports} from './errorReports';
import {getCurrentRoute} from './navigate';
import {maskToken} from './url';

export type TrackingEvent = {
  /** Name of the event. */
  ec: string;
  /** Action, such as "click". Without name or action nothing is sent. */
  ea: string;
  /** Label: the section, button or source. */
  el?: string;
  /** Custom data. */
  c?: object;
  /** Value. */
  ev?: string | number;
  /** Name of the screen. By default the screen in front. */
  cd?: string;
};

/** `appEvents`: a standard event for the social network. */
export type TrackingOption = {facebook?: {appEvents?: string}};

export const EVENT_ACTION = {impress: 'impress', click: 'click'} as const;

/** An analytics service. Each one only gets the calls that it has a function for. */
export type TrackingSink = {
  trackScreen?: (name: string) => void;
  trackEvent?: (name: string, params: object, route: string) => void;
  customTrackEvent?: (event: TrackingEvent, params: object, option?: TrackingOption) => void;
};

const sinks: TrackingSink[] = [];

/** Adds an analytics service at the start of the app. Earlier events are lost. */
export const addTrackingSink = (sink: TrackingSink) => void sinks.push(sink);

/** Ignores failures: a service must break neither the app nor the other services. */
function sendToAll(report: (sink: TrackingSink) => void) {
  for (const sink of sinks) {
    try {
      report(sink);
    } catch {}
  }
}

const sanitizeEventName = (name: string) => name.slice(0, 32).replace(/[^A-Za-z0-9_]/g, '');

/** Called by the navigation when a screen comes to the front. */
export function trackScreen(name: string) {
  sendToAll(sink => sink.trackScreen?.(name));
}

/** Reports what the user saw or did. Some services also take `params`. */
export function customTrackEvent(event: TrackingEvent, params: object = {}, option?: TrackingOption) {
  if (!event.ec || !event.ea) return;
  const fullEvent = {...event, ec: sanitizeEventName(event.ec), cd: event.cd || getCurrentRoute()};
  sendToAll(sink => sink.customTrackEvent?.(fullEvent, params, option));
}

/** Older form of `customTrackEvent`: sends a name, `params` and the screen in front. */
export function trackEvent(name: string, params: object = {}) {
  const route = getCurrentRoute();
  sendToAll(sink => sink.trackEvent?.(sanitizeEventName(name), params, route));
}

type WebViewErrorEvent = {nativeEvent: {description: string; url: string; code: number}};

export function trackSentryWebViewError({nativeEvent: {description, url, code}}: WebViewErrorEvent) {
  errorReports.captureException(new Error(`WebView error: ${description}`), {url: maskToken(url), code: String(code)});
}
