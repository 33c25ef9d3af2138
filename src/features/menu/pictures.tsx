/*
 * Draws the SVG pictures and icons of the menu pages. The two icons, of the computer and of the
 * dish, have a view box that fits one drawing, while the larger pictures place shared parts such
 * as trees, dishes and signs in a `Scene`. SVG has no z-index, so later elements cover earlier
 * ones, and the order of the children matters. The caller's props are spread last, so they can
 * replace a default such as the ground colour or `aria-hidden`.
 */
import Svg, {Circle, G, Path, Rect} from 'react-native-svg';

import {Scene, Sign, signs, Tree} from '@/ui/pictures/parts';
import {Dish} from '@/ui/pictures/places';
import type {SvgProps} from '@/ui/svgProps';
import {Blue, FETCHO_BLUE, Gray, Green, Orange, Red, Yellow} from '@/ui/tokens';

/** A computer screen of 120 by 92, with a report. */
const Desktop = ({x = 0, y = 0}: {x?: number; y?: number}) => (
  <G transform={`translate(${x} ${y})`}>
    <Rect width={120} height={74} rx={7} fill={Gray[700]} />
    <Rect x={6} y={6} width={108} height={62} rx={3} fill={Gray.white} />
    <Rect x={12} y={12} width={26} height={50} rx={3} fill={Orange[100]} />
    <Path d="M48 56V40M60 56V30M72 56V36M84 56V20M96 56V28" stroke={Orange[500]} strokeWidth={7} />
    <Path d="M50 74h20l4 14H46z" fill={Gray[400]} />
    <Rect x={34} y={87} width={52} height={5} rx={2.5} fill={Gray[550]} />
  </G>
);

/**
 * The view box has the size of `Desktop`, 120 by 92. Change both together, or the drawing is cut
 * off or gets a margin.
 */
export const DesktopIcon = (props: SvgProps) => (
  <Svg viewBox="0 0 120 92" fill="none" aria-hidden {...props}>
    <Desktop />
  </Svg>
);

/**
 * The computer covers x 60 to 180 and y 45 to 137. The sign follows it, so that it lies on top of
 * the screen's right corner.
 */
export const DesktopPicture = (props: SvgProps) => (
  <Scene {...props}>
    <Tree x={32} y={101} />
    <Desktop x={60} y={45} />
    <Sign x={162} y={32} scale={1.2} d={signs.check} color={Green[500]} />
  </Scene>
);

/**
 * The dish stays at the origin, because the view box starts there.
 */
export const DishPicture = (props: SvgProps) => (
  <Svg viewBox="0 0 76 76" fill="none" aria-hidden {...props}>
    <Dish x={0} y={0} />
  </Svg>
);

/**
 * The bag's lower edge is at y = 137 (66 + 71), level with the foot of the computer in
 * `DesktopPicture`. The handle comes after the bag and ends at y = 72, so its ends show on the
 * bag's front, 6 below the upper edge.
 */
export const SelfPickupPicture = (props: SvgProps) => (
  <Scene ground={Blue[100]} {...props}>
    <Tree x={34} y={101} />
    <Path d="M74 66h92l8 71H66z" fill={FETCHO_BLUE} />
    <Path d="M98 72V56a22 22 0 0 1 44 0v16" stroke={Blue[800]} strokeWidth={6} strokeLinecap="round" />
    <Circle cx={120} cy={102} r={17} fill={Gray.white} />
    <Path
      d="M115 94h6a4 4 0 0 1 0 8h-6zM115 102h7a4 4 0 0 1 0 8h-7zM119 90v4M119 110v4"
      stroke={FETCHO_BLUE}
      strokeWidth={3}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
    <Tree x={186} y={101} />
  </Scene>
);

/**
 * The big dish comes after the two at the sides, so it is in front wherever they overlap. The star
 * is symmetrical around x = 120.
 */
export const PopularPicksPicture = (props: SvgProps) => (
  <Scene ground={Orange[10]} {...props}>
    <Dish x={20} y={66} scale={0.9} color={Green[400]} />
    <Dish x={152} y={66} scale={0.9} color={Red[400]} />
    <Dish x={74} y={44} scale={1.2} />
    <Path d="M120 6l6 13 14 2-10 10 2 14-12-7-12 7 2-14-10-10 14-2z" fill={Yellow[500]} />
  </Scene>
);

/**
 * The pill and the circle form a switch that is on: the circle ends at x = 198 (187 + 11), 4
 * before the pill's right end at 202, with the same gap of 4 above and below.
 */
export const RecommendedMenuPicture = (props: SvgProps) => (
  <Scene ground={Orange[100]} {...props}>
    <Dish x={42} y={50} scale={1.1} />
    <Path d="M84 22l4.6 10 10.8 1.4-8 7.4 2 10.8-9.4-5.4-9.4 5.4 2-10.8-8-7.4L79.4 32z" fill={Yellow[500]} />
    <Rect x={146} y={76} width={56} height={30} rx={15} fill={Orange[600]} />
    <Circle cx={187} cy={91} r={11} fill={Gray.white} />
  </Scene>
);

/**
 * The same layout as `EmptyMenuPicture`, plus the warning sign, which must follow the dish to
 * cover it.
 */
export const UncategorizedPicture = (props: SvgProps) => (
  <Scene {...props}>
    <Tree x={34} y={101} />
    <Dish x={78} y={52} scale={1.1} color={Gray[250]} />
    <Sign x={144} y={40} scale={1.3} d={signs.warning} color={Orange[600]} />
    <Tree x={186} y={101} />
  </Scene>
);

export const EmptyMenuPicture = (props: SvgProps) => (
  <Scene {...props}>
    <Tree x={34} y={101} />
    <Dish x={78} y={52} scale={1.1} color={Gray[150]} />
    <Tree x={186} y={101} />
  </Scene>
);

/** Boxes on a shelf, under a magnifying glass. */
export const StockPicture = (props: SvgProps) => (
  <Scene {...props}>
    {[46, 84, 122].map(x => (
      <G key={x}>
        <Rect x={x} y={54} width={34} height={30} rx={3} fill={Orange[400]} />
        <Path d={`M${x + 17} 54v10`} stroke={Orange[100]} strokeWidth={6} />
      </G>
    ))}
    <Rect x={36} y={84} width={130} height={6} rx={3} fill={Gray[400]} />
    <Path d="m170 74 14 16" stroke={Gray[700]} strokeWidth={6} strokeLinecap="round" />
    <Circle cx={158} cy={60} r={18} fill={Gray.white} stroke={Gray[700]} strokeWidth={5} />
    <Path d="m150 60 6 6 10-11" stroke={Green[500]} strokeWidth={4} strokeLinecap="round" strokeLinejoin="round" />
  </Scene>
);

/** The icon of quick menus: a drink. */
export const DrinkPicture = (props: SvgProps) => (
  <Svg viewBox="0 0 24 24" fill="none" aria-hidden {...props}>
    <Circle cx={12} cy={12} r={12} fill={Red[600]} />
    <Path
      d="M8 9h8l-.9 9.2H8.9zM12.2 9l1.3-4h2.2"
      stroke={Gray.white}
      strokeWidth={1.6}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </Svg>
);
