import {Path, Svg} from '@/ui/svg';
import {Gray} from '@/ui/tokens';

/** The cross hairs that lead the map to where the device is. */
export const CurrentLocationIcon = () => (
  <Svg width={24} height={24} viewBox="0 0 24 24" fill="none" stroke={Gray[700]} strokeWidth={1.5} aria-hidden>
    <Path
      d="M12 5.25a6.75 6.75 0 1 0 0 13.5 6.75 6.75 0 0 0 0-13.5zM12 2.5v2.75M12 18.75v2.75M2.5 12h2.75M18.75 12h2.75"
      strokeLinecap="round"
    />
    <Path d="M12 9.5a2.5 2.5 0 1 0 0 5 2.5 2.5 0 0 0 0-5z" fill={Gray[700]} />
  </Svg>
);
