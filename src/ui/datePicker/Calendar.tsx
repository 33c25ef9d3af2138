import Svg, {Path, Rect} from 'react-native-svg';

import {Gray} from '../tokens';

/** The calendar icon beside a date that can be picked. */
export const Calendar = ({color = Gray[500]}: {color?: string}) => (
  <Svg width={25} height={24} viewBox="0 0 25 24" fill="none">
    <Rect x={4} y={5} width={17} height={15.5} rx={2} stroke={color} strokeWidth={1.5} />
    <Path d="M4 9.5h17M8.5 3v4M16.5 3v4" stroke={color} strokeWidth={1.5} strokeLinecap="round" />
    <Path d="M7 13h2.5v2.5H7zM11.25 13h2.5v2.5h-2.5zM15.5 13H18v2.5h-2.5z" fill={color} />
  </Svg>
);
