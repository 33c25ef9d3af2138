/*
 * Passes calls on to the ad service, and derives the id that marks this device as a test device:
 * an MD5 digest of the advertising id on iOS, and of `facts.uniqueId()` elsewhere.
 */
import {CryptoDigestAlgorithm, digestStringAsync} from 'expo-crypto';
import {getAdvertisingId, requestTrackingPermissionsAsync} from 'expo-tracking-transparency';
import {Platform} from 'react-native';
import service from 'react-native-google-mobile-ads';

import {facts} from '../facts';
import type {MobileAds} from './types';

async function advertisingId() {
  await requestTrackingPermissionsAsync();
  return getAdvertisingId();
}

export const mobileAds: MobileAds = {
  start: () => service().initialize(),
  getTestDeviceId: async () => {
    const isApple = Platform.OS === 'ios';
    const id = await (isApple ? advertisingId() : facts.uniqueId());
    // An empty id counts as unknown too, so it is never hashed.
    if (!id) return null;
    // The ad service's own format for ids of test devices.
    const digest = await digestStringAsync(CryptoDigestAlgorithm.MD5, id);
    // The digest arrives as lowercase hex, so only the other systems need a conversion.
    return isApple ? digest : digest.toUpperCase();
  },
  setTestDevices: ids => service().setRequestConfiguration({testDeviceIdentifiers: ids}),
  openInspector: () => service().openAdInspector(),
};
