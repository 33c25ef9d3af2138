import {type ReactNode, use} from 'react';
import {StyleSheet, View} from 'react-native';

import {AppButton, type AppButtonProps} from '@/ui/AppButton';
import {Column, Gray, Space} from '@/ui/tokens';
import {useButtonRow} from '@/ui/useButtonRow';
import {FooterPressContext} from './footerGuard';

/** A press beside the buttons may be meant for a button that has just disappeared, so it goes to `guardPress`, too. */
export function FooterBar({children}: {children: ReactNode}) {
  const guardPress = use(FooterPressContext);
  return (
    <View
      onStartShouldSetResponder={() => true}
      onResponderRelease={() => guardPress()}
      style={[styles.bar, useButtonRow().row]}
      testID="orderDetail_footer"
    >
      {children}
    </View>
  );
}

/** A button of the footer. All buttons in the bar have the same width. */
export function BarButton({onPress, ...button}: AppButtonProps) {
  const guardPress = use(FooterPressContext);
  return (
    <AppButton
      numberOfLines={2}
      {...button}
      // For a press just after the button has appeared. The button itself ignores it.
      onMissed={() => guardPress()}
      onPress={onPress && (() => guardPress(onPress))}
      style={[styles.button, useButtonRow().button]}
    />
  );
}

const styles = StyleSheet.create({
  bar: {
    ...Column.List,
    paddingHorizontal: Space.S16,
    paddingVertical: Space.S12,
    backgroundColor: Gray.white,
  },
  button: {minHeight: 52},
});
