import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

import {AppButton, type AppButtonProps} from '@/ui/AppButton';
import {Column, Gray, Space} from '@/ui/tokens';

export const FooterBar = ({children}: {children: ReactNode}) => (
  <View style={styles.bar} testID="orderDetail_footer">
    {children}
  </View>
);

/** Shares the bar's width with the others. */
export const BarButton = (props: AppButtonProps) => <AppButton numberOfLines={2} {...props} style={styles.button} />;

const styles = StyleSheet.create({
  bar: {
    ...Column.List,
    flexDirection: 'row',
    gap: Space.S8,
    paddingHorizontal: Space.S16,
    paddingVertical: Space.S12,
    backgroundColor: Gray.white,
  },
  button: {flex: 1, minHeight: 52},
});
