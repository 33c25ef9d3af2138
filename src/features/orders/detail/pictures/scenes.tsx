/*
 * Builds the dialogs' pictures from a few movable parts, placed by coordinates within a Scene of
 * one common size. Later children are painted over earlier ones, so their order decides what lies
 * in front: a card covers the phone, and a sign covers the card. Colors carry the outcome, as with
 * the green ground of a payment that worked and the red one of a failure.
 */
import {Circle, G, Path, Rect} from 'react-native-svg';

import {Bear} from '@/ui/images/Bear';
import {Receipt, Scene, Sign, signs} from '@/ui/pictures/parts';
import {Blue, Gray, Green, Orange, Red, Yellow} from '@/ui/tokens';

// The pictures of the order detail's dialogs.

const size = {width: 204, height: 136};

/**
 * The x is the left edge, while the top is fixed at 22: with a height of 114 the phone ends at
 * 136, the height given to the scene. At x 66 it reaches to 128, so a card that starts at 108
 * overlaps it by 20.
 */
const Phone = ({x, screen}: {x: number; screen: string}) => (
  <G transform={`translate(${x} 22)`}>
    <Rect width={62} height={114} rx={9} fill={Gray[700]} />
    <Rect x={5} y={8} width={52} height={96} rx={4} fill={screen} />
  </G>
);

/**
 * Here x and y are the center, not a corner. The white circle is 2 wider than the colored one all
 * round, which leaves a rim that sets the coin off from what lies below. In IncomePicture the
 * center 166 is the middle of the stack, 146 plus half of 40.
 */
const Coin = ({x, y, color = Yellow[500]}: {x: number; y: number; color?: string}) => (
  <G transform={`translate(${x} ${y})`}>
    <Circle r={15} fill={Gray.white} />
    <Circle r={13} fill={color} />
    <Path
      d="M-3-6.5h4a3.2 3.2 0 0 1 0 6.4h-4zM-3 0h4.8a3.3 3.3 0 0 1 0 6.6H-3zM0-9.5v19"
      stroke={Gray.white}
      strokeWidth={2}
      strokeLinejoin="round"
    />
  </G>
);

/** A pot on the fire. */
export const CookingPicture = () => (
  <Scene {...size} ground={Orange[10]}>
    <Path
      d="M98 44c-5-6 5-9 0-16M120 42c-5-6 5-9 0-16M142 44c-5-6 5-9 0-16"
      stroke={Gray[250]}
      strokeWidth={4}
      strokeLinecap="round"
    />
    <Rect x={76} y={60} width={88} height={52} rx={10} fill={Gray[550]} />
    <Rect x={70} y={52} width={100} height={11} rx={5.5} fill={Gray[700]} />
    <Path d="M70 76H58M170 76h12" stroke={Gray[700]} strokeWidth={8} strokeLinecap="round" />
    <Path
      d="M90 137c-8-10 2-14 2-22 8 4 8 8 8 12 4-2 4-8 2-12 12 4 14 14 8 22zM130 137c-8-10 2-14 2-22 8 4 8 8 8 12 4-2 4-8 2-12 12 4 14 14 8 22z"
      fill={Orange[500]}
    />
  </Scene>
);

/** A receipt with two coins: the customer and the government each pay a part. */
export const SharedPaymentPicture = () => (
  <Scene {...size} ground={Blue[10]}>
    <Receipt x={84} y={38} />
    <Coin x={78} y={72} color={Blue[600]} />
    <Coin x={164} y={72} />
    <Sign x={108} y={104} scale={1.2} d={signs.clock} color={Orange[600]} />
  </Scene>
);

/** The bear with a phone, for the payment in the wallet app. */
export const WalletBearPicture = () => (
  <Scene {...size} ground={Blue[10]}>
    <Path d="M46 137c0-26 14-38 42-38s42 12 42 38z" fill={Orange[400]} />
    <Bear x={52} y={40} />
    <Phone x={138} screen={Blue[100]} />
    <Coin x={169} y={74} />
  </Scene>
);

/** A phone with a credit card and a check mark. */
export const CreditPaidPicture = () => (
  <Scene {...size} ground={Green[10]}>
    <Phone x={66} screen={Gray.white} />
    <Rect x={108} y={66} width={72} height={46} rx={6} fill={Blue[600]} />
    <Rect x={108} y={76} width={72} height={9} fill={Blue[800]} />
    <Sign x={160} y={98} scale={1.3} d={signs.check} color={Green[500]} />
  </Scene>
);

/** A receipt beside a stack of coins. */
export const IncomePicture = () => (
  <Scene {...size}>
    <Receipt x={70} y={38} />
    <G>
      {[0, 1, 2].map(level => (
        <Rect key={level} x={146} y={122 - level * 11} width={40} height={9} rx={4.5} fill={Yellow[500]} />
      ))}
    </G>
    <Coin x={166} y={82} />
  </Scene>
);

/**
 * Has the same layout as CreditPaidPicture, with a gray card and a cross. Move a part in both, or
 * the two outcomes no longer match.
 */
export const PaymentFailPicture = () => (
  <Scene {...size} ground={Red[10]}>
    <Phone x={66} screen={Gray.white} />
    <Rect x={108} y={66} width={72} height={46} rx={6} fill={Gray[400]} />
    <Rect x={108} y={76} width={72} height={9} fill={Gray[700]} />
    <Sign x={160} y={98} scale={1.3} d={signs.cross} color={Red[600]} />
  </Scene>
);
