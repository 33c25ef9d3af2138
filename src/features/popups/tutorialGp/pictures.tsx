/*
 * Draws four vector pictures, each inside the same `Scene` of 240 by 160 units. Shared parts such
 * as trees, shops and signs are placed by coordinates, and details are added as inline paths.
 * Elements are painted in order, so a later one covers an earlier one.
 */
import {Path, Rect} from 'react-native-svg';

import {Receipt, Scene, Sign, signs, Tree} from '@/ui/pictures/parts';
import {Shop} from '@/ui/pictures/places';
import {Gray, Green, Orange, Yellow} from '@/ui/tokens';

const size = {width: 240, height: 160};

export const WelcomePicture = () => (
  <Scene {...size}>
    <Tree x={34} y={101} />
    <Shop x={72} y={61} />
    <Path d="M184 44c2 11 7 16 18 18-11 2-16 7-18 18-2-11-7-16-18-18 11-2 16-7 18-18z" fill={Yellow[500]} />
    <Path d="M58 40c1 6 4 9 10 10-6 1-9 4-10 10-1-6-4-9-10-10 6-1 9-4 10-10z" fill={Orange[400]} />
  </Scene>
);

export const PaidPicture = () => (
  <Scene {...size}>
    <Tree x={40} y={101} />
    <Receipt x={84} y={44} />
    <Sign x={136} y={102} scale={1.3} d={signs.check} color={Green[500]} />
  </Scene>
);

/**
 * The bag's handle comes before its body: its ends reach y 96 and the body begins at 94, so the
 * body hides them.
 */
export const CollectPicture = () => (
  <Scene {...size}>
    <Tree x={24} y={101} />
    <Shop x={44} y={61} />
    <Path d="M168 96v-8a10 10 0 0 1 20 0v8" stroke={Orange[700]} strokeWidth={4} />
    <Path d="M156 94h44l4 43h-52z" fill={Orange[500]} />
    <Path d="m169 115 7 7 13-14" stroke={Gray.white} strokeWidth={5} strokeLinecap="round" strokeLinejoin="round" />
  </Scene>
);

/**
 * The four bars stand on y 120 and rise by 16, 24, 10 and 36.
 */
export const ReportPicture = () => (
  <Scene {...size}>
    <Rect x={62} y={42} width={116} height={92} rx={8} fill={Gray.white} />
    <Path d="M78 60h44M78 74h30" stroke={Gray[150]} strokeWidth={5} strokeLinecap="round" />
    <Path d="M84 120v-16M104 120V96M124 120v-10M144 120V84" stroke={Orange[400]} strokeWidth={10} />
    <Path
      d="m80 96 24-12 20 8 30-24"
      stroke={Green[500]}
      strokeWidth={4}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </Scene>
);
