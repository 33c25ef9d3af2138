/*
 * Paints a dark gradient, an orange glow in the upper right corner and a faint pattern of kitchen
 * outlines over both. The drawing measures 420 by 180 and is scaled to cover the header, with the
 * overflow cut off. It is positioned absolutely, so it takes no room, and it must come before the
 * header's content to lie behind it.
 */
import {StyleSheet} from 'react-native';
import Svg, {Circle, G, LinearGradient, Path, RadialGradient, Rect, Stop} from 'react-native-svg';

import {Gray, Orange} from '@/ui/tokens';

/**
 * `as const` keeps 'round' a literal type. As a plain string it wouldn't fit the props of `Path`.
 */
const line = {stroke: Gray.white, strokeWidth: 2, strokeLinecap: 'round', strokeLinejoin: 'round'} as const;

/** Outlines of a bowl, a wok, a cup and cutlery, 40 by 40 each. */
const outlines = [
  'M4 18h32c0 9-6 15-11 16H15C10 33 4 27 4 18zM14 12c-2-3 2-4 0-8M20 12c-2-3 2-4 0-8M26 12c-2-3 2-4 0-8',
  'M4 16h24c0 8-5 13-12 13S4 24 4 16zM28 18l10-6M10 10c3-3 9-3 12 0',
  'M10 12h20l-3 23H13zM8 12h24M20 12l4-10 5 1',
  'M12 4v10a4 4 0 0 0 8 0V4M16 4v32M30 36V4c-5 3-6 11-4 17h4',
];

/**
 * Positions and turns in degrees. The outlines repeat in order: the place at index 5 gets outline
 * 5 % 4 = 1, the wok. Each `x` must be unique, as it serves as the React key.
 */
const places = [
  {x: 16, y: 20, turn: -12},
  {x: 112, y: 70, turn: 10},
  {x: 196, y: 12, turn: -6},
  {x: 282, y: 76, turn: 14},
  {x: 356, y: 18, turn: -10},
  {x: 28, y: 116, turn: 8},
  {x: 204, y: 122, turn: -14},
  {x: 364, y: 124, turn: 6},
];

/** The background of the home's header, at any size. Darkest on the left, behind the text. */
export const HeaderCover = () => (
  <Svg
    width="100%"
    height="100%"
    viewBox="0 0 420 180"
    preserveAspectRatio="xMidYMid slice"
    style={[StyleSheet.absoluteFill]}
    aria-hidden
  >
    <LinearGradient id="homeCover" x1="0" y1="0" x2="1" y2="0">
      <Stop offset="0" stopColor={Gray[900]} />
      <Stop offset="1" stopColor={Gray[700]} />
    </LinearGradient>
    <RadialGradient id="homeGlow" cx="0.5" cy="0.5" r="0.5">
      <Stop offset="0" stopColor={Orange[600]} stopOpacity={0.55} />
      <Stop offset="1" stopColor={Orange[600]} stopOpacity={0} />
    </RadialGradient>
    <Rect width={420} height={180} fill="url(#homeCover)" />
    <Circle cx={380} cy={0} r={190} fill="url(#homeGlow)" />
    <G opacity={0.07}>
      {places.map(({x, y, turn}, index) => (
        <Path
          key={x}
          d={outlines[index % outlines.length]}
          fill="none"
          transform={`translate(${x} ${y}) rotate(${turn} 20 20)`}
          {...line}
        />
      ))}
    </G>
  </Svg>
);
