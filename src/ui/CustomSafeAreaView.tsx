import {HeaderHeightContext} from '@react-navigation/elements';
import {createContext, type ReactNode, use, useState} from 'react';
import {KeyboardAvoidingView, type StyleProp, StyleSheet, type ViewStyle} from 'react-native';
import {type Edge, SafeAreaInsetsContext, SafeAreaView} from 'react-native-safe-area-context';

import {facts} from '@/device/facts';

import {FormErrors} from './FormErrors';
import {SavingArea} from './Saving';
import {useBottomTabVisible} from './useBottomTabVisible';

type Props = {
  children?: ReactNode;
  /** True if the screen has a header, which keeps clear of the status bar itself. */
  hasHeader?: boolean;
  /** True if a web page fills the screen. On iOS the web view itself keeps clear of the edges. */
  isWebview?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** Lets a form tell the screen that the form itself makes room for the keyboard. */
export const FormKeyboardContext = createContext<(formHandlesKeyboard: boolean) => void>(() => {});

/** The outer view of a screen. Keeps clear of notches, rounded corners, system bars and the keyboard. */
export function CustomSafeAreaView({children, hasHeader = true, isWebview, style, testID}: Props) {
  const hasTabBar = useBottomTabVisible();
  const headerHeight = use(HeaderHeightContext) ?? 0;
  const insets = use(SafeAreaInsetsContext);
  const [formHandlesKeyboard, setFormHandlesKeyboard] = useState(false);
  if (isWebview && facts.os === 'ios') return children;

  const edges: Edge[] = ['left', 'right'];
  if (!hasHeader) edges.push('top');
  if (!hasTabBar) edges.push('bottom');
  // The safe area leaves `bottomInset` free at the bottom, so the screen needs to shrink less for the keyboard.
  const bottomInset = hasTabBar ? 0 : (insets?.bottom ?? 0);
  return (
    <KeyboardAvoidingView
      behavior="padding"
      enabled={!formHandlesKeyboard}
      keyboardVerticalOffset={headerHeight - bottomInset}
      style={styles.screen}
    >
      <SafeAreaView edges={edges} style={[styles.screen, style]} testID={testID}>
        <FormKeyboardContext value={setFormHandlesKeyboard}>
          <FormErrors>
            <SavingArea>{children}</SavingArea>
          </FormErrors>
        </FormKeyboardContext>
      </SafeAreaView>
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({screen: {flex: 1}});
