import {AccessibilityInfo} from 'react-native';

import type {ScreenReader} from './types';

export const screenReader: ScreenReader = {
  say: text => AccessibilityInfo.announceForAccessibilityWithOptions(text, {queue: true}),
};
