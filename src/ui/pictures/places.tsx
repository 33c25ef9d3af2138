import {Circle, Path, Rect} from '../svg';
import {Blue, Gray, Green, Orange} from '../tokens';
import {At, type Place} from './parts';

// Buildings and a dish, in a file of their own: no illustration at the start of the app needs them.

const windows = [0, 1, 2, 3, 4, 5];

/** A building with six windows, 34 wide and at least 44 high. */
export const Building = ({tall = 60, ...place}: Place & {tall?: number}) => (
  <At {...place}>
    <Rect width={34} height={tall} rx={3} fill={Gray[150]} />
    {windows.map(index => (
      <Rect
        key={index}
        x={6 + (index % 2) * 13}
        y={8 + Math.floor(index / 2) * 14}
        width={9}
        height={8}
        rx={1}
        fill={Gray[50]}
      />
    ))}
  </At>
);

/** A shop with an awning. */
export const Shop = (place: Place) => (
  <At {...place}>
    <Rect x={6} y={22} width={84} height={54} rx={3} fill={Gray.white} />
    <Path d="M8 0h80l8 22H0z" fill={Orange[500]} />
    <Path d="M24 0h16l-2 22H16zM56 0h16l8 22H58z" fill={Orange[100]} />
    <Path
      d="M0 22h96a8 8 0 0 1-16 0 8 8 0 0 1-16 0 8 8 0 0 1-16 0 8 8 0 0 1-16 0 8 8 0 0 1-16 0 8 8 0 0 1-16 0z"
      fill={Orange[600]}
    />
    <Rect x={14} y={42} width={36} height={22} rx={2} fill={Blue[100]} />
    <Rect x={60} y={40} width={20} height={36} rx={2} fill={Gray[250]} />
    <Circle cx={76} cy={59} r={1.6} fill={Gray.white} />
  </At>
);

/** A plate with food, 76 by 76. */
export const Dish = ({color = Orange[400], ...place}: Place & {color?: string}) => (
  <At {...place}>
    <Circle cx={38} cy={38} r={38} fill={Gray.white} />
    <Circle cx={38} cy={38} r={29} fill={Gray[50]} />
    <Path d="M18 40c2-16 14-22 24-20 12 2 18 12 15 22-4 12-16 16-26 13-8-2-14-7-13-15z" fill={color} />
    <Path d="M28 34c4-4 8-5 13-4M34 46c6 2 11 1 15-3" stroke={Gray.white} strokeWidth={3} strokeLinecap="round" />
    <Circle cx={49} cy={31} r={4} fill={Green[400]} />
  </At>
);
