/*
 * Checks, with the in-memory ads service, how failed and successful starts are stored. The steps
 * form one test because each call depends on the state that the previous one left.
 */
import {store} from '@/app/store';
import {adService} from '@/device/mobileAds/index.memory';

import {actionsGoogleMobileAds} from './googleMobileAds';

const init = () => store.dispatch(actionsGoogleMobileAds.init());
const slice = () => store.getState().googleMobileAds;

it('the ads service starts once, and again only after a failure', async () => {
  adService.failure = new Error('no network');
  await init();
  expect(slice()).toEqual({ready: false, error: new Error('Google Mobile Ads SDK initialization failed: no network')});

  adService.failure = 'no network';
  await init();
  expect(slice().error?.message).toBe('Google Mobile Ads SDK initialization failed: Unknown error');

  adService.failure = undefined;
  await init();
  await init();
  expect(slice()).toEqual({ready: true, error: null});
  // Four calls make three starts: two fail, the third succeeds, and the fourth returns early
  // because `ready` is true.
  expect(adService).toMatchObject({starts: 3, testDevices: ['test-device']});
});
