/*
 * Draws an arrow pointing down to a line, in the caller's color and hidden from screen readers.
 */
import Svg, {Path} from 'react-native-svg';

export const DownloadIcon = ({color}: {color: string}) => (
  <Svg width={20} height={20} viewBox="0 0 24 24" fill="none" aria-hidden>
    <Path
      d="M12 4v11M7 10.5l5 5 5-5M5 20h14"
      stroke={color}
      strokeWidth={2}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </Svg>
);
