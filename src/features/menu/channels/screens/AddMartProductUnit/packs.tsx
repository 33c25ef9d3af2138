/*
 * Draws three small pack pictures as SVG: a bag with a bean, a row of bottles and a tray of eggs.
 * Each picture hands its shapes to `Tile`, which supplies the frame and the 78 by 78 canvas that
 * the coordinates refer to. Shapes drawn later cover earlier ones, so their order matters.
 */
import type {ReactNode} from 'react';
import Svg, {Circle, Ellipse, Path, Rect} from 'react-native-svg';

import {Blue, Gray, Orange, Yellow} from '@/ui/tokens';

const BROWN = '#7a4a2b';

const Tile = ({children}: {children: ReactNode}) => (
  <Svg width={78} height={78} viewBox="0 0 78 78" fill="none" aria-hidden>
    <Rect x={0.5} y={0.5} width={77} height={77} rx={8} fill={Gray.white} stroke={Gray[100]} />
    {children}
  </Svg>
);

export const CoffeePack = () => (
  <Tile>
    <Path d="M22 18h34l4 44H18z" fill={BROWN} />
    <Path d="M22 12h34v8H22z" fill="#5b351d" />
    <Circle cx={39} cy={42} r={12} fill="#e9d5bf" />
    <Ellipse cx={39} cy={42} rx={5} ry={8} fill={BROWN} />
    <Path d="M39 34c-3 5 3 11 0 16" stroke="#e9d5bf" strokeWidth={1.5} />
  </Tile>
);

/**
 * Horizontal offsets of the bottles. A bottle's body spans x + 1 to x + 17, so 12 gives 13 to 29.
 */
const bottles = [12, 30, 48];

export const WaterPack = () => (
  <Tile>
    {bottles.map(x => (
      <Path key={x} d={`M${x + 6} 12h6v6l5 6v38h-16V24l5-6z`} fill={Blue[100]} stroke={Blue[500]} />
    ))}
    <Rect x={9} y={34} width={60} height={18} rx={2} fill={Blue[500]} />
    <Path d="M39 37c-4 5-5 7-5 8a5 5 0 0 0 10 0c0-1-1-3-5-8z" fill={Gray.white} />
  </Tile>
);

/**
 * Centres of the eggs. The upper row comes first so that the lower one overlaps it.
 */
const eggs = [
  [18, 34],
  [32, 34],
  [46, 34],
  [60, 34],
  [25, 44],
  [39, 44],
  [53, 44],
] as const;

export const EggPack = () => (
  <Tile>
    {eggs.map(([x, y]) => (
      <Ellipse key={`${x} ${y}`} cx={x} cy={y} rx={7.5} ry={10} fill={Yellow[100]} stroke={Orange[400]} />
    ))}
    <Path d="M8 48h62l-5 16H13z" fill={Gray[300]} />
  </Tile>
);
