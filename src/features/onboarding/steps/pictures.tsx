import {Circle, Path, Rect} from 'react-native-svg';

import {Receipt, Scene, Sign, signs, Tree} from '@/ui/pictures/parts';
import {Building, Dish, Shop} from '@/ui/pictures/places';
import type {SvgProps} from '@/ui/svgProps';
import {Gray, Green, Orange, Yellow} from '@/ui/tokens';

/** A shop and a form. */
export const StartPicture = (props: SvgProps) => (
  <Scene ground={Orange[10]} {...props}>
    <Building x={28} y={77} />
    <Shop x={58} y={61} />
    <Receipt x={152} y={46} scale={0.9} />
    <Sign x={194} y={38} scale={1.1} d={signs.pencil} color={Green[500]} />
  </Scene>
);

/** An open shop and a scooter. */
export const OpenedPicture = (props: SvgProps) => (
  <Scene ground={Orange[10]} {...props}>
    <Tree x={26} y={101} />
    <Shop x={44} y={61} />
    <Sign x={116} y={38} scale={1.3} d={signs.check} color={Green[500]} />
    <Rect x={152} y={88} width={22} height={20} rx={3} fill={Green[500]} />
    <Path d="M154 112h30l8-20h-8" stroke={Orange[500]} strokeWidth={7} strokeLinecap="round" strokeLinejoin="round" />
    {[162, 194].map(x => (
      <Circle key={x} cx={x} cy={127} r={7.5} fill={Gray[100]} stroke={Gray[700]} strokeWidth={5} />
    ))}
  </Scene>
);

/** A shop with dishes and a star. */
export const GPBannerPicture = (props: SvgProps) => (
  <Scene ground={Orange[100]} {...props}>
    <Dish x={22} y={64} scale={0.9} color={Green[400]} />
    <Shop x={72} y={61} />
    <Dish x={156} y={70} scale={0.8} />
    <Path d="M120 8l6 13 14 2-10 10 2 14-12-7-12 7 2-14-10-10 14-2z" fill={Yellow[500]} />
  </Scene>
);
