/*
 * Draws dark layers with one clear, rounded hole that shows the part of the screen a tutorial
 * explains. The exported masks turn their positions into a hole, and `Mask` joins the outline of
 * the screen and that of the hole in one path. The even-odd fill rule leaves the inner outline
 * unpainted.
 */
import Svg, {Path} from 'react-native-svg';

import type {Rectangle} from '@/store/state/tutorial';
import {Radius} from '@/ui/tokens';

type Size = {width: number; height: number};

function roundedPath({x, y, width, height}: Rectangle) {
  // Half of the shorter side is the limit, or the straight parts would get negative lengths. A
  // hole 42 high has a radius of 21 at most.
  const r = Math.min(Radius.R12, width / 2, height / 2);
  // `right` and `down` are 1 or -1 and give the direction in which the clockwise arc ends.
  const corner = (right: number, down: number) => `a${r} ${r} 0 0 1 ${right * r} ${down * r}`;
  const straightWidth = width - 2 * r;
  const straightHeight = height - 2 * r;
  return [
    `M${x + r} ${y}`,
    `h${straightWidth}${corner(1, 1)}`,
    `v${straightHeight}${corner(-1, 1)}`,
    `h${-straightWidth}${corner(-1, -1)}`,
    `v${-straightHeight}${corner(1, -1)}z`,
  ].join('');
}

/** Darkens the screen, except for a hole. */
const Mask = ({width, height, opacity, hole}: Size & {opacity: number; hole: Rectangle}) => (
  <Svg width={width} height={height}>
    <Path
      d={`M0 0h${width}v${height}H0z${roundedPath(hole)}`}
      fill="#000000"
      fillOpacity={opacity}
      fillRule="evenodd"
      testID="tutorial_mask"
    />
  </Svg>
);

/** `maskWidth`, `maskHeight`: the size of the hole. */
type CondimentProps = Size & {left: number; top: number; maskWidth: number; maskHeight: number};

/** Shows where an order has the customer's wishes about condiments and cutlery. */
export const TutorialCondimentMask = ({left, top, maskWidth, maskHeight, ...size}: CondimentProps) => (
  <Mask {...size} opacity={0.6} hole={{x: left, y: top, width: maskWidth, height: maskHeight}} />
);

export const BRANCH_HOLE_SIZE = 62;

export const TutorialChangeBranch = ({top, ...size}: Size & {top: number}) => (
  <Mask {...size} opacity={0.8} hole={{x: 8, y: top, width: BRANCH_HOLE_SIZE, height: BRANCH_HOLE_SIZE}} />
);

type PlaceProps = Size & {positionX: number; positionY: number};

export const SETTINGS_HOLE_SIZE = 64;

export const TutorialSettings = ({positionX, positionY, ...size}: PlaceProps) => (
  <Mask
    {...size}
    opacity={0.8}
    hole={{x: positionX, y: positionY, width: SETTINGS_HOLE_SIZE, height: SETTINGS_HOLE_SIZE}}
  />
);

export const MENU_HOLE_HEIGHT = 42;

/**
 * Leaves a margin of 12 on both sides: with `positionX` 100 and `maskWidth` 80, the hole goes from
 * 88 to 192.
 */
export const TutorialMenuMask = ({positionX, positionY, maskWidth, ...size}: PlaceProps & {maskWidth: number}) => (
  <Mask
    {...size}
    opacity={0.6}
    hole={{x: positionX - 12, y: positionY, width: maskWidth + 24, height: MENU_HOLE_HEIGHT}}
  />
);
