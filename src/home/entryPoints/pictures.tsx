/*
 * Draws the pictures at the top of two cards as vector graphics in a shared frame of 280 by 90
 * units. `Strip` scales the frame until it covers the card and cuts off what sticks out, equally
 * on both sides. On an area of 140 by 90, for example, the scale is 1 and only x from 70 to 210
 * stays in view, so what matters belongs near the middle.
 */
import type {ReactNode} from 'react';
import Svg, {Circle, G, Path, Rect} from 'react-native-svg';

import {Tree} from '@/ui/pictures/parts';
import {Shop} from '@/ui/pictures/places';
import {Blue, Gray, Green, Orange, Yellow} from '@/ui/tokens';

/** Fills the top of a card. Some cards cut off its edges. */
const Strip = ({ground, children}: {ground: string; children: ReactNode}) => (
  <Svg
    width="100%"
    height="100%"
    viewBox="0 0 280 90"
    preserveAspectRatio="xMidYMid slice"
    fill="none"
    style={[{backgroundColor: ground}]}
    aria-hidden
  >
    {children}
  </Svg>
);

/** A shop and a megaphone. */
export const AdManagerPicture = () => (
  <Strip ground={Blue[100]}>
    <Circle cx={140} cy={110} r={100} fill={Blue[10]} />
    <Tree x={56} y={48} />
    <G transform="translate(78 20) scale(0.84)">
      <Shop x={0} y={0} />
    </G>
    <Path d="M172 46l34-16v40l-34-16z" fill={Orange[600]} />
    <Rect x={163} y={43} width={12} height={14} rx={4} fill={Orange[400]} />
    <Path d="m174 56 4 16h7l-4-13z" fill={Orange[700]} />
    <Path d="M214 38l9-5M216 50h11M214 62l9 5" stroke={Orange[600]} strokeWidth={4} strokeLinecap="round" />
  </Strip>
);

/**
 * The outline is 70 by 42 with a notch in each side, so the turn is around its centre, (35, 21).
 * With `x` at 105 that centre lies at 140, the middle of the strip.
 */
const Coupon = ({x, turn, color}: {x: number; turn: number; color: string}) => (
  <G transform={`translate(${x} 24) rotate(${turn} 35 21)`}>
    <Path
      d="M5 0h60a5 5 0 0 1 5 5v10a6 6 0 0 0 0 12v10a5 5 0 0 1-5 5H5a5 5 0 0 1-5-5V27a6 6 0 0 0 0-12V5a5 5 0 0 1 5-5z"
      fill={color}
    />
    <Path d="M44 10 26 32" stroke={Gray.white} strokeWidth={4} strokeLinecap="round" />
    <Circle cx={27} cy={14} r={4} stroke={Gray.white} strokeWidth={3.4} />
    <Circle cx={43} cy={28} r={4} stroke={Gray.white} strokeWidth={3.4} />
  </G>
);

/** Three coupons. */
export const PromotionPicture = () => (
  <Strip ground={Yellow[100]}>
    <Circle cx={140} cy={110} r={100} fill={Yellow[10]} />
    <Coupon x={62} turn={-14} color={Green[400]} />
    <Coupon x={148} turn={12} color={Yellow[500]} />
    <Coupon x={105} turn={-2} color={Orange[500]} />
  </Strip>
);
