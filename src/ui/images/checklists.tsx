/*
 * Three fixed drawings without state, each in its own `Svg`, so the view box scales them to the
 * caller's size. Props are spread last and can replace the defaults, `aria-hidden` included.
 * Shapes are painted in order, so the snow cap has to follow the mountain it covers. The wave
 * keeps its proportions and sticks to the bottom right: in an area of 214 by 64 it fills only the
 * right 107.
 */
import Svg, {Circle, G, Path, Rect} from 'react-native-svg';

import type {SvgProps} from '../svgProps';
import {Blue, Gray, Green, Orange, Yellow} from '../tokens';

/**
 * Set on a group where several lines share it, as children inherit these props. Without `as
 * const`, TypeScript would widen 'round' to `string`, which the props don't accept.
 */
const rounded = {strokeLinecap: 'round', strokeLinejoin: 'round'} as const;

/** A clipboard with ticked rows. */
export const BasicChecklist = (props: SvgProps) => (
  <Svg viewBox="0 0 72 72" fill="none" aria-hidden {...props}>
    <Circle cx={36} cy={36} r={35} fill={Blue[100]} />
    <G transform="translate(14 7)">
      <Rect y={4} width={44} height={52} rx={6} fill={Blue[600]} />
      <Rect x={5} y={10} width={34} height={41} rx={3} fill={Gray.white} />
      <Rect x={13} width={18} height={10} rx={3} fill={Yellow[500]} />
      <G strokeWidth={2.6} {...rounded}>
        <Path d="m10 20 2.2 2.2 4-4.2M10 31l2.2 2.2 4-4.2M10 42l2.2 2.2 4-4.2" stroke={Green[500]} />
        <Path d="M21 20.5h12M21 31.5h12M21 42.5h8" stroke={Gray[150]} />
      </G>
    </G>
  </Svg>
);

/** Mountains with a flag on the summit. */
export const RestaurantMissions = (props: SvgProps) => (
  <Svg viewBox="0 0 72 72" fill="none" aria-hidden {...props}>
    <Circle cx={36} cy={36} r={35} fill={Orange[100]} />
    <Circle cx={54} cy={23} r={6} fill={Yellow[500]} />
    <Path d="M41 57l10.5-15.5a2 2 0 0 1 3.3 0L64 55.5a35 35 0 0 1-4 5.2H41z" fill={Blue[400]} />
    <Path d="M10 59.5L29.5 27.2a3 3 0 0 1 5 0L55 60.5a35 35 0 0 1-45-1z" fill={Blue[600]} />
    <Path d="m24.5 35.5 5-8.3a3 3 0 0 1 5 0l5.1 8.3-3.6 3.2-4-3.2-4 3.2z" fill={Gray.white} />
    <Path d="M32 26V10" stroke={Gray[700]} strokeWidth={2.6} strokeLinecap="round" />
    <Path d="M32.5 9.5 46 14l-13.5 5z" fill={Orange[600]} />
  </Svg>
);

/** A wave for the right edge of a light blue banner. */
export const FundamentalBackground = (props: SvgProps) => (
  <Svg viewBox="0 0 107 64" fill="none" preserveAspectRatio="xMaxYMax meet" aria-hidden {...props}>
    <Path d="M107 0v64H8C8 40 24 34 42 32S70 0 107 0z" fill={Blue[200]} />
  </Svg>
);
