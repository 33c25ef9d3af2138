import Svg, {Path} from 'react-native-svg';

import type {SvgProps} from '../svgProps';
import {Orange} from '../tokens';

/** Two arrows: the sign for orders that are accepted automatically. */
export const FastForward = ({color = Orange[200], ...props}: SvgProps) => (
  <Svg width={40} height={40} viewBox="0 0 40 40" aria-hidden {...props}>
    <Path
      d="M5 9.4c0-1.7 1.9-2.7 3.3-1.7L20 16V9.4c0-1.7 1.9-2.7 3.3-1.7l13 10.6a2.1 2.1 0 0 1 0 3.4l-13 10.6c-1.4 1-3.3 0-3.3-1.7V24L8.3 32.3C6.9 33.3 5 32.3 5 30.6z"
      fill={color}
    />
  </Svg>
);
