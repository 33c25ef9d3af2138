import {Circle, G, Path, Rect, Text as SvgText} from 'react-native-svg';

import {Receipt, Scene, Sign, signs} from '@/ui/pictures/parts';
import type {SvgProps} from '@/ui/svgProps';
import {FontSize, FontWeight, Gray, Green, Orange, Yellow} from '@/ui/tokens';

/** An empty plate: no order. */
export const NoOrder = (props: SvgProps) => (
  <Scene width={180} height={120} {...props}>
    <Circle cx={120} cy={88} r={44} fill={Gray.white} />
    <Circle cx={120} cy={88} r={42} stroke={Gray[150]} strokeWidth={3} />
    <Circle cx={120} cy={88} r={27} fill={Gray[25]} stroke={Gray[100]} strokeWidth={2} />
    <Path d="M54 56v20a8 8 0 0 0 16 0V56M62 56v78" stroke={Gray[300]} strokeWidth={5} strokeLinecap="round" />
    <Path d="M178 134V56c12 6 14 26 10 40h-10" stroke={Gray[300]} strokeWidth={5} strokeLinejoin="round" />
    <Path
      d="M110 84c0 3 4 3 4 0m12 0c0 3 4 3 4 0M113 96c4 4 10 4 14 0"
      stroke={Gray[300]}
      strokeWidth={3}
      strokeLinecap="round"
    />
  </Scene>
);

/** A finger on the ready button of an order. */
export const PressReady = ({label, ...props}: SvgProps & {label: string}) => (
  <Scene width={216} height={144} ground={Green[10]} {...props}>
    <Receipt x={30} y={44} />
    <Sign x={84} y={34} scale={1.2} d={signs.check} color={Green[500]} />
    <Rect x={112} y={62} width={96} height={34} rx={8} fill={Orange[600]} />
    <SvgText x={160} y={84} textAnchor="middle" fill={Gray.white} {...FontWeight.Bold} {...FontSize.S14}>
      {label}
    </SvgText>
    <G transform="translate(166 88)">
      <Path
        d="M10 4a5 5 0 0 1 10 0v14l14 4c4 1 6 4 5 8l-3 17H14L2 32c-3-4 2-8 6-5l2 2z"
        fill={Yellow[200]}
        stroke={Yellow[800]}
        strokeWidth={2}
        strokeLinejoin="round"
      />
    </G>
  </Scene>
);
