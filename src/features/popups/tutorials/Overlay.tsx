import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

import {TouchableOpacity} from '@/ui/TouchableOpacity';

/** A second tap of an impatient finger would close the screen below as well. */
const TAP_PAUSE = 500;

/** Lies over a whole screen and takes every tap. */
export const Overlay = ({onPress, children}: {onPress: () => void; children: ReactNode}) => (
  <TouchableOpacity activeOpacity={1} delay={TAP_PAUSE} onPress={onPress} style={styles.screen} testID="tutorial">
    <View style={styles.content}>{children}</View>
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  screen: {flex: 1, overflow: 'hidden'},
  content: {flex: 1, pointerEvents: 'none'},
});
