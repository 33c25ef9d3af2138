/*
 * Draws the pictures of the consent, mail, shop and QR code screens from shared parts and a few
 * shapes of their own. Each exported picture passes its props on to `Scene`. Later shapes cover
 * earlier ones, so the order of the elements matters. Shapes with only a stroke inherit their fill
 * from the elements around them.
 */
import {Circle, G, Path, Rect} from 'react-native-svg';

import {Receipt, Scene, Sign, signs, Tree} from '@/ui/pictures/parts';
import {Shop} from '@/ui/pictures/places';
import type {SvgProps} from '@/ui/svgProps';
import {Blue, Gray, Green, Orange, Red} from '@/ui/tokens';

/**
 * The inner shield lies 9 units inside the outer one at the sides and 10 at the top, which leaves
 * the pale rim.
 */
export const PrivacyPicture = (props: SvgProps) => (
  <Scene {...props}>
    <Tree x={40} y={101} />
    <Path d="M120 28l42 14v34c0 28-17 47-42 58-25-11-42-30-42-58V42z" fill={Orange[100]} />
    <Path d="M120 38l33 11v28c0 22-13 37-33 46-20-9-33-24-33-46V49z" fill={Orange[500]} />
    <Circle cx={120} cy={70} r={10} fill={Gray.white} />
    <Path d="M102 101c1-12 8-18 18-18s17 6 18 18c-5 5-11 9-18 12-7-3-13-7-18-12z" fill={Gray.white} />
    <Sign x={146} y={92} scale={1.1} d={signs.check} color={Green[600]} />
  </Scene>
);

export const TermsPicture = (props: SvgProps) => (
  <Scene {...props}>
    <Tree x={44} y={101} />
    <Receipt x={84} y={44} />
    <Sign x={140} y={100} scale={1.2} d={signs.pencil} color={Orange[600]} />
  </Scene>
);

/**
 * The badge sits on the envelope's top right corner (68 + 104 = 172, 58). The white circle of
 * radius 13 under the red one of radius 10 leaves a ring of 3.
 */
export const UnreadMailPicture = (props: SvgProps) => (
  <Scene {...props}>
    <Rect x={68} y={58} width={104} height={72} rx={8} fill={Gray.white} />
    <Path d="M68 66l52 38 52-38" stroke={Gray[250]} strokeWidth={5} strokeLinejoin="round" />
    <Circle cx={172} cy={58} r={13} fill={Gray.white} />
    <Circle cx={172} cy={58} r={10} fill={Red[600]} />
    <Path d="M172 53v10" stroke={Gray.white} strokeWidth={3} strokeLinecap="round" />
  </Scene>
);

export const ClosedShopPicture = (props: SvgProps) => (
  <Scene {...props}>
    <Tree x={36} y={101} />
    <Shop x={72} y={61} />
    <Sign x={150} y={42} scale={1.2} d={signs.cross} color={Red[600]} />
  </Scene>
);

/**
 * The stroke of 4 is centred on the square's edge, so the corner covers 0 to 24 in both
 * directions.
 */
const QrCorner = ({x, y}: {x: number; y: number}) => (
  <G transform={`translate(${x} ${y})`}>
    <Rect x={2} y={2} width={20} height={20} rx={2} stroke={Gray[700]} strokeWidth={4} />
    <Rect x={8} y={8} width={8} height={8} fill={Gray[700]} />
  </G>
);

/**
 * The corners leave a margin of 8 on the white panel: 78 + 8 = 86 on the left, and 130 + 24 = 154
 * of 162 on the right.
 */
const QrCode = () => (
  <>
    <Rect x={78} y={36} width={84} height={84} rx={8} fill={Gray.white} />
    <QrCorner x={86} y={44} />
    <QrCorner x={130} y={44} />
    <QrCorner x={86} y={88} />
    <Path
      d="M116 46v10M122 62h-8v10M86 78h12M104 76h8M120 82v10M130 76h10M148 76h6M116 98v12M128 94h8v8M144 90h10M146 104v6h-16"
      stroke={Gray[700]}
      strokeWidth={4}
    />
  </>
);

export const QrCodePicture = (props: SvgProps) => (
  <Scene {...props}>
    <QrCode />
  </Scene>
);

export const AcceptedQrCodePicture = (props: SvgProps) => (
  <Scene {...props}>
    <QrCode />
    <Sign x={148} y={100} scale={1.3} d={signs.check} color={Green[600]} />
  </Scene>
);

/**
 * The frame is 7 wide on all sides, and the stand begins at its lower edge, 40 + 72 = 112.
 */
export const ScreenWithWarningPicture = (props: SvgProps) => (
  <Scene {...props}>
    <Rect x={66} y={40} width={108} height={72} rx={7} fill={Gray[550]} />
    <Rect x={73} y={47} width={94} height={58} rx={3} fill={Blue[100]} />
    <Path d="M108 112h24l4 25h-32z" fill={Gray[400]} />
    <Sign x={106} y={64} scale={1.2} d={signs.warning} color={Red[600]} />
  </Scene>
);
