import {useWindowDimensions} from 'react-native';

import {useIsWide} from '@/ui/useIsWide';

/** Whether the user has made the system's letters so large that cards need more room. */
export const useIsFontScaled = () => useWindowDimensions().fontScale > 1.1;

/** How far texts in cards of a fixed size grow with the system's letters. */
export const useMaxFontSizeMultiplier = () => (useIsWide() ? 1.6 : 1.3);
