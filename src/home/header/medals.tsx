/*
 * Draws the round medals of the two best ranks: a white rim, a disc with a vertical gradient and a
 * laurel wreath. Only the left half of the wreath is defined, and the right half is its mirror
 * image.
 */
import Svg, {Circle, G, LinearGradient, Path, Rect, Stop} from 'react-native-svg';

import {Gray} from '@/ui/tokens';

type Props = {size?: number};

/**
 * Each leaf is turned 22 degrees further around the centre, from 102 for the first to 234 for the
 * last, which leads from the bottom up the left side.
 */
const leaves = [0, 1, 2, 3, 4, 5, 6];

/** The left side of a laurel wreath. */
const Laurel = () => (
  <G>
    {leaves.map(index => (
      <Path
        key={index}
        d="M0 0c1-.5 1.9-.3 2.3.5C1.4 1 .5.8 0 0z"
        fill={Gray.white}
        transform={`translate(9 9) rotate(${102 + index * 22}) translate(4.3 0) rotate(${62 - index * 3})`}
      />
    ))}
  </G>
);

/**
 * The disc finds its gradient by `id`, so medals with different colours need different IDs.
 */
const Medal = ({id, colors: [top, bottom], size = 18}: Props & {id: string; colors: [string, string]}) => (
  <Svg width={size} height={size} viewBox="0 0 18 18" fill="none" aria-hidden>
    <LinearGradient id={id} x1="0" y1="0" x2="0" y2="1">
      <Stop offset="0" stopColor={top} />
      <Stop offset="1" stopColor={bottom} />
    </LinearGradient>
    <Rect width={18} height={18} rx={9} fill={Gray.white} />
    <Circle cx={9} cy={9} r={8} fill={`url(#${id})`} />
    <Laurel />
    <G transform="translate(18 0) scale(-1 1)">
      <Laurel />
    </G>
  </Svg>
);

/** For the best rank. */
export const BestOf = ({size}: Props) => <Medal id="bestOf" colors={['#F5DC9A', '#B07A1C']} size={size} />;

/** For the second rank. */
export const UserChoiceV2 = ({size}: Props) => <Medal id="userChoice" colors={['#3DBE7B', '#2C6FB5']} size={size} />;
