/*
 * Draws a single tab that holds no state: the caller decides through `active` whether it is
 * selected, and handles the press.
 */
import {StyleSheet} from 'react-native';

import {AppText} from '@/ui/AppText';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange, Space} from '@/ui/tokens';

type Props = {text: string; active: boolean; onPress: () => void; testID?: string};

/** One of the tabs above a list of promotions. */
export const Tab = ({text, active, onPress, testID}: Props) => (
  <TouchableOpacity
    aria-selected={active}
    accessibilityRole="tab"
    onPress={onPress}
    style={[styles.tab, active && styles.active]}
    testID={testID}
  >
    <AppText
      fontSize="S16"
      fontWeight={active ? 'Bold' : 'Regular'}
      color={active ? Orange[600] : Gray[550]}
      numberOfLines={1}
      textAlign="center"
    >
      {text}
    </AppText>
  </TouchableOpacity>
);

/**
 * `flex: 1` gives tabs in a row equal widths, and longer texts are cut to one line. `active` comes
 * later in the style array, so its border replaces the thin one.
 */
const styles = StyleSheet.create({
  tab: {flex: 1, paddingVertical: Space.S12, borderBottomWidth: 0.5, borderBottomColor: Gray[100]},
  active: {borderBottomWidth: 2, borderBottomColor: Orange[600]},
});
