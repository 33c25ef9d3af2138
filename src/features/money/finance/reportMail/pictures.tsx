/*
 * Two fixed drawings for the report offer, one for email and one for the messenger, each 60 by 63
 * with a viewBox of the same size, so one drawing unit equals one layout unit.
 */
import {Circle, Path, Rect, Svg} from '@/ui/svg';
import {Gray, Green, Orange} from '@/ui/tokens';

/**
 * Later shapes cover earlier ones: the last path, the front of the envelope, must stay last to
 * hide the lower part of the sheet.
 */
export const EmailReport = () => (
  <Svg width={60} height={63} viewBox="0 0 60 63" fill="none">
    <Path d="M4 26 30 8l26 18v32H4z" fill={Orange[300]} />
    <Rect x={12} y={4} width={36} height={44} rx={3} fill={Gray.white} stroke={Gray[150]} />
    <Path d="M19 13h14M19 19h9" stroke={Gray[300]} strokeWidth={2} strokeLinecap="round" />
    <Path d="M20 36v-6m7 6V25m7 11v-8m7 8V21" stroke={Orange[600]} strokeWidth={4} />
    <Path d="m4 27 26 18 26-18v29a3 3 0 0 1-3 3H7a3 3 0 0 1-3-3z" fill={Orange[100]} stroke={Orange[300]} />
  </Svg>
);

export const ChatReport = () => (
  <Svg width={60} height={63} viewBox="0 0 60 63" fill="none">
    <Circle cx={30} cy={31} r={28} fill={Green[600]} />
    <Path
      d="M30 15c-10 0-18 6.5-18 14.5C12 37 19 42 27 43l1 6 8-7c7-2 12-6.5 12-12.5C48 21.5 40 15 30 15z"
      fill={Gray.white}
    />
    <Path d="M23 35v-5m7 5v-10m7 10v-7" stroke={Green[600]} strokeWidth={4} />
  </Svg>
);
