import {memo, type ReactNode} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';

import {TouchableOpacity} from './TouchableOpacity';

type Props = {
  icon?: ReactNode;
  /** Makes a button of the icon: give it an `accessibilityLabel` too. */
  onPress?: () => void;
  disabled?: boolean;
  /** For a small one without a padding. */
  hitSlop?: number;
  style?: StyleProp<ViewStyle>;
  accessibilityLabel?: string;
  testID?: string;
};

/** Holds an icon, which it makes pressable when there is something to do. */
export const AppIcon = memo(function AppIcon({icon, onPress, disabled = false, ...holder}: Props) {
  if (!icon) return null;
  if (!onPress) return <View {...holder}>{icon}</View>;
  return (
    <TouchableOpacity {...holder} onPress={onPress} disabled={disabled}>
      {icon}
    </TouchableOpacity>
  );
});
