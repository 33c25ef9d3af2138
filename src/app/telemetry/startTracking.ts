/*
 * Routes the app's tracking events to the services. Each sink implements just the methods its
 * service needs and translates the event into that service's call, so a kind of event without a
 * method in a sink doesn't reach that service. The attribution and developer log sinks also read
 * the store when an event arrives, so they use the user and shop of that moment.
 */
import {errorReports} from '@/base/errorReports';
import {fireAndForget} from '@/base/fireAndForget';
import {addTrackingSink, type TrackingEvent, type TrackingOption, type TrackingSink} from '@/base/tracking';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import {analytics} from '@/device/analytics';
import {attribution} from '@/device/attribution';
import {socialEvents} from '@/device/socialEvents';
import {kelvraAnalytics} from '@/services/analytics/kelvraAnalytics';
import {actionsDebug} from '@/services/api/operations/debug';
import {getStore} from '@/store/current';
import {selectUserId} from '@/store/selectUserId';

/** Returns an event for the attribution service. `isTrackToAppsFlyer`: true if a remote setting lists the event. */
function getAttributionEvent(name: string, params: object) {
  // The state is read anew for each event. The name is looked up in lower case, so 'AddMenu' is
  // found only if the setting contains 'addmenu'. Spreading a falsy value adds no key: without a
  // user neither id is sent, and without a shop only `userId` is.
  const state = getStore().getState();
  const userId = selectUserId(state);
  const restaurantId = state.restaurant.value?.id;
  return {
    isTrackToAppsFlyer: getRemoteConfigValue('allowedAppsflyerTracking').includes(name.toLowerCase()),
    appsFlyerParams: {...params, ...(userId && {userId}), ...(userId && restaurantId && {restaurantId})},
  };
}

function addToDeveloperLog(data: Partial<TrackingEvent>, name: string, params: object, option?: TrackingOption) {
  // The attribution result is logged too, so the log tells whether the event was on the list, even
  // if it wasn't sent.
  getStore().dispatch(actionsDebug.addLogTracker({data, params, option, ...getAttributionEvent(name, params)}));
}

function logToAttribution(name: string, params: object) {
  const {isTrackToAppsFlyer, appsFlyerParams} = getAttributionEvent(name, params);
  if (isTrackToAppsFlyer) fireAndForget(attribution.logEvent(name, appsFlyerParams));
}

const analyticsSink: TrackingSink = {
  trackScreen: name => analytics.logEvent('screenView', {screen_name: name}),
  trackEvent: (name, params) => analytics.logEvent(name, params),
  // The whole event is sent here, not the separate `params` that the social and attribution sinks
  // use.
  customTrackEvent: event => analytics.logEvent(event.ec, event),
};

/** Adds the event to the history that later error reports contain. */
const errorReportSink: TrackingSink = {customTrackEvent: event => errorReports.addBreadcrumb(event.ec, event)};

/** The platform's own analytics service. */
const platformSink: TrackingSink = {
  trackScreen: name => {
    kelvraAnalytics.trackScreenView(name);
    // One screen change makes two collector events, a screen view and a page view.
    kelvraAnalytics.trackPageView(name);
  },
  // The route comes first in this call, and the event's name second.
  trackEvent: (name, _, route) => kelvraAnalytics.trackScreenEvent(route, name),
  customTrackEvent: event => kelvraAnalytics.customTrackEvent(event),
};

const socialNetworkSink: TrackingSink = {
  trackEvent: (name, params) => socialEvents.logEvent(name, params),
  customTrackEvent: (event, params) => socialEvents.logEvent(event.ec, params),
};

const attributionSink: TrackingSink = {
  trackEvent: logToAttribution,
  customTrackEvent: (event, params) => logToAttribution(event.ec, params),
};

const standardEventSink: TrackingSink = {
  customTrackEvent: (_event, _params, option) => {
    // Standard events go out only if the caller's options contain them, in addition to the event
    // that `socialNetworkSink` logs.
    if (option?.facebook?.appEvents) socialEvents.logStandardEvent(option.facebook.appEvents);
  },
};

const developerLogSink: TrackingSink = {
  // A plain event has no `TrackingEvent`, so a minimal one is built from its name.
  trackEvent: (name, params) => addToDeveloperLog({ec: name, ea: 'action'}, name, params),
  customTrackEvent: (event, params, option) => addToDeveloperLog(event, event.ec, params, option),
};

/** Adds the services that get tracking events, in this order. `ec`: the name of an event, `ea`: its action. */
export function startTracking() {
  const sinks = [
    analyticsSink,
    errorReportSink,
    platformSink,
    socialNetworkSink,
    attributionSink,
    standardEventSink,
    developerLogSink,
  ];
  sinks.forEach(addTrackingSink);
}
