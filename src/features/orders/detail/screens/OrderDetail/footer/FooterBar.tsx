import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

import {AppButton, type AppButtonProps} from '@/ui/AppButton';
import {Column, Gray, Space} from '@/ui/tokens';
import {useButtonRow} from '@/ui/useButtonRow';

export const FooterBar = ({children}: {children: ReactNode}) => (
  <View style={[styles.bar, useButtonRow().row]} testID="orderDetail_footer">
    {children}
  </View>
);

/** Shares the bar's width with the others. */
export const BarButton = (props: AppButtonProps) => (
  <AppButton numberOfLines={2} {...props} style={[styles.button, useButtonRow().button]} />
);

const styles = StyleSheet.create({
  bar: {
    ...Column.List,
    paddingHorizontal: Space.S16,
    paddingVertical: Space.S12,
    backgroundColor: Gray.white,
  },
  button: {minHeight: 52},
});
