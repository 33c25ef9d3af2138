/*
 * Draws the illustrations about the shop's menu, delivery and payment as static vector scenes.
 * Each one puts plain shapes and shared parts into a Scene of a fixed size. Elements are painted
 * in the order they are written, so a later one covers an earlier one, and moving a line can hide
 * a part of the picture.
 */
import {Circle, G, Path, Rect} from 'react-native-svg';

import {Cloud, Receipt, Scene, Sign, signs, Tree} from '@/ui/pictures/parts';
import {Building, Shop} from '@/ui/pictures/places';
import {Blue, Gray, Green, Orange, Red} from '@/ui/tokens';

/**
 * Shared by the pictures that spread it into their Scene. DeliveryExpansion sets its own, larger
 * size.
 */
const size = {width: 204, height: 136};

/** An empty plate. */
export const EmptyMenuPicture = () => (
  <Scene {...size}>
    <Circle cx={120} cy={86} r={42} fill={Gray.white} />
    <Circle cx={120} cy={86} r={28} stroke={Gray[100]} strokeWidth={3} />
    <G stroke={Gray[400]} strokeWidth={5} strokeLinecap="round">
      <Path d="M60 58v16a7 7 0 0 0 14 0V58M67 58v66" />
      <Path d="M176 124V58c-8 6-10 22-8 34h8" />
    </G>
    <Sign x={136} y={96} scale={1.4} d={signs.plus} color={Orange[600]} />
  </Scene>
);

/**
 * The rows of the drawn menu, with y as their top edge. They are 28 apart and 18 high, which
 * leaves gaps of 10. As y is also the React key, it must be unique.
 */
const rows = [
  {y: 40, isOn: true},
  {y: 68, isOn: false},
  {y: 96, isOn: false},
];

/**
 * Each row is a thumbnail, a line of text and a switch. The switch's track runs from x 144 to 172,
 * so its knob sits 8 from the right end when on (164) and 8 from the left end when off (152). For
 * the row at y 40 the track covers 41 to 57, and the knob's center is at 49.
 */
export const SwitchMenuPicture = () => (
  <Scene {...size}>
    <Rect x={58} y={26} width={124} height={104} rx={8} fill={Gray.white} />
    {rows.map(({y, isOn}) => (
      <G key={y}>
        <Rect x={70} y={y} width={18} height={18} rx={4} fill={Orange[200]} />
        <Rect x={96} y={y + 6} width={38} height={6} rx={3} fill={Gray[150]} />
        <Rect x={144} y={y + 1} width={28} height={16} rx={8} fill={isOn ? Green[500] : Gray[250]} />
        <Circle cx={isOn ? 164 : 152} cy={y + 9} r={6} fill={Gray.white} />
      </G>
    ))}
  </Scene>
);

/**
 * The stop sign comes last so that it lies on top of the shop.
 */
export const DeliveryDisallowedPicture = () => (
  <Scene {...size}>
    <Tree x={38} y={100} />
    <Shop x={72} y={60} />
    <Sign x={146} y={36} scale={1.5} d={signs.stop} color={Red[600]} />
  </Scene>
);

/**
 * The phone is a gray body with a white screen set in by 5 at both sides: 116 to 178 around 121 to
 * 173. The body ends at 24 + 112 = 136, the height of the scene, so it stands on the lower edge.
 * The receipt is painted first and therefore lies behind the phone.
 */
export const PaidPicture = () => (
  <Scene {...size} ground={Green[10]}>
    <Receipt x={56} y={36} />
    <Rect x={116} y={24} width={62} height={112} rx={9} fill={Gray[700]} />
    <Rect x={121} y={32} width={52} height={94} rx={4} fill={Gray.white} />
    <Rect x={131} y={96} width={32} height={6} rx={3} fill={Gray[150]} />
    <Rect x={137} y={108} width={20} height={6} rx={3} fill={Gray[150]} />
    <Sign x={130} y={52} scale={1.4} d={signs.check} color={Green[500]} />
  </Scene>
);

/** For a shop outside the delivery regions: a person with a magnifying glass, in front of a town. */
export const DeliveryExpansion = () => (
  <Scene width={231} height={148}>
    <Building x={44} y={77} />
    <Building x={84} y={57} tall={80} />
    <Building x={158} y={71} tall={66} />
    <Tree x={26} y={101} />
    <Tree x={198} y={101} />
    <Cloud x={112} y={26} />
    <G>
      <Path d="M112 137c0-30 6-46 24-46s24 16 24 46z" fill={Gray.white} />
      <Circle cx={136} cy={78} r={20} fill={Gray.white} stroke={Gray[100]} strokeWidth={1.5} />
      <Circle cx={129} cy={77} r={2} fill={Gray[700]} />
      <Circle cx={125} cy={84} r={3} fill={Red[100]} />
      <Circle cx={148} cy={86} r={3} fill={Red[100]} />
      <Path d="M132 87c2 2 6 2 8 0" stroke={Gray[700]} strokeWidth={1.8} strokeLinecap="round" />
      <Path d="m154 88 12 20" stroke={Gray[550]} strokeWidth={5} strokeLinecap="round" />
      <Circle cx={147} cy={76} r={12} fill={Blue[100]} stroke={Gray[550]} strokeWidth={3.5} />
      <Circle cx={146} cy={77} r={3.4} fill={Gray[700]} />
    </G>
  </Scene>
);
