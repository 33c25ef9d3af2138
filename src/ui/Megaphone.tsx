import {Path, Svg} from './svg';
import {Gray} from './tokens';

/** Marks advertisements. */
export const Megaphone = ({color = Gray[500], size = 14}: {color?: string; size?: number}) => (
  <Svg width={size} height={size} viewBox="0 0 14 14" aria-hidden>
    <Path
      d="M11 1.5v9L6.4 8.2H5.6l.8 3.6H4.5l-.9-3.6H2.7A1.7 1.7 0 0 1 1 6.5v-1a1.7 1.7 0 0 1 1.7-1.7h3.7zM12 4.4a1.7 1.7 0 0 1 0 3.2z"
      fill={color}
      stroke={color}
      strokeWidth={0.5}
      strokeLinejoin="round"
    />
  </Svg>
);
