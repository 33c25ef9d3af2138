/*
 * Renders a pressable pencil icon with a text beside it, both in the same orange.
 */
import {StyleSheet} from 'react-native';

import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Orange, Space} from '@/ui/tokens';

type Props = {text: string; onPress: () => void; testID: string};

/**
 * The icon is only 16 high, so `hitSlop` lets presses just outside the row count, too, without
 * changing the layout.
 */
export const EditLink = ({text, onPress, testID}: Props) => (
  <TouchableOpacity hitSlop={Space.S12} onPress={onPress} style={styles.link} testID={testID}>
    <Icon name="Pencil" width={16} height={16} color={Orange[600]} />
    <AppText color={Orange[600]} fontWeight="Medium">
      {text}
    </AppText>
  </TouchableOpacity>
);

const styles = StyleSheet.create({link: {flexDirection: 'row', alignItems: 'center', gap: Space.S4}});
