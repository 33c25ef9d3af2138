import {G, Path, Rect} from 'react-native-svg';

import {Scene, Sign, signs, Tree} from '@/ui/pictures/parts';
import {Building, Shop} from '@/ui/pictures/places';
import type {SvgProps} from '@/ui/svgProps';
import {Gray, Orange} from '@/ui/tokens';

/** A shop with a sign at its door, and a clock. */
export const OpeningPicture = (props: SvgProps) => (
  <Scene ground={Orange[10]} {...props}>
    <Building x={34} y={77} tall={60} />
    <Building x={178} y={87} tall={50} />
    <Tree x={20} y={101} />
    <Shop x={72} y={61} />
    <G transform="translate(170 108)">
      <Path d="M3 29 9 0h8l6 29" stroke={Gray[400]} strokeWidth={2.5} strokeLinecap="round" />
      <Rect x={3} y={4} width={20} height={16} rx={2} fill={Gray[700]} />
      <Path d="M7 10h12M7 15h8" stroke={Gray.white} strokeWidth={2} strokeLinecap="round" />
    </G>
    <Sign x={146} y={38} scale={1.5} d={signs.clock} color={Orange[600]} />
  </Scene>
);
