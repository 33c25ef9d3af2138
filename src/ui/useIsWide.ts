import {useWindowDimensions} from 'react-native';

/** True on tablets: they are read from farther away, and have more room. */
export const useIsWide = () => useWindowDimensions().width >= 600;
