/*
 * Draws the home's icons as vector shapes inside a shared Picture frame. Apart from NoticeMark,
 * which fixes its size at 16 by 16, the icons pass their props on to Picture, so the caller can
 * adjust them. The coordinates fit a square of 48 units: the disc of NoticeMark has its centre at
 * 24 and a radius of 23, and half of its 2 unit outline takes it to exactly 0 and 48. Shapes are
 * painted in the order written, so later ones cover earlier ones; the band in Loan, for example,
 * must stay last to lie across the notes. Colours come from the design tokens.
 */
import {Circle, Path, Rect} from '@/ui/svg';
import type {SvgProps} from '@/ui/svgProps';
import {Gray, Orange, Yellow} from '@/ui/tokens';

import {Picture} from '../icons';

/**
 * The white stroke that six of the icons spread into a Path, so a change here shows in all six.
 * The round cap matters for more than looks: a segment such as "v.1" is just 0.1 units long, and
 * the caps turn it into a dot about 2.4 units wide. The percent sign of PromotionIcon gets its two
 * dots this way, and DealIcon its column of three. With flat caps they would shrink to barely
 * visible slivers. "as const" keeps the type of strokeLinecap as the literal 'round', where a
 * plain object would widen it to string.
 */
const whiteLine = {stroke: Gray.white, strokeWidth: 2.4, strokeLinecap: 'round'} as const;

/** A price tag with a percent sign. */
export const PromotionIcon = (props: SvgProps) => (
  <Picture {...props}>
    <Path
      d="M9 13a4 4 0 0 1 4-4h10.5a4 4 0 0 1 2.8 1.2l12 12a4 4 0 0 1 0 5.6L27.8 38.3a4 4 0 0 1-5.6 0l-12-12A4 4 0 0 1 9 23.5z"
      fill={Orange[600]}
    />
    <Circle cx={16} cy={16} r={2.8} fill={Gray.white} />
    <Path d="M21 29l8-6M22.6 22.6v.1M27.4 29.4v.1" {...whiteLine} />
  </Picture>
);

/** Banknotes and a coin. */
export const FinanceIcon = (props: SvgProps) => (
  <Picture {...props}>
    <Rect x={12} y={11} width={28} height={17} rx={3} fill={Gray[250]} />
    <Rect x={8} y={16} width={28} height={18} rx={3} fill={Gray[400]} />
    <Circle cx={22} cy={25} r={4} fill={Gray.white} />
    <Circle cx={33.5} cy={33} r={7} fill={Yellow[500]} />
    <Path d="M33.5 30v6" {...whiteLine} />
  </Picture>
);

/** A chart with growing columns. */
export const MetricsIcon = (props: SvgProps) => (
  <Picture {...props}>
    <Rect x={9} y={27} width={8} height={12} rx={2} fill={Gray[400]} />
    <Rect x={20} y={21} width={8} height={18} rx={2} fill={Gray[400]} />
    <Rect x={31} y={15} width={8} height={24} rx={2} fill={Orange[600]} />
    <Path d="M10 19l9-7 5 3 7-6" stroke={Yellow[500]} strokeWidth={2.6} strokeLinecap="round" strokeLinejoin="round" />
  </Picture>
);

/** A sheet with a chart. */
export const ReportIcon = (props: SvgProps) => (
  <Picture {...props}>
    <Rect x={11} y={8} width={26} height={32} rx={4} fill={Gray[400]} />
    <Path d="M17 15h14M17 20h8" {...whiteLine} />
    <Rect x={17} y={29} width={4} height={6} rx={1} fill={Gray.white} />
    <Rect x={22.5} y={26} width={4} height={9} rx={1} fill={Gray.white} />
    <Rect x={28} y={23} width={4} height={12} rx={1} fill={Yellow[300]} />
  </Picture>
);

/** A cash register. */
export const PosIcon = (props: SvgProps) => (
  <Picture {...props}>
    <Rect x={17} y={7} width={14} height={12} rx={2} fill={Orange[300]} />
    <Rect x={11} y={14} width={26} height={19} rx={4} fill={Gray[400]} />
    <Rect x={15} y={18} width={18} height={8} rx={2} fill={Gray.white} />
    <Rect x={8} y={33} width={32} height={7} rx={3} fill={Orange[600]} />
  </Picture>
);

