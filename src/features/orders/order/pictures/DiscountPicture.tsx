/*
 * Draws a receipt with up to two coupons over it, blue for a coupon and orange for a promotion. A
 * single one sits at a height of 66. With both, they move to 42 and 88, and with neither, only the
 * receipt is left.
 */
import {Circle, G, Path} from 'react-native-svg';

import {Receipt, Scene} from '@/ui/pictures/parts';
import {Blue, Gray, Orange} from '@/ui/tokens';

/**
 * Measures 72 by 44, with a notch in each side. So the upper of two ends at 42 + 44 = 86, just
 * above the lower one at 88.
 */
const Coupon = ({x, y, color}: {x: number; y: number; color: string}) => (
  <G transform={`translate(${x} ${y})`}>
    <Path
      d="M4 0h64a4 4 0 0 1 4 4v10a8 8 0 0 0 0 16v10a4 4 0 0 1-4 4H4a4 4 0 0 1-4-4V30a8 8 0 0 0 0-16V4a4 4 0 0 1 4-4z"
      fill={color}
    />
    <Path d="M27 31l18-18" stroke={Gray.white} strokeWidth={4} strokeLinecap="round" />
    <Circle cx={28} cy={14} r={4} stroke={Gray.white} strokeWidth={3} />
    <Circle cx={44} cy={30} r={4} stroke={Gray.white} strokeWidth={3} />
  </G>
);

/** What the customer has saved with: a coupon, a promotion, or both. */
export const DiscountPicture = ({hasCoupon, hasPromotion}: {hasCoupon: boolean; hasPromotion: boolean}) => (
  <Scene width={204} height={136}>
    <Receipt x={64} y={38} />
    {hasCoupon && <Coupon x={114} y={hasPromotion ? 42 : 66} color={Blue[600]} />}
    {hasPromotion && <Coupon x={hasCoupon ? 126 : 114} y={hasCoupon ? 88 : 66} color={Orange[600]} />}
  </Scene>
);
