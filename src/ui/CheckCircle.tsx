import Svg, {Circle} from 'react-native-svg';

import {Gray} from './tokens';

/** An empty circle: marks a photo or card that can be chosen. */
export const CheckCircle = ({size = 20, color = Gray.white}: {size?: number; color?: string}) => (
  <Svg width={size} height={size} viewBox="0 0 20 20" fill="none">
    <Circle cx={10} cy={10} r={9.5} fill={Gray.white} fillOpacity={0.3} stroke={color} />
  </Svg>
);
