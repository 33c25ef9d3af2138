/*
 * Draws coloured icons as SVG on one shared canvas, with colours taken from the design tokens.
 * Each icon hands its props to `Picture`, which spreads them after its own defaults. A caller can
 * thus change the width and height, and the drawing scales with them through the `viewBox`.
 */
import type {ReactNode} from 'react';
import {Circle, Path, Rect, Svg} from '@/ui/svg';
import type {SvgProps} from '@/ui/svgProps';
import {Gray, Orange, Yellow} from '@/ui/tokens';

/** The canvas of an icon, 48 by 48. */
export const Picture = ({children, ...rest}: SvgProps & {children: ReactNode}) => (
  <Svg width={48} height={48} viewBox="0 0 48 48" fill="none" {...rest}>
    {children}
  </Svg>
);

/** A clipboard. */
export const OrderHistoryIcon = (props: SvgProps) => (
  <Picture {...props}>
    <Rect x={12} y={11} width={24} height={28} rx={4} fill={Gray[400]} />
    <Rect x={18} y={8} width={12} height={7} rx={2.5} fill={Orange[600]} />
    <Path d="M18 22h12M18 27.5h12M18 33h7" stroke={Gray.white} strokeWidth={2.4} strokeLinecap="round" />
  </Picture>
);

/** A name badge. */
export const EmployeeIcon = (props: SvgProps) => (
  <Picture {...props}>
    <Rect x={10} y={14} width={28} height={24} rx={4} fill={Yellow[500]} />
    <Rect x={20} y={8} width={8} height={10} rx={2.5} fill={Gray[400]} />
    <Circle cx={18} cy={24.5} r={3.2} fill={Gray.white} />
    <Path d="M12.6 33.5c.4-3.4 2.5-5 5.4-5s5 1.6 5.4 5z" fill={Gray.white} />
    <Path d="M27 25h7M27 30h5" stroke={Gray.white} strokeWidth={2.4} strokeLinecap="round" />
  </Picture>
);

/**
 * The angles of the gear's eight teeth: 0, 45, 90 and so on up to 315. One tooth is drawn at the
 * top, centred on x = 24, and turned around the centre (24, 24) by each angle. No angle occurs
 * twice, so they also serve as keys.
 */
const teeth = Array.from({length: 8}, (_, index) => index * 45);

/** A gear. */
export const SettingIcon = (props: SvgProps) => (
  <Picture {...props}>
    {teeth.map(angle => (
      <Rect
        key={angle}
        x={20.8}
        y={8}
        width={6.4}
        height={8}
        rx={2}
        fill={Orange[600]}
        transform={`rotate(${angle} 24 24)`}
      />
    ))}
    <Circle cx={24} cy={24} r={8.5} stroke={Orange[600]} strokeWidth={6} />
  </Picture>
);
