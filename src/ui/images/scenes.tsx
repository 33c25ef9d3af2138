/*
 * Composes pictures from shared parts inside `Scene`, which gets the caller's props. The order of
 * the children decides what covers what: the locked bear's arms come last, so that they lie over
 * the padlock, and the laptop hides the lower part of the worried bear. Positions are tuned by
 * hand to the size and scale of the parts, so changing a scale means moving the part too. In
 * `ChangePin`, the dots stand at 78, 106 and 134, and the cursor takes the next place, 162.
 * `ChecklistSuccess` sets `ground` after the props, so callers can't change it there.
 */
import {Circle, G, Path, Rect} from 'react-native-svg';

import {Scene, Sign, signs, Tree} from '../pictures/parts';
import {Shop} from '../pictures/places';
import type {SvgProps} from '../svgProps';
import {Blue, Gray, Green, Orange, Red, Yellow} from '../tokens';
import {Bear} from './Bear';

/**
 * 56 wide before scaling, so its middle is at `x` + 28 × `scale`: for the locked bear, 96 + 28 ×
 * 0.88 = 120.64, close to the middle of the body at 120. The shackle ends at 28 but the case
 * starts at 25 and is drawn later, which hides the ends.
 */
const Padlock = ({x, y, scale = 1}: {x: number; y: number; scale?: number}) => (
  <G transform={`translate(${x} ${y}) scale(${scale})`}>
    <Path d="M13 28V17a15 15 0 0 1 30 0v11" stroke={Gray[400]} strokeWidth={7} />
    <Rect y={25} width={56} height={43} rx={9} fill={Yellow[500]} />
    <Circle cx={28} cy={43} r={5} fill={Yellow[900]} />
    <Path d="M28 45v10" stroke={Yellow[900]} strokeWidth={4.5} strokeLinecap="round" />
  </G>
);

/** For pages that the user may not see. */
export const LockedBear = (props: SvgProps) => (
  <Scene {...props}>
    <Path d="M70 137c0-34 16-50 50-50s50 16 50 50z" fill={Orange[400]} />
    <Bear x={80} y={25} scale={1.12} />
    <Padlock x={96} y={77} scale={0.88} />
    <Path
      d="M88 112c2-8 10-10 14-5M152 112c-2-8-10-10-14-5"
      stroke={Orange[500]}
      strokeWidth={11}
      strokeLinecap="round"
    />
  </Scene>
);

/** A worried bear, for errors that aren't the user's fault. */
export const BearError = (props: SvgProps) => (
  <Scene {...props}>
    <Path d="M72 137c0-30 16-46 48-46s48 16 48 46z" fill={Orange[400]} />
    <Bear x={82} y={26} scale={1.06} isWorried />
    <Rect x={78} y={92} width={84} height={45} rx={5} fill={Gray[550]} />
    <Rect x={68} y={132} width={104} height={6} rx={3} fill={Gray[400]} />
    <Circle cx={120} cy={113} r={5} fill={Gray[250]} />
    <Sign x={160} y={26} scale={1.3} d={signs.warning} color={Red[600]} />
  </Scene>
);

/** For accounts without shops. */
export const NoStore = (props: SvgProps) => (
  <Scene {...props}>
    <Tree x={40} y={100} />
    <Shop x={70} y={60} />
    <Tree x={184} y={100} />
    <Padlock x={142} y={90} scale={0.66} />
  </Scene>
);

/**
 * `x` is also the React key and the angle in degrees, so it must be unique, and moving a piece
 * sideways tilts it differently. The first one turns by 46 degrees around its own corner at 46,
 * 58.
 */
const confetti = [
  {x: 46, y: 58, color: Orange[400]},
  {x: 64, y: 34, color: Blue[400]},
  {x: 94, y: 22, color: Yellow[500]},
  {x: 158, y: 26, color: Green[400]},
  {x: 188, y: 62, color: Orange[400]},
  {x: 200, y: 92, color: Blue[400]},
  {x: 38, y: 92, color: Green[400]},
];

/** A shop with confetti, for a finished checklist or registration. */
export const ChecklistSuccess = (props: SvgProps) => (
  <Scene {...props} ground={Green[10]}>
    <Shop x={72} y={60} />
    {confetti.map(({x, y, color}) => (
      <Rect key={x} x={x} y={y} width={5} height={10} rx={2} fill={color} transform={`rotate(${x} ${x} ${y})`} />
    ))}
    <Sign x={102} y={18} scale={1.5} d={signs.check} color={Green[500]} />
  </Scene>
);

/** A phone on which a PIN is typed. */
export const ChangePin = (props: SvgProps) => (
  <Scene {...props}>
    <Rect x={82} y={14} width={76} height={122} rx={11} fill={Gray[700]} />
    <Rect x={88} y={23} width={64} height={103} rx={5} fill={Gray.white} />
    <Rect x={56} y={56} width={128} height={38} rx={9} fill={Gray.white} stroke={Orange[500]} strokeWidth={3} />
    {[0, 1, 2].map(index => (
      <Circle key={index} cx={78 + index * 28} cy={75} r={6} fill={Gray[700]} />
    ))}
    <Path d="M162 66v18" stroke={Orange[600]} strokeWidth={3.5} strokeLinecap="round" />
    <Padlock x={158} y={86} scale={0.72} />
  </Scene>
);
