import {Ellipse, Path} from 'react-native-svg';

import {Scene, Sign, signs} from '@/ui/pictures/parts';
import {Gray, Orange, Red} from '@/ui/tokens';

/** An empty bowl. */
export const OutOfStockPicture = () => (
  <Scene width={204} height={136} ground={Orange[10]}>
    <Path d="M64 78h112c0 28-18 50-40 54v5h-32v-5c-22-4-40-26-40-54z" fill={Orange[500]} />
    <Ellipse cx={120} cy={78} rx={56} ry={13} fill={Orange[200]} />
    <Ellipse cx={120} cy={80} rx={46} ry={8} fill={Gray.white} />
    <Path d="M150 74 190 34M158 78 198 42" stroke={Gray[400]} strokeWidth={4} strokeLinecap="round" />
    <Sign x={58} y={36} scale={1.3} d={signs.cross} color={Red[600]} />
  </Scene>
);
