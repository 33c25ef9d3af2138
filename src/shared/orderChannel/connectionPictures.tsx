/*
 * Draws the white WiFi icon for bars and toasts, and two pictures of a phone that show where its
 * WiFi and cellular switches are. Both pictures put their own shapes and the same two round signal
 * icons into a shared phone frame. The drawings are hidden from screen readers, so the text beside
 * them has to say what matters.
 */
import type {ReactNode} from 'react';
import Svg, {Circle, G, Path, Rect} from 'react-native-svg';

import {Blue, Gray, Green, Orange} from '@/ui/tokens';

/**
 * Three arcs for a box of 24 by 24, centred at x = 12. The widest runs from 2.5 to 21.5. The dot
 * below them is a separate circle.
 */
const WAVES = 'M2.5 9a13.5 13.5 0 0 1 19 0M6 12.7a8.5 8.5 0 0 1 12 0M9.4 16.3a3.7 3.7 0 0 1 5.2 0';

/**
 * `isOff` adds a slash across the same icon.
 */
export const WifiIcon = ({isOff = false}) => (
  <Svg width={24} height={24} viewBox="0 0 24 24" fill="none" aria-hidden>
    <Path d={WAVES} stroke={Gray.white} strokeWidth={2} strokeLinecap="round" />
    <Circle cx={12} cy={19.4} r={1.4} fill={Gray.white} />
    {isOff && <Path d="M4 3.5l16 17" stroke={Gray.white} strokeWidth={2} strokeLinecap="round" />}
  </Svg>
);

/**
 * `x` and `y` place the box of 24, not the circle, which reaches 7 beyond it on each side. With x
 * = 123, the centre is at 135 and the circle spans 116 to 154.
 */
const Wifi = ({x, y}: {x: number; y: number}) => (
  <G transform={`translate(${x} ${y})`}>
    <Circle cx={12} cy={12} r={19} fill={Blue[600]} />
    <Path d={WAVES} stroke={Gray.white} strokeWidth={2.4} strokeLinecap="round" />
    <Circle cx={12} cy={19.4} r={1.5} fill={Gray.white} />
  </G>
);

/**
 * Takes its position in the same way as `Wifi`, so equal `y` values put both in one row.
 */
const Cellular = ({x, y}: {x: number; y: number}) => (
  <G transform={`translate(${x} ${y})`}>
    <Circle cx={12} cy={12} r={19} fill={Green[600]} />
    <Path d="M4 19v-3M9.4 19v-7M14.8 19V8M20 19V4" stroke={Gray.white} strokeWidth={3} strokeLinecap="round" />
  </G>
);

/**
 * The phone runs off the lower edge of the picture. Its screen spans x from 98 to 222 and starts
 * at y = 24, so children have to stay within that. They come last, and so lie on top.
 */
const Phone = ({children}: {children: ReactNode}) => (
  <Svg width="100%" height={170} viewBox="0 0 320 170" fill="none" aria-hidden>
    <Rect width={320} height={170} rx={12} fill={Gray[25]} />
    <Path d="M90 170V34a18 18 0 0 1 18-18h104a18 18 0 0 1 18 18v136z" fill={Gray[700]} />
    <Path d="M98 170V36a12 12 0 0 1 12-12h100a12 12 0 0 1 12 12v134z" fill={Gray.white} />
    {children}
  </Svg>
);

/** The control centre of an iPhone. */
export const IosConnection = () => (
  <Phone>
    <Rect x={108} y={40} width={104} height={118} rx={14} fill={Gray[100]} />
    <Wifi x={123} y={60} />
    <Cellular x={173} y={60} />
    <Circle cx={135} cy={126} r={19} fill={Gray[300]} />
    <Circle cx={185} cy={126} r={19} fill={Orange[400]} />
  </Phone>
);

/** The settings of an Android phone. */
export const AndroidConnection = () => (
  <Phone>
    <Rect x={108} y={36} width={64} height={8} rx={4} fill={Gray[300]} />
    {[{y: 56}, {y: 106}].map(({y}) => (
      <G key={y}>
        <Rect x={106} y={y} width={108} height={44} rx={10} fill={Gray[50]} />
        <Rect x={156} y={y + 18} width={28} height={8} rx={4} fill={Gray[250]} />
        <Rect x={188} y={y + 15} width={20} height={14} rx={7} fill={Green[400]} />
        <Circle cx={201} cy={y + 22} r={5} fill={Gray.white} />
      </G>
    ))}
    <Wifi x={120} y={66} />
    <Cellular x={120} y={116} />
  </Phone>
);
