/*
 * Draws two small round badges, a white coupon and a white percent sign, each on a filled circle.
 * Both are hidden from screen readers, so the text beside them has to carry the meaning.
 */
import Svg, {Circle, Path} from 'react-native-svg';

import {Blue, Gray, Orange} from '@/ui/tokens';

/**
 * `size` is the width and height. The shapes are drawn on a fixed grid of 20 by 20 and scale with
 * it. `color` fills the circle and also draws the coupon's dashed line, which therefore looks cut
 * out.
 */
type Props = {color?: string; size?: number};

/** A coupon. */
export const CouponCircle = ({color = Blue[600], size = 20}: Props) => (
  <Svg width={size} height={size} viewBox="0 0 20 20" fill="none" aria-hidden>
    <Circle cx={10} cy={10} r={10} fill={color} />
    <Path
      d="M5 6.5h10a1 1 0 0 1 1 1V9a1.2 1.2 0 0 0 0 2.2v1.3a1 1 0 0 1-1 1H5a1 1 0 0 1-1-1v-1.3A1.2 1.2 0 0 0 4 9V7.5a1 1 0 0 1 1-1z"
      fill={Gray.white}
    />
    <Path d="M11.5 7.8v4.4" stroke={color} strokeWidth={1.2} strokeDasharray="1.2 1.2" />
  </Svg>
);

/** A promotion. */
export const PercentCircle = ({color = Orange[600], size = 20}: Props) => (
  <Svg width={size} height={size} viewBox="0 0 20 20" fill="none" aria-hidden>
    <Circle cx={10} cy={10} r={10} fill={color} />
    <Path d="M7.2 12.8l5.6-5.6" stroke={Gray.white} strokeWidth={1.6} strokeLinecap="round" />
    <Circle cx={7.6} cy={7.6} r={1.3} stroke={Gray.white} strokeWidth={1.3} />
    <Circle cx={12.4} cy={12.4} r={1.3} stroke={Gray.white} strokeWidth={1.3} />
  </Svg>
);
