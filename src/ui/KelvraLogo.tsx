import {Path, Rect, Svg} from './svg';
import {Gray, Orange} from './tokens';

/** The restaurant guide's logo. */
export const KelvraLogo = ({size = 24}: {size?: number}) => (
  <Svg width={size} height={size} viewBox="0 0 32 32" fill="none" aria-hidden>
    <Rect width={32} height={32} rx={8} fill={Orange[600]} />
    <Path
      d="M11 8v16M21.5 8 11 17M14.5 14.2 21.5 24"
      stroke={Gray.white}
      strokeWidth={3.2}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </Svg>
);
