/*
 * Draws a ring and a label as one pressable row, which keeps no state: the ring follows `active`
 * alone.
 */
import {type StyleProp, StyleSheet, type TextStyle, type ViewStyle} from 'react-native';

import {AppText} from './AppText';
import {Circle, Svg} from './svg';
import {TouchableOpacity} from './TouchableOpacity';
import {Gray, Orange} from './tokens';

type Props = {
  /**
   * When true, the ring's stroke reaches from radius 8 to 10, which leaves a gap of 3 around the
   * dot of radius 5.
   */
  active?: boolean;
  /**
   * Also called when `active` is already true, and without the press event.
   */
  onActive: () => void;
  /**
   * Stops presses and greys the label, but the ring keeps its colours.
   */
  disabled?: boolean;
  text?: string;
  style?: StyleProp<ViewStyle>;
  /**
   * Applied last, so a `color` here also replaces the disabled grey.
   */
  textStyle?: StyleProp<TextStyle>;
  testID?: string;
};

/** A radio button with text. A press calls `onActive`; the parent changes `active`. */
export const Radio = ({active = false, onActive, disabled = false, text, style, textStyle, testID}: Props) => (
  <TouchableOpacity
    accessibilityRole="radio"
    aria-checked={active}
    activeOpacity={1}
    // Quick presses count, too.
    delay={0}
    disabled={disabled}
    hitSlop={10}
    onPress={() => onActive()}
    style={[styles.row, style]}
    testID={testID}
  >
    <Svg width={24} height={24} viewBox="0 0 24 24" fill="none" testID={testID}>
      <Circle cx={12} cy={12} r={9} stroke={active ? Orange[600] : Gray[300]} strokeWidth={active ? 2 : 1} />
      {active && <Circle cx={12} cy={12} r={5} fill={Orange[600]} />}
    </Svg>
    <AppText style={[styles.text, disabled && styles.disabled, textStyle]}>{text}</AppText>
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center'},
  text: {flexShrink: 1, marginLeft: 10},
  disabled: {color: Gray[100]},
});
