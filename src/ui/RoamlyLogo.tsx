import {Circle, Path, Svg} from './svg';
import {Gray, Green} from './tokens';

/** The delivery service's logo, simple enough to be clear beside small text. `Icon` has one with thinner lines. */
export const RoamlyLogo = ({color = Green[400], size = 24}: {color?: string; size?: number}) => (
  <Svg width={size} height={size} viewBox="0 0 12 12" fill="none">
    <Circle cx={6} cy={6} r={6} fill={color} />
    <Path
      d="M4 8.7V3.8M4 5.9c.4-1.3 1.3-2.1 2.9-2.1M8 8.4v.01"
      stroke={Gray.white}
      strokeWidth={1.3}
      strokeLinecap="round"
    />
  </Svg>
);
