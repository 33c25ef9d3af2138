/*
 * Draws the building blocks of the illustrations: a backdrop, things that stand in it, and round
 * signs. Each part is drawn in its own coordinates near the origin and leaves its place and size
 * to `At`. `Scene` supplies the `Svg`, so the other parts have to be rendered inside it or another
 * one. Later elements cover earlier ones: children hide the clouds, and the ground line hides the
 * children's lower edges.
 */
import type {ReactNode} from 'react';

import {Circle, G, Path, Rect, Svg} from '../svg';
import type {SvgProps} from '../svgProps';
import {Gray, Green, Orange} from '../tokens';

// Parts that the app's illustrations share.

export type Place = {x: number; y: number; scale?: number};

/** Moves and scales its children. */
export const At = ({x, y, scale = 1, children}: Place & {children: ReactNode}) => (
  <G transform={`translate(${x} ${y}) scale(${scale})`}>{children}</G>
);

/**
 * `ground` colours the large shape behind the picture. The other props reach `Svg` after the
 * defaults and so replace them. A size in the ratio 3:2, such as 180 by 120, fills the view box
 * without margins.
 */
type SceneProps = SvgProps & {ground?: string; children: ReactNode};

/** The background of an illustration, 240 by 160. */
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

/**
 * `Scene` refers to this constant further up. That works because it is read when `Scene` renders,
 * after the module has loaded.
 */
export const Cloud = (place: Place) => (
  <At {...place}>
    <Path d="M6 16a6 6 0 0 1 1-12 9 9 0 0 1 17-1 7 7 0 0 1 6 13z" fill={Gray.white} />
  </At>
);

/**
 * The crown is drawn after the trunk, to cover its upper end. The tree is 36 high: at y = 101 it
 * stands on the ground line at 137.
 */
export const Tree = (place: Place) => (
  <At {...place}>
    <Rect x={8} y={20} width={3} height={16} rx={1.5} fill={Gray[250]} />
    <Path d="M9.5 0C15 5 19 11 19 17a9.5 9.5 0 0 1-19 0C0 11 4 5 9.5 0z" fill={Green[200]} />
  </At>
);

/** A printed order. */
export const Receipt = (place: Place) => (
  <At {...place}>
    <Path d="M4 0h64a4 4 0 0 1 4 4v84l-9-6-9 6-9-6-9 6-9-6-9 6-9-6-9 6V4a4 4 0 0 1 4-4z" fill={Gray.white} />
    <Rect x={12} y={14} width={30} height={6} rx={3} fill={Orange[500]} />
    <Path d="M12 32h48M12 44h48M12 56h30" stroke={Gray[150]} strokeWidth={5} strokeLinecap="round" />
    <Path d="M50 56h10" stroke={Gray[300]} strokeWidth={5} strokeLinecap="round" />
  </At>
);

/** A coloured disc with a white sign. `d` is one of `signs`. */
export const Sign = ({d, color, ...place}: Place & {d: string; color: string}) => (
  <At {...place}>
    <Circle cx={12} cy={12} r={15} fill={Gray.white} />
    <Circle cx={12} cy={12} r={12.5} fill={color} />
    <Path d={d} stroke={Gray.white} strokeWidth={2.4} strokeLinecap="round" strokeLinejoin="round" />
  </At>
);

/**
 * Outlines for `Sign`, centred on 12, 12 like its discs. They are stroked, not filled. The dot of
 * `warning` is a line of length 0.1 that the round caps widen.
 */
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
