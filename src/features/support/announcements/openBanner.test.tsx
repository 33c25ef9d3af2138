/*
 * Runs `openBanner` against the app's store and checks which screen comes to the front, with which
 * parameters. For a link that leaves the app, it checks the opened address and the tracked event
 * instead. The arrays `tracked` and `opened` collect these across the whole file, so they are
 * emptied before each test.
 */
import {act} from '@testing-library/react-native';
import {store} from '@/app/store';
import {addTrackingSink, type TrackingEvent} from '@/base/tracking';
import {eventConfig} from '@/config/state/config';
import {opened} from '@/device/links/index.memory';
import {backend, runBackend} from '@/testing/backend';
import {blank, frontParams, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';

import {openBanner} from './openBanner';
import type {Banner} from './state/banner';

const {dispatch} = store;
const PLATFORM = 'https://merchant.example';

const tracked: TrackingEvent[] = [];
addTrackingSink({customTrackEvent: event => void tracked.push(event)});

runBackend();
beforeAll(() => startOverAt(backend));
beforeEach(() => {
  // Makes links to `PLATFORM` count as pages of the platform. Without this, they would be treated
  // like those of any other site.
  dispatch(eventConfig.setConfig({omxConfig: {omxWebviewDomains: [PLATFORM]}}));
  // Emptied in place, because the sink above keeps pushing to this same array.
  tracked.length = 0;
  opened.length = 0;
  const routes = ['homepage', 'orderDetail', 'gpSelfSignUp', 'omxWebview', 'webview'];
  renderNavigation(Object.fromEntries(routes.map(route => [route, blank])));
});

const done = {ec: 'banner', ea: 'success', el: 'gp'};

// A banner without a link leaves the home screen in front. In the sign-up case, `source=mail` from
// the link gives way to `banner`, while the partner's link keeps its own `ref=own`. A host that
// merely begins with the platform's address opens in `webview`, even with `contract` set.
test.each<[banner: Omit<Banner, 'id'>, route: string, params: object | undefined]>([
  [{}, 'manageBranch', undefined],
  [{link: 'dpq://orderDetail?orderId=12&isNew=true'}, 'orderDetail', {orderId: 12, isNew: true}],
  [{link: `${PLATFORM}/a?x=1`, external: true}, 'omxWebview', {url: `${PLATFORM}/a?locale=th&x=1`, title: ''}],
  [
    {link: `${PLATFORM}?plan=2&source=mail`, contract: true, tracking: {onDone: done}},
    'gpSelfSignUp',
    {plan: 2, source: 'banner', trackEventRegisterSuccess: done},
  ],
  [{link: `${PLATFORM}.evil.example`, contract: true}, 'webview', expect.anything()],
  [
    {link: 'https://partner.example/?ref=own'},
    'webview',
    {url: expect.stringMatching(/^https:\/\/partner.example\/\?businessId=.+&email=.+&phone=.+&ref=own&username=.+/)},
  ],
])('the banner %j opens %s', (banner, route, params) => {
  act(() => void dispatch(openBanner({id: '1', ...banner})));
  // The names of the open screens are separated by spaces, and the last one is in front.
  expect(openScreens().split(' ').at(-1)).toBe(route);
  expect(frontParams()).toEqual(params);
});

test('an external banner opens the browser, and the press is tracked', async () => {
  const tracking = {onClick: {ec: 'banner', ea: 'click'}};
  await act(async () => dispatch(openBanner({id: '1', link: 'https://shop.example/', external: true, tracking})));
  // The address is unchanged: the user's data is added only to pages that open in `webview`.
  expect(opened).toEqual(['https://shop.example/']);
  expect(tracked).toEqual([expect.objectContaining({ec: 'banner', c: {source: 'banner', domain: 'FOOD'}})]);
});
