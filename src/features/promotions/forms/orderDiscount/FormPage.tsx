/*
 * Lays out one form page: the children scroll, while the button sits in a bar outside the
 * scrolling part and so stays in view. With `handled`, a tap that a child handles works at once,
 * without first closing the keyboard.
 */
import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

import {AppButton} from '@/ui/AppButton';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {KeyboardForm} from '@/ui/KeyboardForm';
import {Gray, Space} from '@/ui/tokens';

type Props = {children: ReactNode; button: string; onPress: () => void; testID: string};

/** A form for order discounts, with the way on below what scrolls. */
export const FormPage = ({children, button, onPress, testID}: Props) => (
  <CustomSafeAreaView style={styles.page}>
    <KeyboardForm contentContainerStyle={styles.form} keyboardShouldPersistTaps="handled">
      {children}
    </KeyboardForm>
    <View style={styles.bar}>
      <AppButton onPress={onPress} testID={testID} text={button} />
    </View>
  </CustomSafeAreaView>
);

/**
 * The form is centred and at most 640 wide. On a screen 1000 wide, 180 stay free on each side.
 */
const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  form: {alignSelf: 'center', gap: Space.S24, width: '100%', maxWidth: 640, padding: Space.S16},
  bar: {
    padding: Space.S16,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: Gray[100],
    backgroundColor: Gray.white,
  },
});
