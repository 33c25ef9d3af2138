/*
 * Four SVG icons that take a colour and a size. The default size equals the side of the `viewBox`,
 * and another size scales the drawing without a change to its coordinates. They are hidden from
 * screen readers, so a label has to come from what surrounds them.
 */
import {Path, Rect, Svg} from '@/ui/svg';
import {Gray} from '@/ui/tokens';

type Props = {color?: string; size?: number};

/**
 * An outline: `color` goes to the stroke, which grows with the icon. At size 40, the 1.5 becomes
 * 3.
 */
export const LocationIcon = ({color = Gray[300], size = 20}: Props) => (
  <Svg width={size} height={size} viewBox="0 0 20 20" fill="none" stroke={color} strokeWidth={1.5} aria-hidden>
    <Path d="M10 18c3.6-3.6 5.5-6.7 5.5-9.3a5.5 5.5 0 0 0-11 0c0 2.6 1.9 5.7 5.5 9.3z" strokeLinejoin="round" />
    <Path d="M10 6.6a2.1 2.1 0 1 0 0 4.2 2.1 2.1 0 0 0 0-4.2z" />
  </Svg>
);

export const FacebookIcon = ({color = Gray[300], size = 20}: Props) => (
  <Svg width={size} height={size} viewBox="0 0 20 20" aria-hidden>
    <Path
      d="M10 1a9 9 0 0 0-1.4 17.9v-6.3H6.3V10h2.3V8c0-2.3 1.3-3.5 3.4-3.5l2 .2v2.2h-1.1c-1.1 0-1.5.7-1.5 1.4V10h2.5l-.4 2.6h-2.1v6.3A9 9 0 0 0 10 1z"
      fill={color}
    />
  </Svg>
);

/**
 * The last path is a line of length 0.01, which its round caps turn into a dot 1.8 wide.
 */
export const InstagramIcon = ({color = Gray[300], size = 16}: Props) => (
  <Svg width={size} height={size} viewBox="0 0 16 16" fill="none" stroke={color} strokeWidth={1.5} aria-hidden>
    <Rect x={1} y={1} width={14} height={14} rx={4} />
    <Path d="M8 4.8a3.2 3.2 0 1 0 0 6.4 3.2 3.2 0 0 0 0-6.4z" />
    <Path d="M12 4v.01" strokeLinecap="round" strokeWidth={1.8} />
  </Svg>
);

/**
 * The inner arc stays white whatever `color` is.
 */
export const CorviIcon = ({color = Gray[300], size = 18}: Props) => (
  <Svg width={size} height={size} viewBox="0 0 18 18" aria-hidden>
    <Path
      d="M9 1.2C4.6 1.2 1 4 1 7.6c0 3.2 2.8 5.8 6.7 6.3.5.1.7.4.6.9l-.2 1.5c0 .4.3.6.7.4 3.8-2 8.2-5.2 8.2-9.1 0-3.6-3.6-6.4-8-6.4z"
      fill={color}
    />
    <Path d="M11.6 5.9a3.2 3.2 0 1 0 0 3.8" fill="none" stroke={Gray.white} strokeLinecap="round" strokeWidth={1.6} />
  </Svg>
);
