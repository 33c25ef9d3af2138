/*
 * Draws the reward card pictures as SVG scenes from shared parts and colours. The card is drawn
 * with the same coordinates in both pictures that show it. All three scenes have sides in the
 * ratio 3 to 2. The caller's props come last, so they can replace the default size.
 */
import {Path, Rect} from 'react-native-svg';

import {Scene, Sign, signs, Tree} from '@/ui/pictures/parts';
import type {SvgProps} from '@/ui/svgProps';
import {Green, Orange, Yellow} from '@/ui/tokens';

/**
 * The star spans about 20 by 19 units, so steps of 34 across and 25 down in `Card` keep the six
 * apart. Index 4, for example, is column 1 of row 1, at (108, 91).
 */
const star = 'M12 2l2.9 6.3 6.9.8-5.1 4.7 1.4 6.8L12 17.2l-6.1 3.4 1.4-6.8L2.2 9.1l6.9-.8z';

/** A card with six stars. `collected`: how many are filled. */
const Card = ({collected}: {collected: number}) => (
  <>
    <Rect x={62} y={42} width={116} height={78} rx={9} fill={Orange[500]} />
    <Rect x={62} y={42} width={116} height={20} rx={9} fill={Orange[600]} />
    {[0, 1, 2, 3, 4, 5].map(index => (
      <Path
        key={index}
        d={star}
        fill={index < collected ? Yellow[300] : Orange[300]}
        transform={`translate(${74 + (index % 3) * 34} ${66 + Math.floor(index / 3) * 25})`}
      />
    ))}
  </>
);

export const CardPicture = (props: SvgProps) => (
  <Scene width={240} height={160} {...props}>
    <Tree x={30} y={101} />
    <Card collected={4} />
    <Sign x={164} y={30} scale={1.2} d={signs.plus} color={Green[500]} />
  </Scene>
);

export const EmptyCardPicture = (props: SvgProps) => (
  <Scene width={180} height={120} {...props}>
    <Card collected={0} />
  </Scene>
);

/**
 * The lid is drawn after the box and covers its top 4 units. Lid, ribbon and bow share the centre
 * line x = 120, so they have to move together.
 */
export const GiftPicture = (props: SvgProps) => (
  <Scene width={210} height={140} ground={Green[10]} {...props}>
    <Rect x={82} y={76} width={76} height={60} rx={4} fill={Orange[500]} />
    <Rect x={76} y={60} width={88} height={20} rx={4} fill={Orange[600]} />
    <Rect x={113} y={60} width={14} height={76} fill={Yellow[300]} />
    <Path
      d="M120 60c-14 0-26-4-26-14 0-7 5-11 11-11 10 0 15 12 15 25zm0 0c14 0 26-4 26-14 0-7-5-11-11-11-10 0-15 12-15 25z"
      stroke={Yellow[400]}
      strokeWidth={6}
      strokeLinejoin="round"
    />
    <Sign x={158} y={30} scale={1.3} d={signs.check} color={Green[500]} />
  </Scene>
);
