import Svg, {Circle, Path} from 'react-native-svg';

import {Gray, Orange} from '@/ui/tokens';

/** The icon of recommended menu groups and items. */
export const RecommendedMark = () => (
  <Svg width={20} height={20} viewBox="0 0 24 24" fill="none" aria-hidden>
    <Circle cx={12} cy={12} r={11} fill={Orange[600]} />
    <Path d="M12 5.6l2 4.2 4.6.6-3.4 3.2.9 4.6-4.1-2.3-4.1 2.3.9-4.6-3.4-3.2 4.6-.6z" fill={Gray.white} />
  </Svg>
);
