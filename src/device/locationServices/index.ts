import {enableNetworkProviderAsync} from 'expo-location';
import {Platform} from 'react-native';

import type {EnableLocationServices} from './types';

export const enableLocationServices: EnableLocationServices = async () => {
  // iOS asks by itself when the app reads the position.
  if (Platform.OS === 'android') await enableNetworkProviderAsync();
};
