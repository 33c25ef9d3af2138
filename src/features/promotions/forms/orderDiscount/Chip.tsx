/*
 * Draws one rounded option of a group, announced as a radio button. It holds no state: the parent
 * must pass `isChosen` and change it in `onPress`.
 */
import {StyleSheet} from 'react-native';

import {AppText} from '@/ui/AppText';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange, Space} from '@/ui/tokens';

type Props = {text: string; isChosen: boolean; onPress: () => void; testID: string};

export const Chip = ({text, isChosen, onPress, testID}: Props) => (
  <TouchableOpacity
    accessibilityRole="radio"
    aria-checked={isChosen}
    hitSlop={4}
    onPress={onPress}
    style={[styles.chip, isChosen && styles.chosen]}
    testID={testID}
  >
    <AppText color={isChosen ? Orange[600] : Gray[700]}>{text}</AppText>
  </TouchableOpacity>
);

/**
 * The height of 36 and a `hitSlop` of 4 above and below give a touch area of 44. The radius is
 * half the height, which rounds the ends.
 */
const styles = StyleSheet.create({
  chip: {
    justifyContent: 'center',
    minHeight: 36,
    paddingHorizontal: Space.S12,
    borderWidth: 1,
    borderColor: Gray[100],
    borderRadius: 18,
    backgroundColor: Gray.white,
  },
  chosen: {borderColor: Orange[600], backgroundColor: Orange[10]},
});
