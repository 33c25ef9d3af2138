/*
 * Checks that support on Android follows the status of the Play services, using a mocked Firebase.
 */
import {Platform} from 'react-native';

import type {Push} from './types';

const mockServices = {isAvailable: true};
jest.mock('@react-native-firebase/app', () => ({
  getUtils: () => ({getPlayServicesStatus: () => Promise.resolve(mockServices)}),
}));
jest.mock('@react-native-firebase/messaging', () => ({}));

it("an Android phone supports push messages only with Google's services", async () => {
  jest.replaceProperty(Platform, 'OS', 'android');
  const {push}: {push: Push} = jest.requireActual('./index.ts');
  expect(await push.isSupported()).toBe(true);
  // The mock returns this same object, so the next call sees the change.
  mockServices.isAvailable = false;
  expect(await push.isSupported()).toBe(false);
});
