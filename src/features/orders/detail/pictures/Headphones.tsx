/*
 * Draws headphones in gray strokes without a fill: the band, two ear cups, and a short curve from
 * the right cup for the microphone.
 */
import Svg, {Path} from 'react-native-svg';

import {Gray} from '@/ui/tokens';

export const Headphones = () => (
  <Svg width={24} height={24} viewBox="0 0 24 24" fill="none" aria-hidden>
    <Path
      d="M4 14.5V12a8 8 0 0 1 16 0v2.5M4 14a1.5 1.5 0 0 1 1.5-1.5H7a1 1 0 0 1 1 1V18a1 1 0 0 1-1 1H5.5A1.5 1.5 0 0 1 4 17.5zM20 14a1.5 1.5 0 0 0-1.5-1.5H17a1 1 0 0 0-1 1V18a1 1 0 0 0 1 1h1.5a1.5 1.5 0 0 0 1.5-1.5zM19 19c-.8 1.5-2.3 2.2-4.5 2.2"
      stroke={Gray[700]}
      strokeWidth={1.7}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </Svg>
);
