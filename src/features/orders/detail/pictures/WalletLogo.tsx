import Svg, {Circle, Path, Rect} from 'react-native-svg';

import {Blue, Gray, Yellow} from '@/ui/tokens';

/** Logo of the government's wallet app for merchants. */
export const WalletLogo = ({size = 30}: {size?: number}) => (
  <Svg width={size} height={size} viewBox="0 0 30 30" fill="none" aria-hidden>
    <Rect width={30} height={30} rx={7} fill={Blue[700]} />
    <Path d="M10 9h10l-2.5 3.5h-5zM12 13h6c3 2.5 4 5 4 7 0 2.5-2 4-7 4s-7-1.5-7-4c0-2 1-4.5 4-7z" fill={Yellow[500]} />
    <Circle cx={15} cy={18.5} r={2.4} fill={Gray.white} />
  </Svg>
);
