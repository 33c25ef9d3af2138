import type {ReactNode} from 'react';

import {Circle, G, Path, Rect, Svg} from '../svg';
import type {SvgProps} from '../svgProps';
import {Blue, Gray, Green, Orange} from '../tokens';

/** What the app's illustrations are put together from, so that they look drawn by one hand. */

type Place = {x: number; y: number; scale?: number};

const At = ({x, y, scale = 1, children}: Place & {children: ReactNode}) => (
  <G transform={`translate(${x} ${y}) scale(${scale})`}>{children}</G>
);

type SceneProps = SvgProps & {ground?: string; children: ReactNode};

/** A soft ground of 240 by 160 with two clouds, which the picture stands on. */
export const Scene = ({ground = Gray[25], children, ...rest}: SceneProps) => (
  <Svg viewBox="0 0 240 160" fill="none" aria-hidden {...rest}>
    <Path
      d="M30 118C4 92 14 44 52 34c22-6 34-24 66-22 30 2 34 20 62 22 38 4 54 46 32 80-8 14-24 22-40 24H66c-14 0-26-10-36-20z"
      fill={ground}
    />
    <Cloud x={30} y={36} />
    <Cloud x={176} y={22} scale={0.8} />
    {children}
    <Rect x={22} y={137} width={196} height={4} rx={2} fill={Gray[100]} />
  </Svg>
);

export const Cloud = (place: Place) => (
  <At {...place}>
    <Path d="M6 16a6 6 0 0 1 1-12 9 9 0 0 1 17-1 7 7 0 0 1 6 13z" fill={Gray.white} />
  </At>
);

export const Tree = (place: Place) => (
  <At {...place}>
    <Rect x={8} y={20} width={3} height={16} rx={1.5} fill={Gray[250]} />
    <Path d="M9.5 0C15 5 19 11 19 17a9.5 9.5 0 0 1-19 0C0 11 4 5 9.5 0z" fill={Green[200]} />
  </At>
);

const windows = [0, 1, 2, 3, 4, 5];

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

/** A shop with its awning. */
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

/** An order on paper. */
export const Receipt = (place: Place) => (
  <At {...place}>
    <Path d="M4 0h64a4 4 0 0 1 4 4v84l-9-6-9 6-9-6-9 6-9-6-9 6-9-6-9 6V4a4 4 0 0 1 4-4z" fill={Gray.white} />
    <Rect x={12} y={14} width={30} height={6} rx={3} fill={Orange[500]} />
    <Path d="M12 32h48M12 44h48M12 56h30" stroke={Gray[150]} strokeWidth={5} strokeLinecap="round" />
    <Path d="M50 56h10" stroke={Gray[300]} strokeWidth={5} strokeLinecap="round" />
  </At>
);

/** A plate of 76 by 76 with something on it. */
export const Dish = ({color = Orange[400], ...place}: Place & {color?: string}) => (
  <At {...place}>
    <Circle cx={38} cy={38} r={38} fill={Gray.white} />
    <Circle cx={38} cy={38} r={29} fill={Gray[50]} />
    <Path d="M18 40c2-16 14-22 24-20 12 2 18 12 15 22-4 12-16 16-26 13-8-2-14-7-13-15z" fill={color} />
    <Path d="M28 34c4-4 8-5 13-4M34 46c6 2 11 1 15-3" stroke={Gray.white} strokeWidth={3} strokeLinecap="round" />
    <Circle cx={49} cy={31} r={4} fill={Green[400]} />
  </At>
);

/** What the picture says: white strokes on a disc, drawn 24 by 24. */
export const Sign = ({d, color, ...place}: Place & {d: string; color: string}) => (
  <At {...place}>
    <Circle cx={12} cy={12} r={15} fill={Gray.white} />
    <Circle cx={12} cy={12} r={12.5} fill={color} />
    <Path d={d} stroke={Gray.white} strokeWidth={2.4} strokeLinecap="round" strokeLinejoin="round" />
  </At>
);

export const signs = {
  check: 'm6.8 12.4 3.6 3.6 6.8-7.4',
  checks: 'm4.6 12.6 3 3 5.6-6.2m-1 5 1.2 1.2 6-6.4',
  cross: 'm8 8 8 8m0-8-8 8',
  clock: 'M12 6.6V12l3.6 2.4',
  pencil: 'm7.4 16.8.8-3.4 6.6-6.6 2.6 2.6-6.6 6.6z',
  sync: 'M7 11a5.2 5.2 0 0 1 9.4-2M17 13a5.2 5.2 0 0 1-9.4 2M16.8 6v3.2h-3.2M7.2 18v-3.2h3.2',
  stop: 'M7 12h10',
  plus: 'M12 7v10M7 12h10',
  warning: 'M12 6.6v6.2M12 16.8v.1',
} as const;
