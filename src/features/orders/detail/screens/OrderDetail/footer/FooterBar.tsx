import {type ReactNode, use} from 'react';
import {StyleSheet, View} from 'react-native';

import {AppButton, type AppButtonProps} from '@/ui/AppButton';
import {Column, Gray, Space} from '@/ui/tokens';
import {useButtonRow} from '@/ui/useButtonRow';
import {FooterPressContext} from './footerGuard';

export function FooterBar({children}: {children: ReactNode}) {
  const press = use(FooterPressContext);
  return (
    <View
      onResponderRelease={() => press()}
      onStartShouldSetResponder={takesPress}
      style={[styles.bar, useButtonRow().row]}
      testID="orderDetail_footer"
    >
      {children}
    </View>
  );
}

const takesPress = () => true;

/** A button of the footer. All buttons in the bar have the same width. */
export function BarButton({onPress, ...button}: AppButtonProps) {
  const press = use(FooterPressContext);
  return (
    <AppButton
      numberOfLines={2}
      {...button}
      onMissed={() => press()}
      onPress={onPress && (() => press(onPress))}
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
