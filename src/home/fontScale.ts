import {useWindowDimensions} from 'react-native';

import {useIsWide} from '@/ui/useIsWide';

/** True if the user has set larger text on the device. */
export const useIsFontScaled = () => useWindowDimensions().fontScale > 1.1;

/** Returns how much the device's text size may enlarge texts in cards of a fixed size. */
export const useMaxFontSizeMultiplier = () => (useIsWide() ? 1.6 : 1.3);
