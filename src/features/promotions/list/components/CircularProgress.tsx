import {StyleSheet, View} from 'react-native';

import {AppText} from '@/ui/AppText';
import {Circle, Svg} from '@/ui/svg';
import {Gray, Orange} from '@/ui/tokens';

type Props = {
  currentStep: number;
  maxStep: number;
  /** If false, the ring has a small gap, since the last step isn't done yet. */
  fullPercent?: boolean;
};

const SIZE = 56;
const WIDTH = 5;
const RADIUS = (SIZE - WIDTH) / 2;
const LENGTH = 2 * Math.PI * RADIUS;

/** Shows which step of a form with several pages is open. */
export function CircularProgress({currentStep, maxStep, fullPercent = true}: Props) {
  const percent = (100 * currentStep) / maxStep - (fullPercent ? 0 : 5);
  const ring = {cx: SIZE / 2, cy: SIZE / 2, r: RADIUS, fill: 'none', strokeWidth: WIDTH};
  return (
    <View>
      <Svg width={SIZE} height={SIZE}>
        <Circle {...ring} stroke={Gray[100]} />
        <Circle
          {...ring}
          stroke={Orange[600]}
          strokeDasharray={`${(LENGTH * percent) / 100} ${LENGTH}`}
          // The ring starts at the top.
          transform={`rotate(-90 ${SIZE / 2} ${SIZE / 2})`}
        />
      </Svg>
      <View style={[StyleSheet.absoluteFill, styles.middle]}>
        <AppText allowFontScaling={false} color={Orange[600]} fontWeight="Bold">
          {`${currentStep} / ${maxStep}`}
        </AppText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({middle: {alignItems: 'center', justifyContent: 'center'}});
