/*
 * Draws a thumb up and a thumb down from one shared outline, in orange unless the caller passes a
 * color; other props override the defaults.
 */
import Svg, {Path} from 'react-native-svg';

import type {SvgProps} from '@/ui/svgProps';
import {Orange} from '@/ui/tokens';

const thumb =
  'M7.75 10.75v9.5M7.75 10.75l3.6-6.9a2.2 2.2 0 0 1 2.9 2.7l-.9 3h4.9a2.3 2.3 0 0 1 2.25 2.75l-1.2 6a2.3 2.3 0 0 1-2.25 1.95h-9.3M7.75 10.75h-3a1 1 0 0 0-1 1v7.5a1 1 0 0 0 1 1h3';

export const LikeOutline = ({color = Orange[600], ...rest}: SvgProps) => (
  <Svg width={24} height={24} viewBox="0 0 25 24" fill="none" {...rest}>
    <Path d={thumb} stroke={color} strokeWidth={1.7} strokeLinecap="round" strokeLinejoin="round" />
  </Svg>
);

/**
 * The same path, turned by 180 degrees around (12.5, 12), the centre of the 25 by 24 viewBox, so
 * it stays in view.
 */
export const UnLikeOutline = ({color = Orange[600], ...rest}: SvgProps) => (
  <Svg width={24} height={24} viewBox="0 0 25 24" fill="none" {...rest}>
    <Path
      d={thumb}
      transform="rotate(180 12.5 12)"
      stroke={color}
      strokeWidth={1.7}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </Svg>
);
