/*
 * Draws two icons as vectors, for rows that pass an element instead of an icon name. In both, the
 * remaining props come after the defaults on the `Svg`, so a caller can override them.
 */
import Svg, {Circle, Path, Rect} from 'react-native-svg';

import type {SvgProps} from '@/ui/svgProps';
import {Gray} from '@/ui/tokens';

/** An "OPEN" sign. */
export const OpenIcon = ({color = Gray[500], width = 24, height = 24, ...props}: SvgProps) => (
  <Svg width={width} height={height} viewBox="0 0 24 24" fill="none" aria-hidden {...props}>
    <Rect x={2.85} y={9.6} width={18.3} height={10.4} rx={2} stroke={color} strokeWidth={1.7} />
    <Path d="M6 9.4l5.3-5a1 1 0 0 1 1.4 0l5.3 5" stroke={color} strokeWidth={1.7} strokeLinejoin="round" />
    <Path
      d="M5.9 13.6c0-1.2 2-1.2 2 0v2.4c0 1.2-2 1.2-2 0zM9.8 17v-4.2h.9c1.5 0 1.5 2.3 0 2.3h-.9M15 12.8h-1.7V17H15M13.3 14.9h1.4M16.7 17v-4.2l1.9 4.2v-4.2"
      stroke={color}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </Svg>
);

/**
 * The strokes have a fixed gray, so unlike in `OpenIcon`, a `color` prop doesn't change them. The
 * size can still be set through the props.
 */
export const EmployeeOutlined = (props: SvgProps) => (
  <Svg width={20} height={21} viewBox="0 0 20 21" fill="none" aria-hidden {...props}>
    <Circle cx={10} cy={5.6} r={3.9} stroke={Gray[500]} strokeWidth={1.6} />
    <Path
      d="M2 19.6v-2.2a4.6 4.6 0 0 1 4.6-4.6h6.8a4.6 4.6 0 0 1 4.6 4.6v2.2zM12 16.2h2.8"
      stroke={Gray[500]}
      strokeWidth={1.6}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </Svg>
);
