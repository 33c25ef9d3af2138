import Svg, {Circle, G, Path, Rect} from 'react-native-svg';

import {Blue, Gray, Green, Orange, Yellow} from '@/ui/tokens';

/** A banknote and a coin. */
export const LoanPicture = () => (
  <Svg width={56} height={56} viewBox="0 0 56 56" fill="none" aria-hidden>
    <Circle cx={28} cy={28} r={28} fill={Green[100]} />
    <G transform="rotate(-8 28 26)">
      <Rect x={9} y={16} width={36} height={21} rx={3} fill={Green[500]} />
      <Circle cx={27} cy={26.5} r={5.5} fill={Green[100]} />
    </G>
    <Circle cx={39} cy={38} r={9} fill={Yellow[500]} stroke={Gray.white} strokeWidth={2} />
    <Path
      d="M37 34.5h3a1.7 1.7 0 0 1 0 3.4h-3zM37 37.9h3.4a1.7 1.7 0 0 1 0 3.4H37z"
      stroke={Gray.white}
      strokeWidth={1.6}
    />
  </Svg>
);

/** A picture of a dish, with a sparkle. */
export const StorePhotoPicture = () => (
  <Svg width={56} height={56} viewBox="0 0 56 56" fill="none" aria-hidden>
    <Circle cx={28} cy={28} r={28} fill={Orange[100]} />
    <Rect x={11} y={15} width={34} height={28} rx={4} fill={Gray.white} />
    <Rect x={14} y={18} width={28} height={22} rx={2} fill={Blue[100]} />
    <Path d="M18 33a10 10 0 0 1 20 0z" fill={Orange[500]} />
    <Path d="M16 34.5h24M28 22.5v-1" stroke={Gray[550]} strokeWidth={2} strokeLinecap="round" />
    <Path d="M43 6c.8 4.3 2.7 6.2 7 7-4.3.8-6.2 2.7-7 7-.8-4.3-2.7-6.2-7-7 4.3-.8 6.2-2.7 7-7z" fill={Yellow[500]} />
  </Svg>
);
