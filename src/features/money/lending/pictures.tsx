/*
 * Draws the pictures of the lending pages as SVG. The small icons and logos bring their own `Svg`,
 * with a fixed size or a `size` that scales the whole drawing, while the larger scenes mostly pass
 * their props to `Scene` and arrange shared parts in it. `Coin` and `SmallClock` are bare groups
 * that need an `Svg` around them. Coordinates are units of the surrounding `viewBox`, not pixels.
 * Later elements paint over earlier ones, so the order of the elements matters.
 */
import {Circle, G, Path, Rect, Svg} from 'react-native-svg';

import {Cloud, Receipt, Scene, Sign, signs, Tree} from '@/ui/pictures/parts';
import {Building, Shop} from '@/ui/pictures/places';
import type {SvgProps} from '@/ui/svgProps';
import {Gray, Green, Orange, Red, Yellow} from '@/ui/tokens';

/**
 * Spread into paths whose line ends and corners are round. `as const` keeps the literal types; as
 * plain strings the values wouldn't fit the props of `Path`.
 */
const rounded = {strokeLinecap: 'round', strokeLinejoin: 'round'} as const;

/**
 * Where the top left corner of a part goes, in units of its parent. A scaled parent scales the
 * offset too: in `CollectionPicture`, x = 15 at scale 1.8 lands at 152 + 27 = 179.
 */
type Offset = {x?: number; y?: number};

/** A coin of 16 by 16. */
const Coin = ({x = 0, y = 0}: Offset) => (
  <G transform={`translate(${x} ${y})`}>
    <Circle cx={8} cy={8} r={7.2} fill={Yellow[500]} stroke={Gray.white} strokeWidth={1.4} />
    <Path d="M6.6 5h2.2a1.5 1.5 0 0 1 0 3H6.6zM6.6 8h2.6a1.5 1.5 0 0 1 0 3H6.6z" stroke={Gray.white} />
  </G>
);

/** A clock of 16 by 16. */
const SmallClock = ({x = 0, y = 0}: Offset) => (
  <G transform={`translate(${x} ${y})`}>
    <Circle cx={8} cy={8} r={7.2} fill={Orange[500]} stroke={Gray.white} strokeWidth={1.4} />
    <Path d="M8 4.6V8l2.4 1.4" stroke={Gray.white} strokeWidth={1.4} {...rounded} />
  </G>
);

/**
 * The body starts at y = 9 and covers the lower part of the note behind it, so only the note's top
 * 5 units show. The clasp reaches x = 32, one unit past the body.
 */
export const Wallet = ({size}: {size: number}) => (
  <Svg width={size} height={size} viewBox="0 0 34 34" fill="none" aria-hidden>
    <Rect x={8} y={4} width={18} height={12} rx={2} fill={Green[300]} />
    <Rect x={3} y={9} width={28} height={21} rx={4} fill={Green[600]} />
    <Path d="M21 16h11v8H21a4 4 0 0 1 0-8z" fill={Green[800]} />
    <Circle cx={22} cy={20} r={1.8} fill={Yellow[500]} />
  </Svg>
);

/**
 * The awning's lower edge runs from x = 28 back to x = 1 in five arcs of 5.4 each. The yellow
 * stripes end in the same arcs, the second (6.4 to 11.8) and the fourth (17.2 to 22.6), so a
 * change to the awning's width has to be repeated in the stripes.
 */
export const ShopFront = () => (
  <Svg width={29} height={25} viewBox="0 0 29 25" fill="none" aria-hidden>
    <Rect x={3} y={9} width={23} height={15} rx={1.5} fill={Gray[150]} />
    <Rect x={6} y={13} width={9} height={6} rx={1} fill={Gray.white} />
    <Rect x={18} y={13} width={5} height={11} rx={1} fill={Gray[500]} />
    <Path
      d="M4 1h21l3 8a2.8 2.8 0 0 1-5.4 0 2.8 2.8 0 0 1-5.4 0 2.8 2.8 0 0 1-5.4 0 2.8 2.8 0 0 1-5.4 0A2.8 2.8 0 0 1 1 9z"
      fill={Orange[500]}
    />
    <Path d="M9 1h4l-1.2 8a2.8 2.8 0 0 1-5.4 0zM17 1h4l1.6 8a2.8 2.8 0 0 1-5.4 0z" fill={Yellow[400]} />
  </Svg>
);

