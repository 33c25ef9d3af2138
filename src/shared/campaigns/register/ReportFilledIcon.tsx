/*
 * Draws the icon of the campaign report in one colour, shared by its filled shapes and its lines.
 */
import {Path, Svg} from '@/ui/svg';
import type {SvgProps} from '@/ui/svgProps';
import {Gray} from '@/ui/tokens';

type Props = Omit<SvgProps, 'color'> & {color?: string};

/**
 * `rest` comes last, so it can replace the height, the view box and the fill. Setting `width`
 * alone leaves the height at 24.
 */
export const ReportFilledIcon = ({width = 24, color = Gray[550], ...rest}: Props) => (
  <Svg width={width} height={24} viewBox="0 0 24 24" fill="none" {...rest}>
    <Path d="M4 14h2.5v5H4zM8.5 12H11v7H8.5zM13 13.5h2.5V19H13zM17.5 9.5H20V19h-2.5z" fill={color} />
    <Path d="M3 21h18M4 10l5-4 5 3 4.5-4.5" stroke={color} strokeWidth={1.5} strokeLinecap="round" />
    <Path d="M20.5 3.5a1.5 1.5 0 1 1-3 0 1.5 1.5 0 0 1 3 0z" fill={color} />
  </Svg>
);
