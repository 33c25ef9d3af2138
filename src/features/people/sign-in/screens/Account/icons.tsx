/*
 * Draws two icons as vectors. `VerifyIcon` has a fixed size and brings its own right margin, and
 * the dot of its exclamation mark is a stroke of length 0.1 that the round line caps make visible.
 */
import {View} from 'react-native';
import Svg, {Circle, Path, Rect} from 'react-native-svg';

import {Gray, Green, Red} from '@/ui/tokens';

/** A green check mark for a verified email address, otherwise a red exclamation mark. */
export const VerifyIcon = ({verify}: {verify: boolean}) => (
  <View style={{marginRight: 8}}>
    <Svg width={18} height={18} viewBox="0 0 18 18" fill="none">
      <Circle cx={9} cy={9} r={8} fill={verify ? Green[600] : Red[600]} />
      <Path
        d={verify ? 'm5.2 9.3 2.6 2.6 5-5.4' : 'M9 4.8v5M9 12.9v.1'}
        stroke={Gray.white}
        strokeWidth={1.8}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  </View>
);

/**
 * A padlock inside a circular arrow. The view box stays at 24 by 24, so `size` scales the strokes
 * as well: at 48 they are twice as thick.
 */
export const ChangePasswordIcon = ({colour = Gray[700], size = 24}: {colour?: string; size?: number}) => (
  <Svg width={size} height={size} viewBox="0 0 24 24" fill="none">
    <Path
      d="M20.2 9.2A8.8 8.8 0 1 0 20.8 12M20.8 4.8v4.6h-4.6"
      stroke={colour}
      strokeWidth={1.6}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
    <Path d="M9.8 11V9.6a2.2 2.2 0 0 1 4.4 0V11" stroke={colour} strokeWidth={1.5} />
    <Rect x={8.4} y={11} width={7.2} height={5.4} rx={1} fill={colour} />
  </Svg>
);
