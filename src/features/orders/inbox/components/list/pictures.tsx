import {G, Path, Rect, Text as SvgText} from 'react-native-svg';

import {Receipt, Scene, Sign, signs} from '@/ui/pictures/parts';
import type {SvgProps} from '@/ui/svgProps';
import {FontSize, FontWeight, Gray, Green, Orange, Yellow} from '@/ui/tokens';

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
