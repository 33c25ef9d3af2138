import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

import {AppButton, type AppButtonProps} from './AppButton';
import {Gray, Space} from './tokens';

/** The way on, below what scrolls. `children` stand over the button. */
export const ButtonBar = ({children, ...button}: AppButtonProps & {children?: ReactNode}) => (
  <View style={styles.bar}>
    <View style={styles.content}>
      {children}
      <AppButton {...button} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  bar: {
    padding: Space.S16,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: Gray[100],
    backgroundColor: Gray.white,
  },
  content: {alignSelf: 'center', gap: Space.S12, width: '100%', maxWidth: 608},
});
