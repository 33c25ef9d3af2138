import Svg, {Circle, Path, Rect} from 'react-native-svg';

import {Blue, Gray, Green, Orange, Yellow} from '@/ui/tokens';

/** A megaphone. */
export const PromotionPicture = () => (
  <Svg width={56} height={56} viewBox="0 0 56 56" fill="none" aria-hidden>
    <Rect width={56} height={56} rx={8} fill={Orange[10]} />
    <Path d="M14 25h8l16-9v26l-16-9h-8a3 3 0 0 1-3-3v-2a3 3 0 0 1 3-3z" fill={Orange[500]} />
    <Path d="M17 33h7l2 9a2 2 0 0 1-2 2.4h-3a2 2 0 0 1-2-1.6z" fill={Orange[700]} />
    <Path d="M43 23l4-3M44 29h5M43 35l4 3" stroke={Yellow[600]} strokeWidth={2.4} strokeLinecap="round" />
    <Rect x={36} y={15} width={4} height={28} rx={2} fill={Orange[600]} />
  </Svg>
);

/** A box with a QR code and a loudspeaker. */
export const QRBoxPicture = () => (
  <Svg width={56} height={56} viewBox="0 0 56 56" fill="none" aria-hidden>
    <Rect width={56} height={56} rx={8} fill={Blue[10]} />
    <Rect x={10} y={12} width={27} height={34} rx={4} fill={Green[500]} />
    <Rect x={14} y={16} width={19} height={19} rx={2} fill={Gray.white} />
    <Path d="M17 19h5v5h-5zM25 19h5v5h-5zM17 27h5v5h-5zM25 27h2v2h-2zM28 30h2v2h-2z" fill={Gray[850]} />
    <Circle cx={23.5} cy={40.5} r={2.5} fill={Green[800]} />
    <Path
      d="M41 24a6 6 0 0 1 0 9M44.5 20a12 12 0 0 1 0 17"
      stroke={Green[600]}
      strokeWidth={2.4}
      strokeLinecap="round"
    />
  </Svg>
);
