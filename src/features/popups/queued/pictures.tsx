/*
 * Draws the illustrations and logos of the popups as vector graphics. Most pictures are a `Scene`
 * filled with shared parts, such as trees and signs, and with shapes of their own; they pass their
 * props on to it, so the popup sets the size. SVG paints in document order, so a later element
 * covers an earlier one, and moving a line can hide a shape. Shapes that repeat, such as bottles,
 * tiles and rows, are mapped from numbers that also serve as their keys, so these numbers must
 * stay distinct.
 */
import Svg, {Circle, G, Path, Rect} from 'react-native-svg';

import {Bear} from '@/ui/images/Bear';
import {Scene, Sign, signs, Tree} from '@/ui/pictures/parts';
import {Building, Shop} from '@/ui/pictures/places';
import type {SvgProps} from '@/ui/svgProps';
import {Blue, Gray, Green, MxBlue, Orange, Red, Yellow} from '@/ui/tokens';

/** A phone of 64 by 112 with the app on it. */
const Phone = ({x, y}: {x: number; y: number}) => (
  <G transform={`translate(${x} ${y})`}>
    <Rect width={64} height={112} rx={10} fill={Gray[700]} />
    <Rect x={5} y={8} width={54} height={96} rx={5} fill={Gray.white} />
    <Rect x={5} y={8} width={54} height={26} rx={5} fill={Orange[500]} />
    <Rect x={11} y={42} width={19} height={19} rx={4} fill={Orange[100]} />
    <Rect x={34} y={42} width={19} height={19} rx={4} fill={Blue[100]} />
    <Rect x={11} y={66} width={42} height={7} rx={3} fill={Gray[100]} />
    <Rect x={11} y={78} width={30} height={7} rx={3} fill={Gray[100]} />
  </G>
);

/** A lock and a clock. */
export const PasswordPicture = (props: SvgProps) => (
  <Scene {...props}>
    <Tree x={40} y={101} />
    <Path d="M98 78V62a22 22 0 0 1 44 0v16" stroke={Gray[400]} strokeWidth={10} />
    <Rect x={82} y={76} width={76} height={60} rx={9} fill={Orange[500]} />
    {[102, 120, 138].map(x => (
      <Circle key={x} cx={x} cy={106} r={6} fill={Gray.white} />
    ))}
    <Sign x={146} y={58} scale={1.2} d={signs.clock} color={Red[600]} />
  </Scene>
);

/**
 * The phone is 64 by 112, so it reaches from 88 to 152 across and from 26 to 138 down. The sign
 * comes after it in order to lie on top of its lower right part.
 */
export const NewVersionPicture = (props: SvgProps) => (
  <Scene {...props}>
    <Tree x={44} y={101} />
    <Phone x={88} y={26} />
    <Sign x={138} y={92} scale={1.3} d={signs.sync} color={Green[500]} />
  </Scene>
);

/**
 * Places the tree and the phone exactly as `NewVersionPicture` does. Two four-pointed stars take
 * the place of the sign. The yellow one starts at its top, 170 and 30, and goes 18 down twice, so
 * it is 36 high and centred at 170 and 48. The blue one is 20 high.
 */
export const NewDesignPicture = (props: SvgProps) => (
  <Scene {...props}>
    <Tree x={44} y={101} />
    <Phone x={88} y={26} />
    <Path d="M170 30c2 11 7 16 18 18-11 2-16 7-18 18-2-11-7-16-18-18 11-2 16-7 18-18z" fill={Yellow[500]} />
    <Path d="M66 50c1 6 4 9 10 10-6 1-9 4-10 10-1-6-4-9-10-10 6-1 9-4 10-10z" fill={Blue[400]} />
  </Scene>
);

/** A shop and a calendar. */
export const HolidayPicture = (props: SvgProps) => (
  <Scene {...props}>
    <Building x={30} y={77} />
    <Shop x={62} y={61} />
    <Rect x={150} y={46} width={54} height={52} rx={6} fill={Gray.white} />
    <Path d="M150 62V52a6 6 0 0 1 6-6h42a6 6 0 0 1 6 6v10z" fill={Red[500]} />
    <Path d="M164 40v10M190 40v10" stroke={Gray[550]} strokeWidth={4} strokeLinecap="round" />
    <Path d="M177 68l3.4 7 7.6 1-5.6 5.3 1.4 7.7-6.8-3.7-6.8 3.7 1.4-7.7-5.6-5.3 7.6-1z" fill={Yellow[500]} />
  </Scene>
);

/**
 * The left edge of each bottle. A bottle is 30 wide, so steps of 36 leave a gap of 6: the first
 * ends at 96 and the next starts at 102. `x` is also the React key, so two bottles can't share
 * one.
 */
const bottles = [
  {x: 66, color: Red[500]},
  {x: 102, color: Yellow[500]},
  {x: 138, color: Green[500]},
];

