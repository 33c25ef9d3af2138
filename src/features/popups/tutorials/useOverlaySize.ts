import {useWindowDimensions} from 'react-native';
import {useSafeAreaFrame} from 'react-native-safe-area-context';

import {facts} from '@/device/facts';

/** The size of the screen that a tutorial covers. In browsers the frame stays as it was at the start. */
export function useOverlaySize() {
  const frame = useSafeAreaFrame();
  const window = useWindowDimensions();
  return facts.os === 'web' ? window : frame;
}