/**
 * The clock comes last, so that its white outline cuts it out from the note. It reaches x = 29 and
 * y = 25, one unit inside the `viewBox`.
 */
export const BankNote = () => (
  <Svg width={30} height={26} viewBox="0 0 30 26" fill="none" aria-hidden>
    <Rect x={1} y={3} width={26} height={15} rx={2} fill={Green[400]} />
    <Circle cx={14} cy={10.5} r={4} fill={Green[100]} />
    <SmallClock x={13} y={9} />
  </Svg>
);

/**
 * The third text line stops at x = 13 because the badge with its outline begins at about 13.5. On
 * the right the badge ends at 28.5 of 29, so a bigger one would be clipped.
 */
export const Document = () => (
  <Svg width={29} height={28} viewBox="0 0 29 28" fill="none" aria-hidden>
    <Rect x={3} y={1} width={19} height={25} rx={2.5} fill={Gray[250]} />
    <Path d="M7 7.5h11M7 12.5h11M7 17.5h6" stroke={Gray.white} strokeWidth={2} {...rounded} />
    <Circle cx={21} cy={20} r={6.8} fill={Orange[500]} stroke={Gray.white} strokeWidth={1.4} />
    <Path d="m18 20.2 2.2 2.1 3.8-4.1" stroke={Gray.white} strokeWidth={1.6} {...rounded} />
  </Svg>
);

/**
 * The coin's box of 16 starts at 12 and ends exactly at the edge, 28. Moved further right or down,
 * the coin would be cut off.
 */
export const ClockAndCoin = () => (
  <Svg width={28} height={28} viewBox="0 0 28 28" fill="none" aria-hidden>
    <Circle cx={12} cy={13} r={10} fill={Gray.white} stroke={Gray[400]} strokeWidth={2.4} />
    <Path d="M12 7.4V13l3.4 2.2" stroke={Gray[550]} strokeWidth={2} {...rounded} />
    <Coin x={12} y={12} />
  </Svg>
);

/**
 * The columns stand symmetrically around x = 24. They keep flat ends: round ones would add 1.7 at
 * the top and bottom and nearly close the gaps to the roof and the base.
 */
export const BankLogo = ({size}: {size: number}) => (
  <Svg width={size} height={size} viewBox="0 0 48 48" fill="none" aria-hidden>
    <Rect width={48} height={48} rx={12} fill={Green[600]} />
    <Path d="M24 10 38 18v3H10v-3z" fill={Gray.white} />
    <Path d="M14 24v9M21 24v9M27 24v9M34 24v9" stroke={Gray.white} strokeWidth={3.4} />
    <Path d="M10 37h28" stroke={Gray.white} strokeWidth={3.4} {...rounded} />
  </Svg>
);

/** A hand with a bank note, for the loan of the platform's own lender. */
export const PlatformLoan = ({size}: {size: number}) => (
  <Svg width={size} height={size} viewBox="0 0 120 120" fill="none" aria-hidden>
    <Circle cx={60} cy={60} r={56} fill={Orange[10]} />
    <G transform="rotate(-8 60 46)">
      <Rect x={26} y={28} width={68} height={38} rx={5} fill={Green[500]} />
      <Circle cx={60} cy={47} r={10} fill={Green[100]} />
    </G>
    <Path
      d="M22 82c10-8 22-8 32 0h16a6 6 0 0 1 0 12H52M70 92l22-12a6 6 0 0 1 6 10l-28 17H40l-18-7z"
      fill={Orange[200]}
    />
    <G transform="translate(72 50) scale(1.9)">
      <Coin />
    </G>
  </Svg>
);