/** Icon: a device with a QR code. */
export const CorvipayMerchant = (props: SvgProps) => (
  <Picture {...props}>
    <Rect x={12} y={36} width={24} height={4} rx={2} fill={Gray[250]} />
    <Rect x={10} y={8} width={28} height={28} rx={5} fill={Gray[400]} />
    <Rect x={14} y={12} width={20} height={20} rx={2} fill={Gray.white} />
    <Path d="M17 15h5v5h-5zM26 15h5v5h-5zM17 24h5v5h-5z" stroke={Gray[850]} strokeWidth={1.8} strokeLinejoin="round" />
    <Path d="M25 23h3v3h-3zM29 27h3v3h-3z" fill={Orange[600]} />
  </Picture>
);

/** Icon: a plate and cutlery. */
export const RoamlyDeal = (props: SvgProps) => (
  <Picture {...props}>
    <Circle cx={24} cy={24} r={11.5} fill={Gray.white} stroke={Orange[600]} strokeWidth={3} />
    <Circle cx={24} cy={24} r={5.5} fill={Orange[200]} />
    <Path
      d="M6 12v5a2.5 2.5 0 0 0 5 0v-5M8.5 12v24M40 36V12c-2.4 2-3.4 6-3 11h3"
      stroke={Gray[400]}
      strokeWidth={2.4}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </Picture>
);

/** A shopping bag. */
export const MarketplaceIcon = (props: SvgProps) => (
  <Picture {...props}>
    <Path d="M17 20v-5a7 7 0 0 1 14 0v5" stroke={Gray[400]} strokeWidth={3} strokeLinecap="round" />
    <Path d="M12.2 17h23.6l2.4 20a3 3 0 0 1-3 3.3H12.8a3 3 0 0 1-3-3.3z" fill={Orange[600]} />
    <Path d="M18 25a6 6 0 0 0 12 0" {...whiteLine} />
  </Picture>
);

/** Icon: banknotes in a band. */
export const Loan = (props: SvgProps) => (
  <Picture {...props}>
    <Rect x={8} y={21} width={32} height={18} rx={3} fill={Gray[150]} />
    <Rect x={8} y={16.5} width={32} height={18} rx={3} fill={Gray[250]} />
    <Rect x={8} y={12} width={32} height={18} rx={3} fill={Gray[400]} />
    <Circle cx={30} cy={21} r={4.5} fill={Gray.white} />
    <Rect x={14} y={12} width={7} height={27} fill={Yellow[500]} />
  </Picture>
);

/** A headset. */
export const SupportIcon = (props: SvgProps) => (
  <Picture {...props}>
    <Path d="M11 27v-4a13 13 0 0 1 26 0v4" stroke={Gray[400]} strokeWidth={3.4} strokeLinecap="round" />
    <Rect x={8} y={23} width={8} height={13} rx={3.5} fill={Orange[600]} />
    <Rect x={32} y={23} width={8} height={13} rx={3.5} fill={Orange[600]} />
    <Path d="M36 36c0 3-3 4.4-8 4.4" stroke={Gray[400]} strokeWidth={2.6} strokeLinecap="round" />
    <Circle cx={26} cy={40} r={2.6} fill={Gray[400]} />
  </Picture>
);

/** A voucher. */
export const DealIcon = (props: SvgProps) => (
  <Picture {...props}>
    <Path
      d="M11 13h26a3 3 0 0 1 3 3v4.4a3.8 3.8 0 0 0 0 7.2V32a3 3 0 0 1-3 3H11a3 3 0 0 1-3-3v-4.4a3.8 3.8 0 0 0 0-7.2V16a3 3 0 0 1 3-3z"
      fill={Yellow[500]}
    />
    <Path d="M20 17.5v.1M20 24v.1M20 30.5v.1M26 21h8M26 27h5" {...whiteLine} />
  </Picture>
);

/** A card with a star. */
export const RewardCardIcon = (props: SvgProps) => (
  <Picture {...props}>
    <Rect x={7} y={12} width={34} height={24} rx={4} fill={Gray[400]} />
    <Path d="M12 30h9" {...whiteLine} />
    <Path d="M29 16.4l2.3 4.7 5.1.7-3.7 3.6.9 5.1-4.6-2.4-4.6 2.4.9-5.1-3.7-3.6 5.1-.7z" fill={Yellow[400]} />
  </Picture>
);

/** An exclamation mark. */
export const NoticeMark = () => (
  <Picture width={16} height={16}>
    <Circle cx={24} cy={24} r={23} fill={Orange[600]} stroke={Gray.white} strokeWidth={2} />
    <Path d="M24 13v13M24 34v.2" stroke={Gray.white} strokeWidth={5} strokeLinecap="round" />
  </Picture>
);
