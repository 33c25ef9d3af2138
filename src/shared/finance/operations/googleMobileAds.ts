/*
 * Starts the mobile ads SDK and records the outcome in the `googleMobileAds` slice, whose `ready`
 * field in turn decides whether a later call does anything. An exception from any step of `start`,
 * registering the test device included, ends up as the stored error.
 */
import {isSandbox} from '@/base/build';
import {errorReports} from '@/base/errorReports';
import {userLog} from '@/base/userLog';
import {mobileAds} from '@/device/mobileAds';
import type {AppThunk} from '@/store/types';

import {eventGoogleMobileAds} from '../state/googleMobileAds';

const TAG = 'GoogleMobileAds';

async function start() {
  const status = await mobileAds.start();
  // Outside the sandbox this is false, so no device id is requested and no test device is set.
  const testDeviceId = isSandbox && (await mobileAds.getTestDeviceId());
  if (testDeviceId) await mobileAds.setTestDevices([testDeviceId]);
  userLog.record(TAG, `Google Mobile Ads SDK initialized: ${JSON.stringify(status)}`);
}

export const actionsGoogleMobileAds = {
  /** Starts the ads service once. After a failure, the next call retries. Never rejects. */
  init: (): AppThunk<Promise<void>> => async (dispatch, getState) => {
    if (getState().googleMobileAds.ready) return;
    try {
      await start();
      dispatch(eventGoogleMobileAds.update({ready: true, error: null}));
    } catch (failure) {
      // A thrown string has no `message`, so it is reported as 'Unknown error'.
      const reason = failure instanceof Error ? failure.message : 'Unknown error';
      const error = new Error(`Google Mobile Ads SDK initialization failed: ${reason}`);
      userLog.record(TAG, error.message);
      errorReports.captureException(error);
      dispatch(eventGoogleMobileAds.update({ready: false, error}));
    }
  },
};
