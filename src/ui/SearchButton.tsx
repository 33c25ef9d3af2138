/*
 * Draws an icon and one line of grey text in a touchable that holds no text input and leaves the
 * press to the caller.
 */
import {StyleSheet} from 'react-native';

import {AppText} from './AppText';
import {Icon} from './Icon';
import {TouchableOpacity} from './TouchableOpacity';
import {Frame, Gray, Space} from './tokens';

type Props = {text: string; onPress: () => void; testID: string};

/** Looks like a `SearchField`. A press opens the screen with the real one. */
export const SearchButton = ({text, onPress, testID}: Props) => (
  <TouchableOpacity onPress={onPress} style={styles.field} testID={testID}>
    <Icon name="Search" width={20} height={20} color={Gray[400]} />
    <AppText fontSize="S16" color={Gray[400]} numberOfLines={1}>
      {text}
    </AppText>
  </TouchableOpacity>
);

/**
 * `Frame` is spread first, so the keys after it win if both set the same one. `minHeight` lets the
 * field grow with larger text.
 */
const styles = StyleSheet.create({
  field: {
    ...Frame,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S12,
    minHeight: 44,
    paddingHorizontal: Space.S12,
    backgroundColor: Gray.white,
  },
});