/** Bottles of sauce. */
export const CondimentPicture = (props: SvgProps) => (
  <Scene ground={Gray.white} {...props}>
    {bottles.map(({x, color}) => (
      <G key={x} transform={`translate(${x} 54)`}>
        <Path d="M12 0h6l3 18H9z" fill={Gray[550]} />
        <Path d="M6 18h18c4 6 6 14 6 22v36a7 7 0 0 1-7 7H7a7 7 0 0 1-7-7V40c0-8 2-16 6-22z" fill={color} />
        <Rect x={4} y={44} width={22} height={20} rx={3} fill={Gray.white} />
      </G>
    ))}
    <Sign x={158} y={36} scale={1.4} d={signs.check} color={Orange[600]} />
  </Scene>
);

/** The menu on a point-of-sale terminal, and on a phone. */
export const PosManagerPicture = (props: SvgProps) => (
  <Scene {...props}>
    <Rect x={40} y={44} width={104} height={70} rx={8} fill={Gray[700]} />
    <Rect x={46} y={50} width={92} height={58} rx={4} fill={Gray.white} />
    {[0, 1, 2, 3, 4, 5].map(index => (
      <Rect
        key={index}
        x={52 + (index % 3) * 28}
        y={56 + Math.floor(index / 3) * 25}
        width={24}
        height={21}
        rx={4}
        fill={index % 2 ? Blue[200] : Orange[200]}
      />
    ))}
    <Path d="M76 114h32l8 23H68z" fill={Gray[400]} />
    <Phone x={140} y={25} />
  </Scene>
);

/** Returns a picture of a phone's upper half, with a menu. It stands on the lower edge of a card. */
const managerPicture = (color: string, light: string) => () => (
  <Svg width={120} height={112} viewBox="0 0 120 112" fill="none" aria-hidden>
    <Path d="M12 112V18a12 12 0 0 1 12-12h72a12 12 0 0 1 12 12v94z" fill={Gray[700]} />
    <Path d="M18 112V20a8 8 0 0 1 8-8h68a8 8 0 0 1 8 8v92z" fill={Gray.white} />
    <Path d="M18 34V20a8 8 0 0 1 8-8h68a8 8 0 0 1 8 8v14z" fill={color} />
    {[42, 66, 90].map(y => (
      <G key={y}>
        <Rect x={26} y={y} width={18} height={18} rx={4} fill={light} />
        <Rect x={50} y={y + 2} width={42} height={5} rx={2.5} fill={Gray[150]} />
        <Rect x={50} y={y + 11} width={24} height={5} rx={2.5} fill={Gray[100]} />
      </G>
    ))}
  </Svg>
);

/**
 * Made once, when the module loads. Calling `managerPicture` during a render would give React a
 * new component type each time, and so remount the picture. The first colour fills the bar at the
 * top of the screen, and the second the squares of the menu rows.
 */
export const KelvraManagerPicture = managerPicture(Orange[600], Orange[200]);
/**
 * Has the same shape as the picture above. The rows start at 42, 66 and 90, so the last square
 * ends at 108, just inside the height of 112.
 */
export const MixoniManagerPicture = managerPicture(MxBlue[600], MxBlue[200]);

/**
 * Takes no props: its size is fixed at 32, the size that the other card passes to its own logo. It
 * is hidden from screen readers, and the card shows the name as text beside it. The stroke runs
 * from 8.5 to 23.5 across, which centres it on 16.
 */
export const MixoniLogo = () => (
  <Svg width={32} height={32} viewBox="0 0 32 32" fill="none" aria-hidden>
    <Rect width={32} height={32} rx={8} fill={MxBlue[600]} />
    <Path
      d="M8.5 23V9.5l7.5 8 7.5-8V23"
      stroke={Gray.white}
      strokeWidth={3.2}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </Svg>
);

/** A bear with speech bubbles in two languages. */
export const TranslationPicture = (props: SvgProps) => (
  <Scene {...props}>
    <Path d="M72 137c0-30 16-46 48-46s48 16 48 46z" fill={Orange[400]} />
    <Bear x={82} y={30} scale={1.06} />
    <Path d="M22 44h42a6 6 0 0 1 6 6v24a6 6 0 0 1-6 6H52l-8 9v-9H22a6 6 0 0 1-6-6V50a6 6 0 0 1 6-6z" fill={Blue[600]} />
    <Path d="m35 72 8-20 8 20m-13.4-6.4h10.8" stroke={Gray.white} strokeWidth={3.4} strokeLinejoin="round" />
    <Path
      d="M176 50h42a6 6 0 0 1 6 6v24a6 6 0 0 1-6 6h-22v9l-8-9h-12a6 6 0 0 1-6-6V56a6 6 0 0 1 6-6z"
      fill={Green[500]}
    />
    <Path d="M189 78V66c0-5 3-8 8-8s8 3 8 8v12m-16-9h5" stroke={Gray.white} strokeWidth={3.4} strokeLinecap="round" />
  </Scene>
);
