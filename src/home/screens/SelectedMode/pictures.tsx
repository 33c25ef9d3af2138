/*
 * Draws small SVG pictures of places. Each puts its shapes into a shared frame, which supplies the
 * size, the rounded background and `aria-hidden`.
 */
import type {ReactNode} from 'react';
import Svg, {Circle, Path, Rect} from 'react-native-svg';

import {Shop} from '@/ui/pictures/places';
import {Gray, Orange, Yellow} from '@/ui/tokens';

/**
 * Shapes have 96 by 80 units from (0, 0), plus a margin of 8 on each side. Both axes scale by 0.75
 * (84 / 112 and 72 / 96), so a stroke of 4 units becomes 3 wide.
 */
const Picture = ({children}: {children: ReactNode}) => (
  <Svg width={84} height={72} viewBox="-8 -8 112 96" fill="none" aria-hidden>
    <Rect x={-8} y={-8} width={112} height={96} rx={12} fill={Orange[10]} />
    {children}
  </Svg>
);

export const Restaurant = () => (
  <Picture>
    <Shop x={0} y={2} />
  </Picture>
);

/** A steaming pot. */
export const CloudKitchen = () => (
  <Picture>
    <Path d="M30 30a10 10 0 0 1 2-20 15 15 0 0 1 28-2 12 12 0 0 1 10 22z" fill={Gray.white} />
    <Rect x={18} y={34} width={60} height={6} rx={3} fill={Orange[600]} />
    <Path d="M22 42h52v16a10 10 0 0 1-10 10H32a10 10 0 0 1-10-10z" fill={Orange[500]} />
    <Path d="M22 48h-7a3 3 0 0 0 0 6h7M74 48h7a3 3 0 0 1 0 6h-7" stroke={Orange[600]} strokeWidth={4} />
    <Rect x={14} y={71} width={68} height={5} rx={2.5} fill={Gray[250]} />
    <Circle cx={48} cy={55} r={5} fill={Yellow[500]} />
  </Picture>
);
