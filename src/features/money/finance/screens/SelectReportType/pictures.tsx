/*
 * Draws two 64 by 64 pictures as SVG components without props. Each puts the same bars on a white
 * rounded panel, then adds its own lower part in its own color.
 */
import {Circle, Path, Rect, Svg} from '@/ui/svg';
import {Blue, Gray, Orange} from '@/ui/tokens';

/**
 * Three upright strokes on one baseline, y = 31, with tops at 24, 18 and 22. The relative moves
 * return to the baseline: after the first stroke, `m8 7` goes from (21, 24) to (29, 31).
 */
const bars = 'M21 31v-7m8 7V18m8 13v-9';

export const PosReport = () => (
  <Svg width={64} height={64} viewBox="0 0 64 64" fill="none">
    <Rect x={8} y={8} width={42} height={32} rx={4} fill={Gray.white} stroke={Blue[700]} strokeWidth={3} />
    <Path d={bars} stroke={Blue[500]} strokeWidth={5} />
    <Path d="M20 40h18l4 14H16z" fill={Blue[200]} />
    <Rect x={10} y={52} width={38} height={5} rx={2} fill={Blue[700]} />
  </Svg>
);

export const DeliveryReport = () => (
  <Svg width={64} height={64} viewBox="0 0 64 64" fill="none">
    <Rect x={8} y={8} width={42} height={32} rx={4} fill={Gray.white} stroke={Orange[600]} strokeWidth={3} />
    <Path d={bars} stroke={Orange[400]} strokeWidth={5} />
    <Path d="M14 52h34l-5-9h-8l-3 6H18" stroke={Gray[700]} strokeWidth={3} strokeLinejoin="round" />
    <Circle cx={17} cy={54} r={5} fill={Gray.white} stroke={Gray[700]} strokeWidth={3} />
    <Circle cx={46} cy={54} r={5} fill={Gray.white} stroke={Gray[700]} strokeWidth={3} />
  </Svg>
);
