import {HeaderHeightContext} from '@react-navigation/elements';
import {createContext, type ReactNode, use, useState} from 'react';
import {KeyboardAvoidingView, type StyleProp, StyleSheet, type ViewStyle} from 'react-native';
import {type Edge, SafeAreaInsetsContext, SafeAreaView} from 'react-native-safe-area-context';

import {facts} from '@/device/facts';

import {SavingArea} from './Saving';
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

/** Called by what keeps clear of the keyboard by itself: the screen then leaves it alone. */
export const KeyboardLeftToForm = createContext<(isLeft: boolean) => void>(() => {});

/** Fills a screen, clear of notches, rounded corners, system bars and the keyboard. */
export function CustomSafeAreaView({children, hasHeader = true, isWebview, style, testID}: Props) {
  const hasTabBar = useBottomTabVisible();
  const headerHeight = use(HeaderHeightContext) ?? 0;
  const insets = use(SafeAreaInsetsContext);
  const [isKeyboardLeft, leaveKeyboard] = useState(false);
  if (isWebview && facts.os === 'ios') return children;

  const edges: Edge[] = ['left', 'right'];
  if (!hasHeader) edges.push('top');
  if (!hasTabBar) edges.push('bottom');
  // The room under the screen stays while the keyboard lies over it.
  const roomBelow = hasTabBar ? 0 : (insets?.bottom ?? 0);
  return (
    <KeyboardAvoidingView
      behavior="padding"
      enabled={!isKeyboardLeft}
      keyboardVerticalOffset={headerHeight - roomBelow}
      style={styles.screen}
    >
      <SafeAreaView edges={edges} style={[styles.screen, style]} testID={testID}>
        <KeyboardLeftToForm value={leaveKeyboard}>
          <SavingArea>{children}</SavingArea>
        </KeyboardLeftToForm>
      </SafeAreaView>
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({screen: {flex: 1}});
