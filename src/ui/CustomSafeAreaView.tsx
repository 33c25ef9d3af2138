import type {ReactNode} from 'react';
import {type StyleProp, StyleSheet, type ViewStyle} from 'react-native';
import {type Edge, SafeAreaView} from 'react-native-safe-area-context';

import {facts} from '@/device/facts';

import {useBottomTabVisible} from './tabRoutes';

type Props = {
  children?: ReactNode;
  /** A header keeps the top clear by itself. */
  hasHeader?: boolean;
  /** Whether a web page fills the screen: on iOS it keeps clear of the edges by itself. */
  isWebview?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** Fills a screen, clear of notches, rounded corners and system bars. */
export function CustomSafeAreaView({children, hasHeader = true, isWebview, style, testID}: Props) {
  const hasTabBar = useBottomTabVisible();
  if (isWebview && facts.os === 'ios') return children;

  const edges: Edge[] = ['left', 'right'];
  if (!hasHeader) edges.push('top');
  if (!hasTabBar) edges.push('bottom');
  return (
    <SafeAreaView edges={edges} style={[styles.screen, style]} testID={testID}>
      {children}
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({screen: {flex: 1}});
