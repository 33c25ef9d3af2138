import {Circle, Path, Svg} from '@/ui/svg';
import {Gray, Green, Yellow} from '@/ui/tokens';

/** The grade as a medal. */
export const GradeBadge = ({nicePhoto}: {nicePhoto: boolean}) => (
  <Svg width={80} height={92} viewBox="0 0 80 92" fill="none" aria-hidden>
    <Path d="M22 60 14 90l13-5 8 7 6-24zM58 60l8 30-13-5-8 7-6-24z" fill={nicePhoto ? Green[600] : Gray[300]} />
    <Circle cx={40} cy={38} r={36} fill={nicePhoto ? Yellow[500] : Gray[250]} />
    <Circle cx={40} cy={38} r={28} fill={nicePhoto ? Yellow[100] : Gray[50]} />
    {nicePhoto ? (
      <Path
        d="m40 20 5.6 11.8 12.9 1.7-9.5 8.9 2.4 12.8L40 49l-11.4 6.2L31 42.4l-9.5-8.9 12.9-1.7z"
        fill={Yellow[600]}
      />
    ) : (
      <Path d="M28 31h.1M52 31h.1M28 50c4-6 20-6 24 0" stroke={Gray[400]} strokeWidth={6} strokeLinecap="round" />
    )}
  </Svg>
);
