/*
 * Draws an envelope, a rounded box with a flap line, in grey unless the caller passes a colour.
 */
import {Path, Rect, Svg} from './svg';
import {Gray} from './tokens';

export const EmailIcon = ({color = Gray[500], size = 20}: {color?: string; size?: number}) => (
  <Svg width={size} height={size} viewBox="0 0 20 20" fill="none" stroke={color} strokeWidth={1.5} aria-hidden>
    <Rect x={2} y={4} width={16} height={12} rx={2} />
    <Path d="M2.6 4.9L10 11l7.4-6.1" strokeLinejoin="round" />
  </Svg>
);
