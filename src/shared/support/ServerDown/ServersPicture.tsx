/*
 * Draws three stacked server boxes, of which the middle one has a red light, with a warning sign
 * on top.
 */
import {Circle, G, Path, Rect} from 'react-native-svg';

import {Scene, Sign, signs} from '@/ui/pictures/parts';
import {Gray, Green, Orange, Red} from '@/ui/tokens';

/**
 * `y` is the top edge of a box. Boxes are 26 high and start 30 apart, which leaves gaps of 4. `y`
 * is also the React key, so it must be unique.
 */
const shelves = [
  {y: 44, isBroken: false},
  {y: 74, isBroken: true},
  {y: 104, isBroken: false},
];

export const ServersPicture = () => (
  <Scene width="100%" height="100%" preserveAspectRatio="xMidYMax meet" ground={Orange[10]}>
    {shelves.map(({y, isBroken}) => (
      <G key={y}>
        <Rect x={70} y={y} width={100} height={26} rx={5} fill={Gray[700]} />
        <Circle cx={82} cy={y + 13} r={3.4} fill={isBroken ? Red[500] : Green[400]} />
        <Path
          d={`M96 ${y + 13}h34M140 ${y + 9}v8M148 ${y + 9}v8M156 ${y + 9}v8`}
          stroke={Gray[500]}
          strokeWidth={3}
          strokeLinecap="round"
        />
      </G>
    ))}
    <Sign x={150} y={24} scale={1.6} d={signs.warning} color={Orange[600]} />
  </Scene>
);
