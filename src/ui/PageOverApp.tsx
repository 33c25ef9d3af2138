import {use} from 'react';
import {type ModalProps, StyleSheet, View} from 'react-native';
import {SafeAreaInsetsContext} from 'react-native-safe-area-context';

import {OverApp} from './OverApp';
import {Gray} from './tokens';

/**
 * A full page over the app, clear of notches and system bars. `SafeAreaView` wouldn't work here, outside the app's own
 * view.
 */
export function PageOverApp({children, ...modal}: ModalProps) {
  const insets = use(SafeAreaInsetsContext);
  const insetPadding = {
    paddingTop: insets?.top,
    paddingRight: insets?.right,
    paddingBottom: insets?.bottom,
    paddingLeft: insets?.left,
  };
  return (
    <OverApp {...modal}>
      <View style={[styles.page, insetPadding]}>{children}</View>
    </OverApp>
  );
}

const styles = StyleSheet.create({page: {flex: 1, backgroundColor: Gray.white}});
