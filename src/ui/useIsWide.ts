import {useWindowDimensions} from 'react-native';

/** Tablets: what stands there is read from farther away, and has room beside it. */
export const useIsWide = () => useWindowDimensions().width >= 600;
