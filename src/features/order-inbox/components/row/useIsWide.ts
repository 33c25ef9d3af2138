import {useWindowDimensions} from 'react-native';

/** A tablet hangs on the wall: what staff look for is larger there. */
export const useIsWide = () => useWindowDimensions().width >= 600;