/**
 * The dots are 12 units apart, and the first touches the left edge, as its radius equals its x.
 * Each x is unique, so it can serve as the key.
 */
export const ArrowRight = () => (
  <Svg width={66} height={16} viewBox="0 0 66 16" fill="none" aria-hidden>
    {[2, 14, 26, 38, 50].map(x => (
      <Circle key={x} cx={x} cy={8} r={2} fill={Gray[150]} />
    ))}
    <Path d="m57 2 6 6-6 6" stroke={Gray[150]} strokeWidth={3} {...rounded} />
  </Svg>
);

/** A document and a clock: the data are being sent. */
export const WaitingPicture = (props: SvgProps) => (
  <Scene {...props}>
    <Tree x={40} y={101} />
    <Receipt x={84} y={44} />
    <Sign x={136} y={102} scale={1.3} d={signs.clock} color={Yellow[600]} />
  </Scene>
);

/**
 * The coloured band repeats the card's corner radius of 8 at the top and is square at the bottom,
 * so both have to change together. Head and shoulders end at y = 120, the lower edge of the photo.
 * The last text line is shorter to leave room for the check sign.
 */
export const NationalIdPicture = (props: SvgProps) => (
  <Scene {...props}>
    <Rect x={56} y={52} width={128} height={80} rx={8} fill={Gray.white} />
    <Path d="M56 60a8 8 0 0 1 8-8h112a8 8 0 0 1 8 8v8H56z" fill={Orange[500]} />
    <Rect x={68} y={78} width={34} height={42} rx={4} fill={Orange[100]} />
    <Circle cx={85} cy={92} r={7} fill={Orange[400]} />
    <Path d="M72 120c0-9 5-15 13-15s13 6 13 15z" fill={Orange[400]} />
    <Path d="M114 84h54M114 97h54M114 110h30" stroke={Gray[150]} strokeWidth={5} strokeLinecap="round" />
    <Sign x={160} y={108} scale={1.2} d={signs.check} color={Green[500]} />
  </Scene>
);

/**
 * Nearly the same scene as `WaitingPicture`: the pencil in place of the clock tells them apart.
 * The sign comes last, so that it stays on top of the receipt.
 */
export const TermsPicture = (props: SvgProps) => (
  <Scene {...props}>
    <Tree x={44} y={101} />
    <Receipt x={84} y={44} />
    <Sign x={136} y={100} scale={1.3} d={signs.pencil} color={Orange[500]} />
  </Scene>
);

/** A town with a cross: the shop gets no loan. */
export const CancelLoan = () => (
  <Svg width={311} height={192} viewBox="0 0 311 192" fill="none" aria-hidden>
    <Rect y={16} width={311} height={168} rx={84} fill={Gray[25]} />
    <Cloud x={52} y={42} />
    <Cloud x={226} y={30} />
    <Building x={62} y={104} tall={70} />
    <Building x={102} y={78} tall={96} />
    <Building x={176} y={90} tall={84} />
    <Building x={216} y={114} tall={60} />
    <Rect x={34} y={173} width={243} height={4} rx={2} fill={Gray[150]} />
    <Sign x={139} y={124} scale={1.6} d={signs.cross} color={Gray[400]} />
  </Svg>
);

/** A shop and coins: the platform saves money for the repayment. */
export const CollectionPicture = (props: SvgProps) => (
  <Scene {...props}>
    <Tree x={34} y={101} />
    <Shop x={52} y={61} />
    <G transform="translate(152 76) scale(1.8)">
      <Coin x={0} y={18} />
      <Coin x={15} y={18} />
      <Coin x={8} y={5} />
    </G>
  </Scene>
);

/**
 * Shares the tree's position with `CollectionPicture`. The stop sign takes the place of the coins,
 * and the shop stands 10 units further right.
 */
export const StopDeductionPicture = (props: SvgProps) => (
  <Scene {...props}>
    <Tree x={34} y={101} />
    <Shop x={62} y={61} />
    <Sign x={152} y={88} scale={1.5} d={signs.stop} color={Red[500]} />
  </Scene>
);
