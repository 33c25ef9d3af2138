import Svg, {Circle, Path, Rect, Text as SvgText} from 'react-native-svg';

import {FontSize, FontWeight, Gray, Green, Orange, Yellow} from '@/ui/tokens';

/** A megaphone, for the report of the shop's advertisements. */
export const AdsPicture = () => (
  <Svg width={150} height={84} viewBox="0 0 150 84" fill="none" aria-hidden>
    <Rect x={2} y={2} width={146} height={80} rx={40} fill={Gray.white} stroke={Orange[400]} strokeWidth={3} />
    <Circle cx={42} cy={42} r={32} fill={Orange[100]} />
    <Path d="M24 35h9l17-10v33L33 48h-9a4 4 0 0 1-4-4v-5a4 4 0 0 1 4-4z" fill={Orange[600]} />
    <Path d="M27 48h7l3 10a3 3 0 0 1-3 4h-2a3 3 0 0 1-3-2z" fill={Orange[700]} />
    <Path d="M55 35c3 3 3 10 0 13M60 30c6 6 6 17 0 23" stroke={Yellow[600]} strokeWidth={3} strokeLinecap="round" />
    <SvgText x={106} y={50} textAnchor="middle" fill={Orange[600]} {...FontWeight.Bold} {...FontSize.S24}>
      Ads
    </SvgText>
  </Svg>
);

/** The letters "GP", for the offer of a commission contract. */
export const GpPicture = () => (
  <Svg width={100} height={100} viewBox="0 0 100 100" fill="none" aria-hidden>
    <Circle cx={50} cy={50} r={48} fill={Green[600]} />
    <Circle cx={50} cy={50} r={41} stroke={Green[200]} strokeWidth={2} strokeDasharray="5 5" />
    <SvgText x={50} y={58} textAnchor="middle" fill={Gray.white} {...FontWeight.Bold} {...FontSize.S36}>
      GP
    </SvgText>
    <Path
      d="M36 70h26m-8-7 8 7-8 7"
      stroke={Yellow[500]}
      strokeWidth={4.5}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </Svg>
);
