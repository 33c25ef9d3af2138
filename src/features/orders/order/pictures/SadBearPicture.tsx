import {Path} from 'react-native-svg';

import {Bear} from '@/ui/images/Bear';
import {Scene, Sign, signs} from '@/ui/pictures/parts';
import {Blue, Orange, Red} from '@/ui/tokens';

/** For orders that have failed without anybody's fault. */
export const SadBearPicture = () => (
  <Scene width={204} height={136}>
    <Path d="M76 137c0-28 16-42 44-42s44 14 44 42z" fill={Orange[400]} />
    <Bear x={84} y={32} isWorried />
    <Path d="M107 74c-3 5-4 7-4 9a4 4 0 0 0 8 0c0-2-1-4-4-9z" fill={Blue[400]} />
    <Sign x={150} y={34} scale={1.2} d={signs.cross} color={Red[600]} />
  </Scene>
);
