import {errorReports} from '@/base/errorReports';
import {fireAndForget} from '@/base/fireAndForget';
import {addTrackingSink, type TrackingEvent, type TrackingOption} from '@/base/tracking';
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
  const state = getStore().getState();
  const userId = selectUserId(state);
  const restaurantId = state.restaurant.value?.id;
  return {
    isTrackToAppsFlyer: getRemoteConfigValue('allowedAppsflyerTracking').includes(name.toLowerCase()),
    appsFlyerParams: {...params, ...(userId && {userId}), ...(userId && restaurantId && {restaurantId})},
  };
}

function addToDeveloperLog(data: Partial<TrackingEvent>, name: string, params: object, option?: TrackingOption) {
  getStore().dispatch(actionsDebug.addLogTracker({data, params, option, ...getAttributionEvent(name, params)}));
}

function logToAttribution(name: string, params: object) {
  const {isTrackToAppsFlyer, appsFlyerParams} = getAttributionEvent(name, params);
  if (isTrackToAppsFlyer) fireAndForget(attribution.logEvent(name, appsFlyerParams));
}

/** Adds the services that get tracking events, in this order. `ec`: the name of an event, `ea`: its action. */
export function startTracking() {
  addTrackingSink({
    trackScreen: name => analytics.logEvent('screenView', {screen_name: name}),
    trackEvent: (name, params) => analytics.logEvent(name, params),
    customTrackEvent: event => analytics.logEvent(event.ec, event),
  });
  addTrackingSink({customTrackEvent: event => errorReports.addBreadcrumb(event.ec, event)});
  addTrackingSink({
    trackScreen: name => {
      kelvraAnalytics.trackScreenView(name);
      kelvraAnalytics.trackPageView(name);
    },
    trackEvent: (name, _, route) => kelvraAnalytics.trackScreenEvent(route, name),
    customTrackEvent: event => kelvraAnalytics.customTrackEvent(event),
  });
  addTrackingSink({
    trackEvent: socialEvents.logEvent,
    customTrackEvent: (event, params) => socialEvents.logEvent(event.ec, params),
  });
  addTrackingSink({
    trackEvent: logToAttribution,
    customTrackEvent: (event, params) => logToAttribution(event.ec, params),
  });
  addTrackingSink({
    customTrackEvent: (_event, _params, option) => {
      if (option?.facebook?.appEvents) socialEvents.logStandardEvent(option.facebook.appEvents);
    },
  });
  addTrackingSink({
    trackEvent: (name, params) => addToDeveloperLog({ec: name, ea: 'action'}, name, params),
    customTrackEvent: (event, params, option) => addToDeveloperLog(event, event.ec, params, option),
  });
}
