import {getCurrentPositionAsync, requestForegroundPermissionsAsync} from 'expo-location';
import {Platform} from 'react-native';

import type {Coordinate, CurrentPosition} from './types';

async function find(): Promise<Coordinate> {
  // Browsers ask for the permission by themselves. On Android, callers must ask first.
  if (Platform.OS === 'ios') await requestForegroundPermissionsAsync();
  const {latitude, longitude} = (await getCurrentPositionAsync()).coords;
  return {latitude, longitude};
}

export const currentPosition: CurrentPosition = (limit = 10_000) =>
  Promise.race([
    find(),
    new Promise<never>((_, reject) => setTimeout(() => reject(new Error('No position in time')), limit)),
  ]);
