/*
 * Draws a downward arrow above a line, stroked in the caller's `color` and hidden from screen
 * readers.
 */
import {Path, Svg} from './svg';

export const DownloadIcon = ({color, size = 24}: {color: string; size?: number}) => (
  <Svg width={size} height={size} viewBox="0 0 24 24" fill="none" aria-hidden>
    <Path
      d="M12 5v10.5M7.5 11l4.5 4.5L16.5 11M5.5 19h13"
      stroke={color}
      strokeWidth={1.7}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </Svg>
);
