/*
 * Drives the native splash screen through Expo and lets it fade out.
 */
import * as SplashScreen from 'expo-splash-screen';

import type {Splash} from './types';

export const splash: Splash = {
  keep: () => {
    SplashScreen.setOptions({fade: true});
    // The catch keeps a failed call from becoming an unhandled rejection.
    SplashScreen.preventAutoHideAsync().catch(() => {});
  },
  hide: () => SplashScreen.hide(),
};
