import {errorReports} from './errorReports';
import {getCurrentRoute} from './navigate';
import {maskToken} from './url';

export type TrackingEvent = {
  /** The event's name and its action; without both nothing is sent. */
  ec: string;
  ea: string;
  /** A label: the section, button or source. */
  el?: string;
  c?: object;
  ev?: string | number;
  /** The screen; the one in front when absent. */
  cd?: string;
};

export type TrackingOption = {facebook?: {appEvents?: string}};

export const EVENT_ACTION = {impress: 'impress', click: 'click'} as const;

/** A service that hears of what the user sees and does. */
export type TrackingSink = {
  trackScreen?: (name: string) => void;
  trackEvent?: (name: string, params: object, route: string) => void;
  customTrackEvent?: (event: TrackingEvent, params: object, option?: TrackingOption) => void;
};

const sinks: TrackingSink[] = [];

/** The app adds its services here when it starts; what is tracked before that is dropped. */
export const addTrackingSink = (sink: TrackingSink) => void sinks.push(sink);

/** Tracking never stands in the way of what it reports, nor one service in the way of the next. */
function tell(report: (sink: TrackingSink) => void) {
  for (const sink of sinks) {
    try {
      report(sink);
    } catch {}
  }
}

const sanitizeEventName = (name: string) => name.slice(0, 32).replace(/[^A-Za-z0-9_]/g, '');

/** A screen came to the front. The navigation calls this. */
export function trackScreen(name: string) {
  tell(sink => sink.trackScreen?.(name));
}

/** Reports what the user saw or did, from every room. */
export function customTrackEvent(event: TrackingEvent, params: object = {}, option?: TrackingOption) {
  if (!event.ec || !event.ea) return;
  const full = {...event, ec: sanitizeEventName(event.ec), cd: event.cd || getCurrentRoute()};
  tell(sink => sink.customTrackEvent?.(full, params, option));
}

/** The older, short form: a click on the screen in front. */
export function trackEvent(name: string, params: object = {}) {
  const route = getCurrentRoute();
  tell(sink => sink.trackEvent?.(sanitizeEventName(name), params, route));
}

type WebViewErrorEvent = {nativeEvent: {description: string; url: string; code: number}};

export function trackSentryWebViewError({nativeEvent: {description, url, code}}: WebViewErrorEvent) {
  errorReports.captureException(new Error(`WebView error: ${description}`), {url: maskToken(url), code: String(code)});
}
