/*
 * Sends events through the public tracking functions and checks what arrives at a test backend,
 * which plays the collector, and in the in-memory analytics log. The sinks are added once for all
 * tests, while the received and logged events are cleared before each.
 */
import {errorReports, registerErrorReports} from '@/base/errorReports';
import {settings} from '@/base/settings';
import {addTrackingSink, customTrackEvent, trackEvent, trackScreen, trackSentryWebViewError} from '@/base/tracking';
import {logged} from '@/device/analytics/index.memory';
import {stored} from '@/device/storage/index.memory';
import {kelvraAnalytics} from '@/services/analytics/kelvraAnalytics';
import {backend, runBackend} from '@/testing/backend';
import {until} from '@/testing/waiting';
import {store} from '../store';

import {startTracking} from './startTracking';

runBackend();
beforeAll(() => {
  // Without this address the collector's events wouldn't reach the test backend.
  settings.analyticsCollector.dev = `${backend.url}scribe`;
  // The failing sink is added before the real ones, so an error that escaped from it would keep
  // the event from them.
  addTrackingSink({
    customTrackEvent: () => {
      throw new Error('A service that fails');
    },
  });
  startTracking();
});

beforeEach(() => {
  backend.received.clear();
  logged.length = 0;
});

async function collected(count: number) {
  // Requests arrive some time after the tracking call, so this waits for at least `count` of them.
  await until(() => backend.received.analytics.length >= count);
  return backend.received.analytics;
}

it('an event reaches every service, even if one of them fails', async () => {
  kelvraAnalytics.setRestaurantId(7);
  kelvraAnalytics.setConsents([
    {key: 'omx-behavior-consent', accepted: true, id: 31},
    {key: 'omx-promotional-consent', accepted: false, id: 32},
  ]);
  const ec = 'order-detail accept button pressed twice';
  customTrackEvent({ec, ea: 'click', cd: 'orderDetail', c: {orderId: 5}}, {total: 9});

  // This equals the first 32 characters of `ec` without the hyphen and the three spaces, which
  // leaves 28 letters.
  const name = 'orderdetailacceptbuttonpress';
  const [{event, query} = {event: {}, query: {}}] = await collected(1);
  expect(event).toMatchObject({ec: name, ea: 'click', cd: 'orderDetail', tid: 'dpqdev', cid: stored.get('client_id')});
  // For the collector, `c` becomes JSON text and gains the shop's id. The analytics service gets
  // the object unchanged.
  expect(event.c).toBe('{"orderId":5,"restaurantId":7}');
  // An accepted consent is sent as its id, 31. A refused one and one that wasn't given are both
  // sent as 0.
  expect(query).toEqual({v: '1', c_behavior: '31', c_promo: '0', c_personalize: '0'});
  expect(logged).toEqual([{name, params: {ec: name, ea: 'click', cd: 'orderDetail', c: {orderId: 5}}}]);
  expect(store.getState().debug.logTrackers.at(-1)).toMatchObject({params: {total: 9}, isTrackToAppsFlyer: false});
});

it('the collector gets screens, clicks and app starts', async () => {
  trackScreen('menu');
  trackEvent('addMenu');
  kelvraAnalytics.trackAppStart();
  const events = await collected(4);
  // The list is sorted because requests may arrive in any order. `join` turns undefined fields
  // into empty text, hence 'app,start,,'. The screen accounts for two of the four events.
  expect(events.map(({event: {ec, ea, cd, ev}}) => [ec, ea, cd, ev].join()).sort()).toEqual([
    'action,click,,addMenu',
    'action,openscreen,menu,menu',
    'app,start,,',
    'pageview,pageview,,menu',
  ]);
  // The app start carries 1 for both consents, unlike the event in the first test with 31 and 0.
  expect(events.find(({event}) => event.ec === 'app')?.query).toMatchObject({c_behavior: '1', c_promo: '1'});
});

it('an event without an action is dropped, and a failed event is not sent again', async () => {
  customTrackEvent({ec: 'x', ea: ''});
  expect(logged).toEqual([]);

  backend.fail({path: 'scribe', status: 500});
  trackEvent('lost');
  await until(() => logged.length > 1);
  // Entry 0 is the event 'lost' itself, which the analytics sink logs at once. The collector's
  // failure follows as entry 1.
  expect(logged[1]).toMatchObject({name: 'kelvraAnalyticsFailed', params: {ev: 'lost'}});
});

it("a page's error report does not contain the session's token", () => {
  const captureException = jest.fn();
  registerErrorReports({...errorReports, captureException});
  const url = 'https://a.th/packages?locale=th&token=secret#top';
  trackSentryWebViewError({nativeEvent: {description: 'gone', url, code: -2}});
  // Only the token's value is masked; the other parameter and the fragment stay. The numeric code
  // becomes text.
  expect(captureException.mock.calls[0][1]).toEqual({url: 'https://a.th/packages?locale=th&token=***#top', code: '-2'});
});
