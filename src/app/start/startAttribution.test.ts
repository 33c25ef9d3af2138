/*
 * Drives `initAppsFlyer` against the in-memory service, then reads back its start settings and the
 * links that reached the registered handler.
 */
import {registerDeepLinks} from '@/base/deepLinks';
import {settings} from '@/base/settings';
import {attributionService} from '@/device/attribution/index.memory';
import {store} from '../store';

import {initAppsFlyer} from './startAttribution';

it('a sandbox build starts the service with its own key, and each reported link opens once', async () => {
  const handleDeepLink = jest.fn(async () => {});
  registerDeepLinks({handleDeepLink, subscribeDeeplinkNavigation: async () => {}, resetDeeplink: () => {}});
  settings.attribution = {key: 'own-key', iosAppId: '1'};
  // The configuration names another key and app. A sandbox build must ignore both.
  store.dispatch({type: 'config/setConfig', payload: {omxConfig: {appsFlyerDevKey: 'other', iosAppId: '2'}}});
  await store.dispatch(initAppsFlyer());
  await store.dispatch(initAppsFlyer());
  expect(attributionService.started[0]).toEqual({key: 'own-key', iosAppId: '1'});

  // A link without a page, empty or missing, opens nothing. The third one loses `adset`, since
  // null is no text, number or boolean, and arrives once although the start ran twice.
  attributionService.deliverLink({deep_link_value: '', campaign: 'a'});
  attributionService.deliverLink({campaign: 'a'});
  attributionService.deliverLink({deep_link_value: 'promotionList', campaign: 'a', adset: null});
  expect(handleDeepLink.mock.calls).toEqual([['promotionList', {campaign: 'a'}, undefined]]);
});
