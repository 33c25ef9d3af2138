import {Circle, Path} from 'react-native-svg';

import type {SvgProps} from '../svgProps';
import {Gray} from '../tokens';
import {Scene} from './parts';

/** An empty plate, for lists without orders. */
export const NoOrder = (props: SvgProps) => (
  <Scene width={180} height={120} {...props}>
    <Circle cx={120} cy={88} r={44} fill={Gray.white} />
    <Circle cx={120} cy={88} r={42} stroke={Gray[150]} strokeWidth={3} />
    <Circle cx={120} cy={88} r={27} fill={Gray[25]} stroke={Gray[100]} strokeWidth={2} />
    <Path d="M54 56v20a8 8 0 0 0 16 0V56M62 56v78" stroke={Gray[300]} strokeWidth={5} strokeLinecap="round" />
    <Path d="M178 134V56c12 6 14 26 10 40h-10" stroke={Gray[300]} strokeWidth={5} strokeLinejoin="round" />
    <Path
      d="M110 84c0 3 4 3 4 0m12 0c0 3 4 3 4 0M113 96c4 4 10 4 14 0"
      stroke={Gray[300]}
      strokeWidth={3}
      strokeLinecap="round"
    />
  </Scene>
);
