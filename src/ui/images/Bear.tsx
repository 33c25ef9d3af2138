/*
 * Draws a bear's head as a group, not as an `Svg`, so it has to stand inside one. Later shapes
 * cover earlier ones: ears, head, muzzle, then the face.
 */
import {Circle, Ellipse, G, Path} from 'react-native-svg';

import {Gray, Orange} from '../tokens';

/**
 * `x` and `y` are in the parent's units and aren't scaled: with `x` 80 and `scale` 1.12, the
 * middle of the head, 36, lands at 80 + 36 × 1.12 = 120.32.
 */
type Props = {x: number; y: number; scale?: number; isWorried?: boolean};

/**
 * Shared by both expressions; the worried path holds the brows as well as the mouth.
 */
const line = {stroke: Gray[800], strokeWidth: 2.4, strokeLinecap: 'round'} as const;

/** The head of a bear, 72 by 64. */
export const Bear = ({x, y, scale = 1, isWorried = false}: Props) => (
  <G transform={`translate(${x} ${y}) scale(${scale})`}>
    {[14, 58].map(cx => (
      <G key={cx}>
        <Circle cx={cx} cy={13} r={10} fill={Orange[400]} />
        <Circle cx={cx} cy={13} r={5} fill={Orange[200]} />
      </G>
    ))}
    <Ellipse cx={36} cy={36} rx={31} ry={27} fill={Orange[400]} />
    <Ellipse cx={36} cy={46} rx={14} ry={11} fill={Orange[100]} />
    <Circle cx={24} cy={34} r={3} fill={Gray[800]} />
    <Circle cx={48} cy={34} r={3} fill={Gray[800]} />
    <Ellipse cx={36} cy={41} rx={4.4} ry={3.2} fill={Gray[800]} />
    {isWorried ? (
      <Path d="M31 52c3-3 7-3 10 0M19 27l7-3M53 27l-7-3" {...line} />
    ) : (
      <Path d="M31 48c1 3 4 3 5 0 1 3 4 3 5 0" {...line} />
    )}
  </G>
);
