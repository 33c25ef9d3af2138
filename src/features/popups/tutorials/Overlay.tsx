import {type ReactNode, useEffect, useEffectEvent} from 'react';
import {StyleSheet, View} from 'react-native';

import {useMightHaveNewOrder} from '@/store/mightHaveNewOrder';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {useLeaveScreen} from '@/ui/useLeaveScreen';

/** Ignores taps for this long after a tap. Otherwise a double tap would skip the next step. */
const TAP_PAUSE_MS = 500;

/** Covers the whole screen, and takes every tap. Closes when a new order comes. */
export function Overlay({onPress, children}: {onPress: () => void; children: ReactNode}) {
  const leave = useEffectEvent(useLeaveScreen());
  const mightHaveNewOrder = useMightHaveNewOrder();
  useEffect(() => {
    if (mightHaveNewOrder) leave();
  }, [mightHaveNewOrder]);
  return (
    <TouchableOpacity activeOpacity={1} delay={TAP_PAUSE_MS} onPress={onPress} style={styles.screen} testID="tutorial">
      <View style={styles.content}>{children}</View>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  screen: {flex: 1, overflow: 'hidden'},
  content: {flex: 1, pointerEvents: 'none'},
});
