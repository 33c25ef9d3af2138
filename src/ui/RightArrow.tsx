import {Path, Svg} from './svg';
import {Gray} from './tokens';

/** The arrow at the end of a row that opens another screen. `Icon` also has a `RightArrow`, for other sizes. */
export const RightArrow = ({color = Gray[400]}: {color?: string}) => (
  <Svg width={9} height={15} viewBox="0 0 9 15" fill="none">
    <Path
      d="M8.5 7.14L1.36 14.28 0 12.92l5.78-5.78L0 1.36 1.36 0z"
      fill={color}
      fillRule="evenodd"
      clipRule="evenodd"
    />
  </Svg>
);
