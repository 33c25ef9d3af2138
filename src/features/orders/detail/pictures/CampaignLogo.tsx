import Svg, {Circle, Path, Rect} from 'react-native-svg';

import {Blue, Gray, Green, Orange, Yellow} from '@/ui/tokens';

/** Logo of a government campaign that pays a part of the order: a wallet for YCYD, a coin in two halves for KLK. */
export const CampaignLogo = ({isYcyd, size = 56}: {isYcyd: boolean; size?: number}) => (
  <Svg width={size} height={size} viewBox="0 0 56 56" fill="none" aria-hidden>
    <Circle cx={28} cy={28} r={28} fill={Gray.white} />
    {isYcyd ? (
      <>
        <Rect x={12} y={20} width={32} height={22} rx={5} fill={Green[500]} />
        <Path d="M32 27h12v8H32a4 4 0 0 1 0-8z" fill={Green[700]} />
        <Circle cx={33.5} cy={31} r={1.8} fill={Gray.white} />
        <Path
          d="M18 17l6-6 6 6M24 11v9"
          stroke={Orange[600]}
          strokeWidth={3.4}
          strokeLinecap="round"
          strokeLinejoin="round"
        />
      </>
    ) : (
      <>
        <Path d="M26 11a17 17 0 0 0 0 34z" fill={Blue[600]} />
        <Path d="M30 11a17 17 0 0 1 0 34z" fill={Yellow[500]} />
        <Path d="M17 28h5M34 28h5" stroke={Gray.white} strokeWidth={3.4} strokeLinecap="round" />
      </>
    )}
  </Svg>
);
