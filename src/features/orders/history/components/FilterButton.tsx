/*
 * Draws a bordered button with a text and a down arrow, which both filters of the support orders
 * use. It holds no state: the caller passes the text for the current value and decides what a
 * press opens.
 */
import {StyleSheet} from 'react-native';

import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Radius, Space} from '@/ui/tokens';

type Props = {text: string; disabled?: boolean; onPress: () => void; testID?: string};

/** Shows the value of a filter. A press lets the user change it. */
export function FilterButton({text, disabled = false, onPress, testID}: Props) {
  // Colours both the text and the arrow, so that the whole button looks inactive when disabled.
  const color = disabled ? Gray[500] : Gray[700];
  return (
    <TouchableOpacity disabled={disabled} onPress={onPress} style={styles.button} testID={testID}>
      <AppText fontSize="S16" fontWeight="Medium" color={color} numberOfLines={2} style={styles.text}>
        {text}
      </AppText>
      <Icon name="DownArrowFilled" width={24} height={24} color={color} />
    </TouchableOpacity>
  );
}

/**
 * `minHeight` instead of a fixed height lets the button grow when its text wraps to a second line.
 */
const styles = StyleSheet.create({
  button: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 44,
    paddingLeft: Space.S12,
    paddingRight: Space.S4,
    borderWidth: 1,
    borderColor: Gray[150],
    borderRadius: Radius.R8,
    backgroundColor: Gray.white,
  },
  text: {flex: 1},
});
