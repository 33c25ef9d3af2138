import {
  allowScreenCaptureAsync,
  disableAppSwitcherProtectionAsync,
  enableAppSwitcherProtectionAsync,
  preventScreenCaptureAsync,
} from 'expo-screen-capture';
import {Platform} from 'react-native';

import type {ScreenGuard} from './types';

// On Android, preventing screenshots also hides the screen in the app switcher.
const isApple = Platform.OS === 'ios';

export const screenGuard: ScreenGuard = {
  forbid: async () => {
    if (isApple) await enableAppSwitcherProtectionAsync();
    await preventScreenCaptureAsync();
  },
  allow: async () => {
    if (isApple) await disableAppSwitcherProtectionAsync();
    await allowScreenCaptureAsync();
  },
};
