/*
 * Draws a filled disc with a check mark if active, or else an empty ring.
 */
import {Circle, Path, Svg} from '@/ui/svg';
import {Gray, Orange} from '@/ui/tokens';

type Props = {isActive: boolean; activeColor?: string; inactiveColor?: string; disabled?: boolean};

/**
 * Has a radius of 10 around (10.5, 10). The ring reaches equally far: 9.25 plus half its stroke of
 * 1.5 is 10.
 */
const DISC = 'M10.5 0a10 10 0 1 1 0 20 10 10 0 0 1 0-20z';
/**
 * Lies inside the disc, so the `evenodd` rule leaves it unfilled, as a hole.
 */
const TICK = 'M9.2 14.6L4.9 10.3l1.4-1.4 2.9 2.9 5.9-5.9 1.4 1.4z';

/** A radio button with a check mark. `inactiveColor`: only for a disabled one. */
export const SelectCircle = ({
  isActive,
  activeColor = Orange[600],
  inactiveColor = Gray[300],
  disabled = false,
}: Props) => (
  <Svg width={21} height={20} viewBox="0 0 21 20" fill="none">
    {isActive ? (
      <Path d={DISC + TICK} fill={activeColor} fillRule="evenodd" />
    ) : (
      <Circle cx={10.5} cy={10} r={9.25} stroke={disabled ? inactiveColor : Gray[100]} strokeWidth={1.5} />
    )}
  </Svg>
);
