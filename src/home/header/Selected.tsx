import Svg, {Circle, Path} from 'react-native-svg';

import {Orange} from '@/ui/tokens';

/** A tick in a circle. */
export const Selected = ({color = Orange[600]}: {color?: string}) => (
  <Svg width={16} height={16} viewBox="0 0 16 16" fill="none">
    <Circle cx={8} cy={8} r={7} stroke={color} strokeWidth={1.6} />
    <Path d="m5 8.2 2.1 2.1L11 6" stroke={color} strokeWidth={1.6} strokeLinecap="round" strokeLinejoin="round" />
  </Svg>
);
