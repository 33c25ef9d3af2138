/*
 * Draws the four pictures of the delivery cards as vector graphics from a few shared parts: a
 * bear's head, a shop front, a scooter rider and a sheet of paper. Each part is drawn from its own
 * origin and moved into place by a group's `transform`, so its inner coordinates stay the same in
 * each picture. Later elements cover earlier ones, so the order of the elements matters. The
 * pictures spread the caller's props last, which lets a card replace the default width and height
 * while the `viewBox` scales the drawing.
 */
import Svg, {Circle, Ellipse, G, Path, Rect} from 'react-native-svg';

import type {SvgProps} from '@/ui/svgProps';
import {Blue, Gray, Green, Orange, Red, Yellow} from '@/ui/tokens';

/**
 * The offset of a part's origin within its parent, in the parent's units. If the parent is scaled,
 * the offset grows too: in `OpenDeliverySoonIcon` the group around the rider does both the move
 * and the scaling, so the rider itself stays at 0, 0.
 */
type Place = {x: number; y: number};

/**
 * Separates white shapes from a white card behind them. The stroke scales with its group: the head
 * in `SignUpGpIcon` is drawn at scale 2, so its line is 2.4 units wide there instead of 1.2.
 */
const outline = {stroke: Gray[400], strokeWidth: 1.2} as const;
/**
 * For open lines, so that their ends and corners look soft. `as const` keeps the type at the
 * literal 'round'; a plain `string` wouldn't fit the props of the shapes. Set on a group, as
 * around the lettering in `OpenDeliverySoonIcon`, it passes to the paths inside.
 */
const round = {strokeLinecap: 'round', strokeLinejoin: 'round'} as const;

/** A white bear's head, 22 by 20. */
const Head = ({x, y}: Place) => (
  <G transform={`translate(${x} ${y})`}>
    <Circle cx={4.5} cy={4} r={3.2} fill={Gray.white} {...outline} />
    <Circle cx={17.5} cy={4} r={3.2} fill={Gray.white} {...outline} />
    <Ellipse cx={11} cy={11} rx={10} ry={8.8} fill={Gray.white} {...outline} />
    <Circle cx={7.4} cy={10} r={1.1} fill={Gray[800]} />
    <Circle cx={14.6} cy={10} r={1.1} fill={Gray[800]} />
    <Ellipse cx={11} cy={12.6} rx={1.6} ry={1.1} fill={Gray[800]} />
    <Path d="M9 15c.8 1.2 3.2 1.2 4 0" stroke={Gray[800]} strokeWidth={1} {...round} />
  </G>
);

/**
 * Indexes of the awning's stripes in `Front`. Each is 13 wide and starts at `index * 13`, so the
 * last one runs from 65 to 78, the full width of the front. Even indexes are orange and odd ones
 * white. A change in the count or the width must keep the product at 78, or the awning no longer
 * fits the counter below it. The list is fixed, so the index can serve as the React key.
 */
const stripes = [0, 1, 2, 3, 4, 5];

/** The shop front, 78 by 84, with the bear at the counter. */
const Front = ({x, y}: Place) => (
  <G transform={`translate(${x} ${y})`}>
    <Rect x={5} y={14} width={68} height={70} rx={2} fill={Orange[10]} />
    <Rect x={11} y={26} width={56} height={32} fill={Blue[100]} />
    <Path d="M24 58c0-9 4-13 12-13s12 4 12 13z" fill={Orange[500]} />
    <Head x={25} y={30} />
    <Rect x={51} y={48} width={14} height={10} rx={1.5} fill={Gray[550]} />
    <Rect x={53} y={43} width={10} height={6} rx={1} fill={Green[200]} />
    <Rect x={2} y={58} width={74} height={26} rx={2} fill={Orange[400]} />
    <Rect y={56} width={78} height={5} rx={2} fill={Orange[700]} />
    {stripes.map(index => (
      <Path
        key={index}
        d={`M${index * 13} 0h13v20a6.5 6.5 0 0 1-13 0z`}
        fill={index % 2 ? Gray.white : Orange[600]}
        stroke={Orange[200]}
        strokeWidth={0.6}
      />
    ))}
  </G>
);

/** The bear on its scooter, 62 by 66, with the green box behind it. */
const Rider = ({x, y, waves}: Place & {waves?: boolean}) => (
  <G transform={`translate(${x} ${y})`}>
    <Rect y={20} width={24} height={22} rx={3} fill={Green[500]} />
    <Rect y={20} width={24} height={6} rx={3} fill={Green[600]} />
    {waves && <Path d="M40 30c6-2 9-8 9-15" stroke={Gray.white} strokeWidth={5} {...round} />}
    {waves && <Path d="M54 12l3-3M55 18h4" stroke={Orange[500]} strokeWidth={1.8} {...round} />}
    <Path d="M25 46c-1-13 2-20 9-20s10 7 9 20z" fill={Green[400]} />
    <Head x={23} y={6} />
    <Path d="M24 12a10.5 9 0 0 1 20 0z" fill={Green[600]} />
    <Path d="M39 34l11-2" stroke={Gray.white} strokeWidth={4.6} {...round} />
    <Path d="M49 28l6 24" stroke={Gray[650]} strokeWidth={3} {...round} />
    <Path d="M4 46h36l5 8h8c0-6 6-8 9-3l-4 8H12c-6 0-9-6-8-13z" fill={Orange[500]} />
    <Circle cx={14} cy={59} r={6.5} fill={Gray[700]} />
    <Circle cx={14} cy={59} r={2.6} fill={Gray[100]} />
    <Circle cx={53} cy={59} r={6.5} fill={Gray[700]} />
    <Circle cx={53} cy={59} r={2.6} fill={Gray[100]} />
  </G>
);

