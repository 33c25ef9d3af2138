import {memo, type ReactNode} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';

import {TouchableOpacity} from './TouchableOpacity';

type Props = {
  icon?: ReactNode;
  /** Turns the icon into a button. Add an `accessibilityLabel`. */
  onPress?: () => void;
  disabled?: boolean;
  hitSlop?: number;
  style?: StyleProp<ViewStyle>;
  accessibilityLabel?: string;
  testID?: string;
};

/** The place of an icon, which `onPress` turns into a button. Draws nothing without an icon. */
export const AppIcon = memo(function AppIcon({icon, onPress, disabled = false, ...holder}: Props) {
  if (!icon) return null;
  if (!onPress) return <View {...holder}>{icon}</View>;
  return (
    <TouchableOpacity {...holder} onPress={onPress} disabled={disabled}>
      {icon}
    </TouchableOpacity>
  );
});
