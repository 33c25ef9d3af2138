/*
 * Connects listeners to React Native's `BackHandler`, which itself asks the newest one first.
 */
import {BackHandler} from 'react-native';

import type {BackKey} from './types';

export const backKey: BackKey = {
  subscribe: listener => {
    const subscription = BackHandler.addEventListener('hardwareBackPress', listener);
    return () => subscription.remove();
  },
  exitApp: () => BackHandler.exitApp(),
};
