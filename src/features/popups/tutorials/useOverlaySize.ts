import {useWindowDimensions} from 'react-native';
import {useSafeAreaFrame} from 'react-native-safe-area-context';

import {facts} from '@/device/facts';

/** Returns the size of the screen that a tutorial covers. In browsers, the safe area's frame keeps its first size. */
export function useOverlaySize() {
  const frame = useSafeAreaFrame();
  const window = useWindowDimensions();
  return facts.os === 'web' ? window : frame;
}
