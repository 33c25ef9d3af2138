import {type StyleProp, StyleSheet, type TextStyle, View, type ViewProps, type ViewStyle} from 'react-native';

import {AppText} from './AppText';
import {keepPressesInside} from './Backdrop';
import {Path, Rect, Svg} from './svg';
import {TouchableOpacity} from './TouchableOpacity';
import {Gray, Orange, Space} from './tokens';

type IconProps = {
  isActive?: boolean;
  /** Shows a minus instead of the tick, for a group of which only some are chosen. */
  isSubtract?: boolean;
  color?: string;
  disableColor?: string;
  disable?: boolean;
  testID?: string;
};

// The tick is cut out of the square, so the background shows through.
const SQUARE = 'M5 3h14a2 2 0 0 1 2 2v14a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2V5a2 2 0 0 1 2-2z';
const TICK = 'M10 17.4L4.9 12.3l1.5-1.5 3.6 3.6 7.6-7.6 1.5 1.5z';

/** Only the box, without text and press handler. */
export function CheckBoxIcon({
  isActive,
  isSubtract = false,
  color = Orange[600],
  disableColor = Orange[100],
  disable = false,
  testID = '',
}: IconProps) {
  const activeState = isSubtract ? 'subtractActive' : 'active';
  const state = isActive ? activeState : 'inactive';
  const fill = disable ? disableColor : color;
  return (
    <Svg width={24} height={24} viewBox="0 0 24 24" fill="none" testID={`${testID}_${state}`}>
      {state === 'active' && <Path d={SQUARE + TICK} fill={fill} fillRule="evenodd" />}
      {state === 'subtractActive' && (
        <>
          <Path d={SQUARE} fill={fill} />
          <Rect x={5} y={11} width={14} height={2} rx={1} fill={Gray.white} />
        </>
      )}
      {state === 'inactive' && (
        <Rect
          x={3.5}
          y={3.5}
          width={17}
          height={17}
          rx={1.5}
          fill={disable ? Gray[25] : 'none'}
          stroke={disable ? Gray[100] : Gray[300]}
        />
      )}
    </Svg>
  );
}

type Props = {
  active?: boolean;
  /** Called at each press, also if the box is active. */
  onActive?: () => void;
  /** See `CheckBoxIcon`. */
  isSubtract?: boolean;
  disable?: boolean;
  text?: string;
  description?: string;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  descriptionStyle?: StyleProp<TextStyle>;
  /** For screen readers, if the box has no `text`. */
  accessibilityLabel?: string;
  testID?: string;
};

/** A check box with text. A press on any part calls `onActive`; the owner changes `active`. */
export function CheckBox({
  active = false,
  onActive,
  isSubtract,
  disable = false,
  text,
  description,
  style,
  textStyle,
  descriptionStyle,
  accessibilityLabel,
  testID,
}: Props) {
  const grey = disable && styles.disabled;
  const row = {
    accessibilityLabel,
    accessibilityRole: 'checkbox',
    'aria-checked': active && isSubtract ? 'mixed' : active,
    hitSlop: 10,
    style: [styles.row, style],
    testID,
  } satisfies ViewProps;
  const content = (
    <>
      <CheckBoxIcon isActive={active} isSubtract={isSubtract} disable={disable} testID={testID} />
      {text !== undefined && (
        <View style={styles.texts}>
          <AppText style={[styles.text, grey, textStyle]}>{text}</AppText>
          <AppText style={[styles.text, grey, descriptionStyle]}>{description}</AppText>
        </View>
      )}
    </>
  );
  // A disabled `TouchableOpacity` would pass its press on to the row around it.
  return disable ? (
    <View {...row} {...keepPressesInside} accessible aria-disabled>
      {content}
    </View>
  ) : (
    <TouchableOpacity {...row} activeOpacity={1} delay={0} onPress={onActive}>
      {content}
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center'},
  texts: {flexShrink: 1},
  text: {marginLeft: Space.S8},
  disabled: {color: Gray[100]},
});