/**
 * A sheet of paper, 13 by 16, with three lines of writing. `turn` is in degrees, clockwise if
 * positive. The rotation is written after the translation, so the sheet turns around its own top
 * left corner and that corner stays at `x`, `y`. With `turn` -18 at 14, 52, the corner remains at
 * 14, 52 and the right side tilts upwards.
 */
const Sheet = ({x, y, turn}: Place & {turn: number}) => (
  <G transform={`translate(${x} ${y}) rotate(${turn})`}>
    <Rect width={13} height={16} rx={1.5} fill={Gray.white} {...outline} />
    <Path d="M3 5h7M3 8.5h7M3 12h4" stroke={Gray[250]} strokeWidth={1.2} {...round} />
  </G>
);

/** The shop and a rider. */
export const OpenDeliveryIcon = (props: SvgProps) => (
  <Svg width={146} height={110} viewBox="0 0 146 110" fill="none" aria-hidden {...props}>
    <Front x={2} y={20} />
    <Rider x={80} y={39} waves />
    <Rect y={104} width={146} height={3} rx={1.5} fill={Gray[100]} />
  </Svg>
);

/** A rider, flying papers, and a label with the Thai word for "soon". */
export const OpenDeliverySoonIcon = (props: SvgProps) => (
  <Svg width={152} height={110} viewBox="0 0 152 110" fill="none" aria-hidden {...props}>
    <Sheet x={14} y={52} turn={-18} />
    <Sheet x={34} y={26} turn={14} />
    <Sheet x={10} y={84} turn={24} />
    <G transform="translate(44 14) scale(1.38)">
      <Rider x={0} y={0} />
      <Circle cx={12} cy={33} r={6} fill={Gray.white} />
      <Path d="M9 33.2l2.2 2.2 4-4.4" stroke={Green[600]} strokeWidth={1.8} {...round} />
    </G>
    <Path d="M112 8h26a3 3 0 0 1 3 3v13a3 3 0 0 1-3 3h-26l-7-9.5z" fill={Red[500]} />
    <Circle cx={112} cy={17.5} r={1.8} fill={Gray.white} />
    <G stroke={Gray.white} strokeWidth={1.7} {...round}>
      {/* "เร็ว ๆ": soon. */}
      <Path d="M118 13v8.4M118 21.4a1 1 0 1 0 1.6-.6M123 21.4v-3.6c0-2-2.6-1.6-2.6-3.4 0-1.4 2.2-1.8 3-.6M126.4 15.4c1-1.6 4-1.6 4 1v5M130.4 21.4a1 1 0 1 0-1.6-.6M133.6 18.6c0-4 3.6-4 3.6 0v4.4M123 11c1-1.4 3-1.4 3.6-.2" />
    </G>
    <Rect y={104} width={152} height={3} rx={1.5} fill={Gray[100]} />
  </Svg>
);

/** The shop without a rider. */
export const NoDeliveryIcon = (props: SvgProps) => (
  <Svg width={152} height={110} viewBox="0 0 152 110" fill="none" aria-hidden {...props}>
    <Path d="M14 104c-6-22 6-34 18-36 2-20 24-30 44-26 20-8 44 2 46 22 14 4 22 20 16 40z" fill={Gray[25]} />
    <Front x={37} y={20} />
    <Rect y={104} width={152} height={3} rx={1.5} fill={Gray[100]} />
  </Svg>
);

/** A contract to sign. */
export const SignUpGpIcon = (props: SvgProps) => (
  <Svg width={152} height={110} viewBox="0 0 152 110" fill="none" aria-hidden {...props}>
    <Path d="M14 104c-6-22 6-34 18-36 2-20 24-30 44-26 20-8 44 2 46 22 14 4 22 20 16 40z" fill={Orange[10]} />
    <Path d="M30 104c0-18 8-27 22-27s22 9 22 27z" fill={Orange[500]} />
    <G transform="translate(30 42) scale(2)">
      <Head x={0} y={0} />
    </G>
    <Rect x={80} y={26} width={50} height={66} rx={4} fill={Gray.white} {...outline} />
    <Rect x={88} y={35} width={20} height={5} rx={2.5} fill={Orange[500]} />
    <Path d="M88 48h34M88 55h34M88 62h22" stroke={Gray[150]} strokeWidth={3} {...round} />
    <Path d="M90 81c4-8 6-8 6-2s4 0 6-2 3 4 8 1" stroke={Blue[600]} strokeWidth={2} {...round} />
    <Path d="M112 76l16-22 6 4-16 22-7 3z" fill={Yellow[500]} />
    <Path d="M112 76l6 4-7 3z" fill={Gray[700]} />
    <Rect y={104} width={152} height={3} rx={1.5} fill={Gray[100]} />
  </Svg>
);
